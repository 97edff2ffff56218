using Anvil;
using Tilewren.Rules;
using WrynFramework;

namespace GameScripts.Manager;

/// <summary>
/// Chooses the faces of a level. Faces come in categories, each of one of eight patterns; a row of the pattern table says how
/// many faces each pattern gives. Some categories take turns from level to level.
/// </summary>
public static class MahjongIconHelper
{
    const int Numerals = 101;
    const int LateStarters = 8;

    static readonly List<int>[] SimilarNumerals = [[1103, 1108], [1105, 1106]];

    /// <summary>So many different faces, in random order; null when the tables have no fitting row.</summary>
    /// <param name="selectionSeed">Makes the choice of the row repeatable, not that of the faces.</param>
    public static List<int>? GeneratePatternColorsForLevel(int level, int patternNum, int? selectionSeed = null)
    {
        var (playerLevel, group) = (SaveData.GameLevel, GetCurrentPatternGroup());
        var open = GetAvailablePatternConfigs(level, playerLevel, group);
        if (open.Count == 0)
        {
            Log.w($"[MahjongIconHelper] No available pattern configs for level={level}, playerLevel={playerLevel}, group={group}");
            return null;
        }
        var rows = Rows(patternNum).FindAll(row => string.IsNullOrEmpty(row.group) || IsSame(row.group, group));
        if (rows.Count == 0)
        {
            Log.e($"[MahjongIconHelper] No pattern_config found for pattern_num={patternNum}, group={group}");
            return null;
        }
        rows.RemoveAll(row => GetPatternTotalCount(row, open) != patternNum);
        if (rows.Count > 0)
            return SelectIcons(rows[selectionSeed is { } seed ? new SeededRandom(seed).Next(rows.Count) : RandomHelper.Range(0, rows.Count)], open);
        Log.e($"[MahjongIconHelper] No valid pattern_config for pattern_num={patternNum}, group={group}, "
            + $"availableTypes=[{string.Join(',', open.Select(category => category.types))}], level={level}, playerLevel={playerLevel}");
        return null;
    }

    /// <summary>The groups that have a row for so many faces.</summary>
    public static List<string> GetPatternGroupTypes(int patternNum) =>
        [.. Rows(patternNum).Select(row => row.group ?? "").Where(group => group.Length > 0).Distinct(StringComparer.OrdinalIgnoreCase)];

    /// <summary>The same from the first row of a named group, whether its categories are open or not.</summary>
    /// <param name="seed">Makes the choice of the faces repeatable.</param>
    public static List<int>? GeneratePatternColors(int patternNum, string? groupType, int? seed = null)
    {
        var all = LoadPatternIdEntries(GetCurrentPatternGroup());
        return Rows(patternNum).Find(row => !string.IsNullOrEmpty(groupType) && IsSame(row.group, groupType)) is { } row && GetPatternTotalCount(row, all) == patternNum
            ? SelectIcons(row, all, seed) : null;
    }

    /// <summary>The picture of a face; null when there is none.</summary>
    public static Picture? GetIconWithId(int id)
    {
        if (GameVersionMgr.S.IsNewWanNumber() && id is > 1100 and < 1110) return CardResLoader.S.GetSpriteByName("Cards_Atlas", $"{id}_num");
        return GameVersionMgr.S.IsNewCardUI() ? CardResLoader.S.GetSpriteByName("CardsNew_Atlas", $"{id}_new") : CardResLoader.S.GetSpriteByName("Cards_Atlas", $"{id}");
    }

    static string GetCurrentPatternGroup() => GameVersionMgr.S.GetPatternGroup();

    /// <summary>The categories whose faces may come up in the level, in the order of the table.</summary>
    static List<PatternIdClass> GetAvailablePatternConfigs(int level, int playerLevel, string group)
    {
        var reached = LoadPatternIdEntries(group).FindAll(category => category.level <= playerLevel);
        var lateStart = group == "A" ? [] : reached.FindAll(category => category.pattern == LateStarters);
        HashSet<PatternIdClass> open = [.. ProcessNormalConfigs([.. reached.Except(lateStart)], level), .. ProcessPattern8Configs(lateStart, level)];
        return reached.FindAll(open.Contains);
    }

    /// <summary>All that are always open, and one of each set that takes turns.</summary>
    static List<PatternIdClass> ProcessNormalConfigs(List<PatternIdClass> categories, int level)
    {
        var turns = from category in categories
                    where category.cycle is { Length: > 1 }
                    orderby category.types
                    group category by (Start: category.cycle![0], Period: category.cycle[1]) into set
                    where set.Key.Start <= level && set.Key.Period > 0
                    select set.ElementAt((level - set.Key.Start) / set.Key.Period % set.Count());
        return [.. categories.Where(category => category.cycle is not { Length: > 1 }), .. turns];
    }

    /// <summary>One of the last pattern's categories: they take turns from the first start on; before it the latest to open serves.</summary>
    static PatternIdClass[] ProcessPattern8Configs(List<PatternIdClass> categories, int level)
    {
        PatternIdClass[] sorted = [.. categories.OrderBy(category => category.types)];
        if (sorted.Where(category => category.cycle is { Length: > 1 }).MinBy(category => category.cycle![0]) is { cycle: [var start, > 0 and var period, ..] } && start <= level)
            return [sorted[(level - start) / period % sorted.Length]];
        return sorted.MaxBy(category => category.level) is { } latest ? [latest] : [];
    }

    /// <summary>What each pattern of the row gives, from the first of the categories that belongs to it.</summary>
    static IEnumerable<(PatternIdClass Category, int Count)> GetPatternDistribution(pattern_configClass row, List<PatternIdClass> categories) =>
        from pattern in row.counts.Index()
        let category = categories.Find(category => category.pattern == pattern.Index + 1)
        where pattern.Item > 0 && category is not null && Faces(category.icons).Count >= pattern.Item
        select (category, pattern.Item);

    static int GetPatternTotalCount(pattern_configClass row, List<PatternIdClass> categories) => GetPatternDistribution(row, categories).Sum(part => part.Count);

    static List<int> SelectIcons(pattern_configClass row, List<PatternIdClass> categories, int? seed = null)
    {
        var random = new SeededRandom(seed ?? RandomHelper.NewGenerator().Next());
        return Shuffle(random, GetPatternDistribution(row, categories).SelectMany(part => SelectIcons(part.Category, part.Count, random)));
    }

    /// <summary>Faces that are easily taken for each other come together, so that the player has to look.</summary>
    static List<int> SelectIcons(PatternIdClass category, int count, SeededRandom random)
    {
        List<int> pool = Faces(category.icons), chosen = [];
        foreach (var similar in Shuffle(random, GetSimilarityGroups(category.types)))
            if (chosen.Count + similar.Count <= count && similar.TrueForAll(pool.Contains))
            {
                chosen.AddRange(similar);
                pool.RemoveAll(similar.Contains);
            }
        return [.. chosen, .. Shuffle(random, pool).Take(count - chosen.Count)];
    }

    static List<T> Shuffle<T>(SeededRandom random, IEnumerable<T> items)
    {
        T[] shuffled = [.. items];
        random.Shuffle<T>(shuffled);
        return [.. shuffled];
    }

    /// <summary>What a table lists as faces. Anything else that stands there is skipped.</summary>
    static List<int> Faces(IEnumerable<string>? texts) => [.. (texts ?? []).Where(text => int.TryParse(text, out _)).Select(int.Parse).Distinct()];

    static List<List<int>> GetSimilarityGroups(int types) => types == Numerals && GameVersionMgr.S.IsNewWanNumber()
        ? [.. SimilarNumerals]
        : [.. (Table<similar_config>().Get(types)?.icons ?? []).Select(group => Faces(group.Split('_')))];

    static List<PatternIdClass> LoadPatternIdEntries(string group) => [.. (group switch
    {
        "B" => Table<pattern_id_B>(),
        "C" => Table<pattern_id_C>(),
        _ => (PatternId)Table<pattern_id_A>(),
    }).data.Values];

    static List<pattern_configClass> Rows(int patternNum) => [.. Table<pattern_config>().data.Values.Where(row => row.pattern_num == patternNum)];

    static T Table<T>() where T : class => TableMgr.S.tableCfg.GetDataConfig<T>();

    static bool IsSame(string? a, string? b) => string.Equals(a, b, StringComparison.OrdinalIgnoreCase);
}
