namespace TableDataConfig;

/// <summary>The faces of each category and when it is open, for one group of players.</summary>
public class PatternId : Table<int, PatternIdClass>;

public sealed class pattern_id_A : PatternId;
public sealed class pattern_id_B : PatternId;
public sealed class pattern_id_C : PatternId;

public sealed class PatternIdClass
{
    public int types;
    public int level;
    /// <summary>For categories that take turns: the first level of its turns, and how many levels each lasts.</summary>
    public int[]? cycle;
    public int pattern;
    public string[]? icons;
}
