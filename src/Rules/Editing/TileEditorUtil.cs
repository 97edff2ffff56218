using Tilewren.Rules;

namespace GameEditorScripts;

/// <summary>How the colours of a level must fit its tiles.</summary>
public static class TileEditorUtil
{
    public const int MaxColors = 41;

    /// <summary>The last row and column on which a tile may lie.</summary>
    public const int LastCell = 14;

    /// <summary>The colours cover every tile: so many with one pair, so many with two.</summary>
    public static bool CheckMapValid(int block, int colorType2, int colorType4) =>
        colorType2 >= 0 && colorType4 >= 0 && colorType2 + colorType4 is > 0 and <= MaxColors && block == 2 * colorType2 + 4 * colorType4;

    /// <summary>Pairs by colour group; chance says which groups have two.</summary>
    public static OrderedDictionary<int, int> GetRandomGroups(int count, int colorType2, int colorType4, SeededRandom? random = null)
    {
        if (!CheckMapValid(count, colorType2, colorType4))
            throw new ArgumentException("色块配置与题板数量不匹配");
        var pairs = new int[colorType2 + colorType4];
        pairs.AsSpan(0, colorType4).Fill(2);
        pairs.AsSpan(colorType4).Fill(1);
        (random ?? new SeededRandom(Random.Shared.Next())).Shuffle<int>(pairs);
        return new(pairs.Index().Select(pair => KeyValuePair.Create(pair.Index, pair.Item)));
    }

    /// <summary>A tile of a higher layer covers this one.</summary>
    public static bool CheckTopTile(Cell card, Cell gameCard) => TileGeometry.IsTopItem(card, gameCard);

    /// <summary>Two tiles of a layer touch side by side.</summary>
    public static bool CheckNearbyTile(Cell card, Cell gameCard) => TileGeometry.IsNearbyItem(card, gameCard);

    /// <summary>The places of a layout by layer, row and column: the order in which seeds name the tiles.</summary>
    public static Cell[] GetCells(IEnumerable<KeyValuePair<int, EditorLayerConfig>> layers) =>
        [.. layers.SelectMany(layer => (layer.Value?.items ?? []).Select(item => new Cell(layer.Key, item.x, item.y))).Order()];

    public static SortedDictionary<int, EditorLayerConfig> GetLayers(IEnumerable<Cell> cells)
    {
        var layers = new SortedDictionary<int, EditorLayerConfig>();
        foreach (var layer in cells.GroupBy(cell => cell.Layer))
            layers[layer.Key] = new EditorLayerConfig(layer.Key, [.. layer.Select(cell => new EditorLayerItem(cell.Row, cell.Col))]);
        return layers;
    }
}
