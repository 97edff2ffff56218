using Tilewren.Rules;

namespace GameEditorScripts;

/// <summary>
/// Spreads face-down tiles over a layout: none on the lowest and the highest layer, the layers between in proportion to
/// their tiles, and within a layer in pairs that mirror each other left and right.
/// </summary>
public static class CoverTiles
{
    /// <summary>How many tiles may lie face-down at all.</summary>
    public static int CountAvailable(EditorLevelConfig config) => MiddleLayers(config).Sum(layer => layer.Value.items!.Count);

    /// <summary>Why this typed total can't be spread over the level, or null when it can.</summary>
    public static string? ValidateTotalBackTileCount(EditorLevelConfig config, string text, out int total)
    {
        total = 0;
        if (string.IsNullOrWhiteSpace(text))
            return "请输入总盖牌数量";
        if (!int.TryParse(text, out total))
            return "总盖牌数量必须是正整数";
        if (total < 1)
            return "总盖牌数量必须大于 0";
        var available = CountAvailable(config);
        if (available == 0)
            return "没有可分配盖牌的层级（中间层为空）";
        return total > available ? $"总盖牌数量不能超过 {available} 个（可分配牌数）" : null;
    }

    /// <summary>Face-down tiles by layer. Rounding may give a few more or fewer than the total.</summary>
    public static Dictionary<int, int> CalculateLayerBackCounts(EditorLevelConfig config, int total)
    {
        var available = CountAvailable(config);
        return MiddleLayers(config)
            .Select(layer => (layer.Key, Count: (int)MathF.Round((float)(layer.Value.items!.Count * total) / available)))
            .Where(layer => layer.Count > 0)
            .ToDictionary(layer => layer.Key, layer => layer.Count);
    }

    /// <summary>One mark a tile by layer, row and column, 1 for face-down. Empty when the total is too small for any layer.</summary>
    public static List<int> AllocateBackTiles(EditorLevelConfig config, int total, SeededRandom random)
    {
        var plan = CalculateLayerBackCounts(config, total);
        if (plan.Count == 0)
            return [];
        var cells = TileEditorUtil.GetCells(config.layers!);
        // A narrow layout stands in the middle of the grid: its own sides mirror each other, not the grid's.
        var sides = cells.Min(cell => cell.Col) + cells.Max(cell => cell.Col);
        var covered = plan.SelectMany(layer => AllocateBackTilesForLayer([.. cells.Where(cell => cell.Layer == layer.Key)], layer.Value, sides, random)).ToHashSet();
        return [.. cells.Select(cell => covered.Contains(cell) ? 1 : 0)];
    }

    static IEnumerable<KeyValuePair<int, EditorLayerConfig>> MiddleLayers(EditorLevelConfig config) =>
        (config.layers ?? []).Skip(1).SkipLast(1).Where(layer => layer.Value?.items != null);

    static HashSet<Cell> AllocateBackTilesForLayer(Cell[] cells, int count, int sides, SeededRandom random)
    {
        var covered = new HashSet<Cell>();
        // Left of the middle line a tile brings its mirror image; in the middle it comes alone.
        var picks = cells.Where(cell => cell.Col * 2 == sides || cell.Col * 2 < sides && cells.Contains(Mirror(cell))).ToArray();
        random.Shuffle<Cell>(picks);
        foreach (var cell in picks.TakeWhile(_ => covered.Count < count))
        {
            covered.Add(cell);
            covered.Add(Mirror(cell));
        }

        var rest = cells.Where(cell => !covered.Contains(cell)).ToArray();
        random.Shuffle<Cell>(rest);
        covered.UnionWith(rest.Take(count - covered.Count));
        return covered;

        Cell Mirror(Cell cell) => cell with { Col = sides - cell.Col };
    }
}
