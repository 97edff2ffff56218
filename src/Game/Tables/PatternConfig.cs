namespace TableDataConfig;

/// <summary>How many faces each pattern number gives to a level with so many different ones.</summary>
public sealed class pattern_config : Table<int, pattern_configClass>;

public sealed class pattern_configClass
{
    public int id;
    public int pattern_num;
    public string? group;
    public int pattern_1;
    public int pattern_2;
    public int pattern_3;
    public int pattern_4;
    public int pattern_5;
    public int pattern_6;
    public int pattern_7;
    public int pattern_8;

    /// <summary>The counts of the pattern numbers 1 to 8.</summary>
    public int[] counts => [pattern_1, pattern_2, pattern_3, pattern_4, pattern_5, pattern_6, pattern_7, pattern_8];
}
