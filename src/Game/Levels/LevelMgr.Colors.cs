using Tilewren.Rules;
using WrynFramework;

namespace MainGame.Manager;

/// <summary>The colouring of an attempt: which tiles share a face, which face that is, and what lies face-down.</summary>
public sealed partial class LevelMgr
{
    static readonly int[] GuideLevel3Icons = [1201, 1101, 1403, 1305];
    static readonly int[] GuideLevel4Icons = [1201, 1101, 1403, 1305, 1401, 1301, 1202];

    /// <summary>The faces for when the tables give none. Some wait for a level.</summary>
    static readonly (int Icon, int FromLevel)[] DefaultIcons =
    [
        (1, 0), (10, 0), (19, 0), (32, 0), (33, 6), (34, 0), (2, 0), (20, 0), (8, 0), (27, 12), (3, 0), (13, 16), (26, 0), (22, 0), (5, 0), (28, 0), (21, 0), (36, 5),
        (6, 0), (31, 0), (35, 9), (12, 0), (7, 0), (11, 0), (4, 0), (23, 0), (9, 0), (17, 0), (24, 0), (29, 0), (16, 0), (25, 0), (14, 0), (30, 0), (15, 0), (18, 0),
    ];

    /// <summary>The level's tiles by layer, coloured for this attempt.</summary>
    public OrderedDictionary<int, List<LevelLayer>> GetLevelInfo()
    {
        var info = LevelInfo!;
        if (info.guideLevel > 2) ApplyExtendedGuideColors(info);
        else if (info.guideLevel == 0)
        {
            var seed = GetLevelSeed()!;
            Paint(info, seed, GetColors(seed.groups!.Count));
            var hasTypes = seed.types?.Count == seed.ids!.Count;
            foreach (var (i, tile) in Tiles(info).Index()) tile.back = hasTypes && seed.types![i] == 1;
        }
        return info.layers!;
    }

    /// <summary>The later lessons have faces of their own.</summary>
    static void ApplyExtendedGuideColors(LevelInfo info)
    {
        if (info.seeds is [var seed, ..]) Paint(info, seed, info.guideLevel == 3 ? GuideLevel3Icons : GuideLevel4Icons);
    }

    /// <summary>The colouring of this attempt; every restart takes the next one.</summary>
    public LevelSeed? GetLevelSeed() => LevelInfo?.seeds is { Count: > 0 } seeds ? seeds[LevelCache.seed % seeds.Count] : null;

    /// <summary>The number of the colouring itself.</summary>
    public int GetSeed() => GetLevelSeed()?.seed ?? 0;

    /// <summary>How many colourings came before this one.</summary>
    public int GetSeedIndex() => LevelInfo?.seeds is { Count: > 0 } ? LevelCache.seed : 0;

    /// <summary>How many different faces this colouring has.</summary>
    public int GetSeedGroups() => GetLevelSeed()?.groups?.Count ?? 0;

    /// <summary>How hard the level screen calls the level.</summary>
    public int GetLevelDiffLevel() => LevelInfo?.levelDiff ?? 0;

    /// <summary>What the level is worth when the combo never breaks.</summary>
    public int GetMaxScore() => Enumerable.Range(1, (LevelInfo?.count ?? 0) / 2).Sum(ComboScore.GetAddScore);

    /// <summary>A face for each group. When there are fewer faces than groups, some serve twice.</summary>
    static void Paint(LevelInfo info, LevelSeed seed, IReadOnlyList<int> icons)
    {
        var faces = seed.groups!.Keys.Index().ToDictionary(group => group.Item, group => icons[group.Index % icons.Count]);
        foreach (var (tile, group) in Tiles(info).Zip(seed.ids!)) tile.group = faces[group];
    }

    static IEnumerable<LevelLayer> Tiles(LevelInfo info) => info.layers!.Values.SelectMany(layer => layer);

    List<int> GetColors(int count)
    {
        if (MahjongIconHelper.GeneratePatternColorsForLevel(Level, count, GetSeed()) is { } colors) return colors;
        var known = EnsurePatternGroupType(count);
        if (!PatternColorResolver.TryResolveColors(count, known, out colors, out var type)) type = "";
        if (type != known) ChangeLevelCache(cache => cache.patternType = type);
        return colors ?? GetDefaultColors(count);
    }

    /// <summary>The pattern group that gave the level its faces before; "" when it had another number of them.</summary>
    string? EnsurePatternGroupType(int patternNum)
    {
        if (LevelCache.patternNum != patternNum) ChangeLevelCache(cache => (cache.patternNum, cache.patternType) = (patternNum, ""));
        return LevelCache.patternType;
    }

    List<int> GetDefaultColors(int count) =>
        DefaultIcons.Where(icon => icon.FromLevel <= Level).Select(icon => icon.Icon).Take(count).ToList().Shuffle();
}
