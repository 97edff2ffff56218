using System.Numerics;
using WrynFramework;

namespace MainGame;

// Words, and the rewards for them. This game has none of its own yet.
public static partial class GameUtility
{
    static readonly int[] flowerNeedWaters = [1, 9, 21, 45];

    // The plain letters of accented ones.
    static readonly Dictionary<char, char> es_normalizeTable = Table("áéíóúü", "aeiouu");
    static readonly Dictionary<char, char> pt_normalizeTable = Table("áàâãéêíóòôõúç", "aaaaeeioooouc");

    public static int GetNeedBonusWords() => 10;
    public static int GetLevelRewardCoins() => 50;
    public static int GetLevelRewardBee() => 1;
    public static int GetAdFreeCoinCount() => 25;
    public static int GetDcTargetRewardWater(int target) => 1;
    public static int GetDcTargetRewardCoin(int target) => target switch { 1 => 40, 2 => 80, >= 3 and <= 5 => 120, _ => 100 };
    public static int GetFlowerNeedWater(int stage) => flowerNeedWaters[stage is >= 2 and <= 4 ? stage - 1 : 0];

    /// <summary>"Jan" to "Dec"; "" for no month.</summary>
    public static string GetMonthStr(int month) => month is >= 1 and <= 12 ? DateHelper.GetMonthStringShort(month) : "";

    /// <summary>Three points of a bow: it stands off the straight way by these shares of its length.</summary>
    public static Vector3[] GetMovePath(Vector3 start, Vector3 end, float offsetRateX, float offsetRateY)
    {
        var way = end - start;
        return [start, (start + end) / 2 + new Vector3(-way.Y * offsetRateX, way.X * offsetRateY, 0), end];
    }

    /// <summary>The words of this length that the letters can spell, in capitals; null without letters or words.</summary>
    public static string[]? FindWords(int len, char[]? chars, string[]? words, AllLanguage language)
    {
        if (chars is null || words is null) return null;
        var letters = chars.CountBy(letter => NormalizeChar(letter, language)).ToDictionary();
        return [.. words.Where(word => word.Length == len && word.CountBy(letter => NormalizeChar(letter, language))
            .All(letter => char.IsAsciiLetter(letter.Key) && letter.Value <= letters.GetValueOrDefault(letter.Key))).Select(word => word.ToUpperInvariant())];
    }

    public static char NormalizeChar(char c, AllLanguage language)
    {
        c = char.ToLowerInvariant(c);
        return language switch
        {
            AllLanguage.Portuguese => pt_normalizeTable.GetValueOrDefault(c, c),
            AllLanguage.Spanish => es_normalizeTable.GetValueOrDefault(c, c),
            _ => c,
        };
    }

    /// <summary>The words that are any, short ones first.</summary>
    public static string[] SortWords(string[]? words, AllLanguage language) =>
        [.. (words ?? []).Where(word => !string.IsNullOrEmpty(word)).Order(new WordComparer { language = language })];

    static Dictionary<char, char> Table(string accented, string plain) => accented.Zip(plain).ToDictionary();

    /// <summary>By length, then by letters without their accents.</summary>
    public sealed class WordComparer : IComparer<string>
    {
        public static readonly WordComparer Instance = new();

        public AllLanguage language;

        public int Compare(string? x, string? y)
        {
            if (x is null || y is null || x.Length != y.Length) return (x?.Length ?? -1).CompareTo(y?.Length ?? -1);
            return x.Select(Normalize).Zip(y.Select(Normalize), (a, b) => a - b).FirstOrDefault(difference => difference != 0);
        }

        char Normalize(char c) => NormalizeChar(c, language);
    }
}
