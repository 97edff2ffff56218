namespace GameEditorScripts;

/// <summary>A level as the editor keeps it: the layout, its colourings, and how they fared in simulated plays.</summary>
public sealed class EditorLevelConfig
{
    public int level;
    /// <summary>How many colours stand on one pair of tiles.</summary>
    public int colors;
    /// <summary>How many colours stand on two pairs.</summary>
    public int colors4;
    /// <summary>Tiles over all layers.</summary>
    public int count;
    public int layersCount;
    public OrderedDictionary<int, EditorSeed>? seeds;
    public SortedDictionary<int, EditorLayerConfig>? layers;
    /// <summary>Summaries by the number of the seed, not by its slot.</summary>
    public OrderedDictionary<int, SimulateInfo>? simulates;

    /// <summary>A copy whose layout may be changed freely. The seeds are the same objects, the summaries are empty.</summary>
    public EditorLevelConfig Copy()
    {
        var copy = new EditorLevelConfig
        {
            level = level,
            colors = colors,
            colors4 = colors4,
            count = count,
            layersCount = layersCount,
            seeds = new(seeds ?? []),
            layers = [],
            simulates = [],
        };
        foreach (var (number, layer) in layers ?? [])
            copy.layers[number] = new(layer.layer, [.. layer.items!.Select(item => new EditorLayerItem(item.x, item.y, item.group))]);
        foreach (var (seed, _) in simulates ?? [])
            copy.simulates[seed] = new();
        return copy;
    }
}
