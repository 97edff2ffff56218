namespace TableDataConfig;

/// <summary>Which level file is played at which place.</summary>
public class LevelConfig : Table<int, LevelConfigClass>;

// One table for each group of players and stretch of levels.
public sealed class LevelConfigA : LevelConfig;
public sealed class LevelConfig_1_8_1_F : LevelConfig;
public sealed class LevelConfig_1_10_1_A : LevelConfig;
public sealed class LevelConfig_1_10_1_B : LevelConfig;
public sealed class LevelConfig_1_10_1_C : LevelConfig;
public sealed class LevelConfig_1_10_3_A : LevelConfig;
public sealed class LevelConfig_1_10_3_B : LevelConfig;
public sealed class LevelConfig_1_10_3_C : LevelConfig;
public sealed class LevelConfig_1_10_3_D : LevelConfig;

public sealed class LevelConfigClass
{
    public int num;
    public string? level_name;
    /// <summary>The letter of the difficulty.</summary>
    public string? diff;
    /// <summary>Easier files for whoever fails, in order of use.</summary>
    public string[]? reduce;
    public int level_type;
    public int level_diff;
}
