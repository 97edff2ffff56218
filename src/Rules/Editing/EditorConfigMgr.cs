using Tilewren.Rules;

namespace GameEditorScripts;

/// <summary>
/// Owns the one level that the editor works on, its file and the editor's settings. Everything runs on one thread; give
/// other threads a <see cref="CopyConfig"/>.
/// </summary>
/// <param name="draftFolder">Where unsaved work waits.</param>
public sealed partial class EditorConfigMgr(string dataFolder, string draftFolder, IEditorPreferences preferences)
{
    /// <summary>How many changes there were, and how many of them can't be lost any more.</summary>
    int _changes, _kept;
    readonly OrderedDictionary<int, SimulateInfo> _pendingSimulateInfos = [];

    /// <summary>The record was replaced, or must be drawn anew.</summary>
    public event Action? OnConfigUpdate;

    /// <summary>Takes what went wrong without stopping the work.</summary>
    public Action<string> LogError { get; init; } = _ => { };

    public Action<string> LogInfo { get; init; } = _ => { };

    /// <summary>The level in memory; null until one is loaded, and after a file that can't be read.</summary>
    public EditorLevelConfig? Config { get; private set; }

    public bool IsDirty { get; private set; }

    /// <summary>Summaries by seed number that the next save makes part of the level.</summary>
    public IReadOnlyDictionary<int, SimulateInfo> PendingSimulateInfos => _pendingSimulateInfos;

    public void MarkDirty()
    {
        IsDirty = true;
        _changes++;
    }

    public void RaiseConfigUpdate() => OnConfigUpdate?.Invoke();

    public EditorLevelConfig? CopyConfig() => Config?.Copy();

    /// <summary>How many colours stand on one pair, and how many on two.</summary>
    public (int Colors, int Colors4) GetColorTypes() => (Config?.colors ?? 0, Config?.colors4 ?? 0);

    /// <summary>A changed layout: its colourings no longer fit.</summary>
    public void UpdateCount(int count)
    {
        if (Config == null)
            return;
        Config.count = count;
        Config.simulates = [];
        Config.seeds = [];
        MarkDirty();
    }

    public void UpdateColorTypes(int colors, int colors4)
    {
        if (Config == null || GetColorTypes() == (colors, colors4))
            return;
        (Config.colors, Config.colors4) = (colors, colors4);
        MarkDirty();
    }

    public void UpdateTier(int layer, List<EditorLayerItem> items)
    {
        if (Config == null)
            return;
        (Config.layers ??= [])[layer] = new EditorLayerConfig(layer, items);
        MarkDirty();
    }

    public void RemoveTopTier(int layer)
    {
        if (Config?.layers?.Remove(layer) == true)
            MarkDirty();
    }

    public void UpdateSeed(int slot, EditorSeed seed)
    {
        if (Config == null || seed.seed == 0)
            return;
        (Config.seeds ??= [])[slot] = seed;
        MarkDirty();
    }

    /// <summary>Keeps the listed seeds, in this order.</summary>
    public void UpdateSeedIndex(IEnumerable<int> slots)
    {
        if (Config?.seeds is not { Count: > 0 } seeds)
            return;
        Config.seeds = new(slots.Select(slot => KeyValuePair.Create(slot, seeds[slot])));
        MarkDirty();
    }

    public void RemoveSeed(int slot)
    {
        if (Config?.seeds == null)
            return;
        if (Config.seeds.Remove(slot, out var seed))
        {
            Config.simulates?.Remove(seed.seed);
            _pendingSimulateInfos.Remove(seed.seed);
        }
        MarkDirty();
    }

    /// <summary>Makes a seed fit the level's colours: when its groups don't, it gets new ones and is dealt again.</summary>
    public void UpdateGroups(EditorSeed seed)
    {
        if (Config == null || seed.groups is { Count: > 0 } groups
            && groups.Values.Sum() * 2 == Config.count && groups.Count == Config.colors + Config.colors4)
            return;
        // A deal may fail: the seed then stays as it was.
        var fitting = new EditorSeed { seed = seed.seed, groups = TileEditorUtil.GetRandomGroups(Config.count, Config.colors, Config.colors4) };
        (seed.ids, seed.groups) = (Deal(Config, fitting), fitting.groups);
        (seed.color, seed.color4) = (Config.colors, Config.colors4);
        MarkDirty();
    }

    public void UpdateSimulateInfo(EditorSeed? seed, SimulateInfo? info) => SetPendingSimulateInfo(seed?.seed ?? 0, info);
    public void UpdateSimulateInfoFix(EditorSeed? seed, SimulateInfo? info) => UpdateSimulateInfo(seed, info);

    public void SetPendingSimulateInfo(int seed, SimulateInfo? info)
    {
        if (seed <= 0 || info == null)
            return;
        _pendingSimulateInfos[seed] = info;
        _changes++;
    }

    public void ClearPendingSimulateResults() => _pendingSimulateInfos.Clear();

    public bool TryGetLatestSimulateInfo(int seed, out SimulateInfo? info)
    {
        info = null;
        return seed > 0 && (_pendingSimulateInfos.TryGetValue(seed, out info) || Config?.simulates?.TryGetValue(seed, out info) == true);
    }

    public void ApplyPendingSimulateResults()
    {
        if (Config == null || _pendingSimulateInfos.Count == 0)
            return;
        Config.simulates ??= [];
        foreach (var (seed, info) in _pendingSimulateInfos)
            Config.simulates[seed] = info;
        ClearPendingSimulateResults();
        PruneSimulateInfos(Config);
        MarkDirty();
    }

    /// <summary>Drops the summaries of seeds that are gone.</summary>
    static void PruneSimulateInfos(EditorLevelConfig config)
    {
        var seeds = (config.seeds ?? []).Values.Select(seed => seed.seed).Where(seed => seed > 0).ToHashSet();
        foreach (var seed in (config.simulates ?? []).Keys.Except(seeds).ToList())
            config.simulates!.Remove(seed);
    }

    /// <summary>Puts a drawn layout in place of the level's own. Tiles below the ground are left out.</summary>
    public void ApplyImportedLayout(LayerLayout layout)
    {
        if (Config == null)
            return;
        var cells = (layout.data ?? []).Where(tile => tile.z >= 0).Select(tile => new Cell(tile.z, tile.y, tile.x)).Order().ToList();
        Config.layers = TileEditorUtil.GetLayers(cells);
        for (var layer = cells.Select(cell => cell.Layer).DefaultIfEmpty().Max(); layer >= 0; layer--)
            Config.layers.TryAdd(layer, new EditorLayerConfig(layer, []));
        UpdateCount(cells.Count);
        RaiseConfigUpdate();
    }

    static List<int> Deal(EditorLevelConfig config, EditorSeed seed)
    {
        var deal = new MahjongSequentialRandom(config.layers!, seed);
        deal.Random();
        return deal.GetIds();
    }
}
