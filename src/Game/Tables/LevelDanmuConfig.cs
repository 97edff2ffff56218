using WrynFramework;

namespace TableDataConfig;

/// <summary>The comments that scroll over a level: a text each, and the numbers to be drawn for it.</summary>
public sealed class LevelDanmuConfig : Table<int, LevelDanmuConfigClass>
{
    /// <summary>A comment for the level by chance; null when there is none.</summary>
    public string? GetDanmuList(int level) =>
        ListHelper.Random([.. data.Values]) is { } row ? I18NMgr.GetCurStr(row.key!, [.. ParseConfigValue(row.value, level) ?? []]) : null;

    /// <summary>
    /// Draws the numbers of a rule, coloured. "3_7" is one from 3 to 7; "3_7&amp;10_20" is two; in "3_7&amp;a_1_9" the second counts
    /// from the first and the level. Null when the first can't be read; only that when the second can't.
    /// </summary>
    public List<string>? ParseConfigValue(string? value, int level)
    {
        var parts = (value ?? "").Split('&');
        if (Bounds(parts[0].Split('_')) is not var (low, high)) return null;
        var first = RandomHelper.Range(low, high + 1);
        List<string> numbers = [Colour(first)];
        if (parts.Length < 2) return numbers;

        var counted = parts[1].Contains('a');
        var pieces = parts[1].Replace("a", "").Split('_');
        var start = counted ? first + level : 0;
        if (Bounds(counted && pieces.Length == 3 ? pieces[1..] : counted ? [] : pieces) is var (from, to))
            numbers.Add(Colour(RandomHelper.Range(start + from, start + to + 1)));
        return numbers;
    }

    static (int Low, int High)? Bounds(string[] pieces) =>
        pieces.Length == 2 && int.TryParse(pieces[0], out var low) && int.TryParse(pieces[1], out var high) ? (low, high) : null;

    static string Colour(int number) => $"<color=#FFED4E>{number}</color>";
}

public sealed class LevelDanmuConfigClass
{
    public int num;
    public string? key;
    public string? value;
    public int type;
}
