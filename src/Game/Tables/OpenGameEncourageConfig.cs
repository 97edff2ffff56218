using WrynFramework;

namespace TableDataConfig;

/// <summary>The figures with which the game encourages at a level's start; made up for levels without a row.</summary>
public sealed class OpenGameEncourageConfig : Table<string, OpenGameEncourageConfigClass>
{
    static readonly string[] AbcPoolDiffs = ["A", "B", "C", "V"];

    /// <summary>Three percentages and, as minutes and seconds, a time.</summary>
    public readonly record struct EncourageData(string? X, string? Y, string? A, string? Z);

    public EncourageData GetEncourageData(string? levelFile, string? diff) =>
        !string.IsNullOrEmpty(levelFile) && Get(levelFile) is { } row ? new(row.X, row.Y, row.A, row.Z) : GenerateRandomData(diff);

    public EncourageData GenerateRandomData(string? diff) => IsAbcPool(diff)
        ? new(RandomPercent(70, 80), RandomPercent(65, 75), RandomTime(120, 210), RandomPercent(85, 90))
        : new(RandomPercent(55, 65), RandomPercent(65, 75), RandomTime(210, 270), RandomPercent(75, 80));

    /// <summary>Whether the level is one of the easier ones.</summary>
    public static bool IsAbcPool(string? diff) => string.IsNullOrEmpty(diff) || AbcPoolDiffs.Contains(diff, StringComparer.OrdinalIgnoreCase);

    public static string RandomPercent(float min, float max) => RandomHelper.Range(min, max).ToString("F2", I18NMgr.S.culture);

    public static string RandomTime(int minTotalSeconds, int maxTotalSeconds)
    {
        var seconds = RandomHelper.Range(minTotalSeconds, maxTotalSeconds + 1);
        return $"{seconds / 60}:{seconds % 60:D2}";
    }
}

public sealed class OpenGameEncourageConfigClass
{
    public string? level_file;
    public string? X;
    public string? Y;
    public string? A;
    public string? Z;
}
