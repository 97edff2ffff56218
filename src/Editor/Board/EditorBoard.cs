namespace GameEditorScripts;

/// <summary>The layers of the level, one on the other.</summary>
public sealed class EditorBoard : Component, ILayout, IPointerPress
{
    /// <summary>The cells, with room for the upper layers, which lie a little lower.</summary>
    const float Size = 840;

    /// <summary>Holds all that follows, and is as large as there is room.</summary>
    public Node field = null!;
    /// <summary>Shown while all layers are.</summary>
    public Node? line;
    public Node content = null!;
    public Node tier = null!;

    readonly List<BoardTier> _tiers = [];

    /// <summary>The tiles of all layers after a change.</summary>
    public event Action<int>? UpdateTileCount;
    /// <summary>The designer tries to draw where no layer is open to the pointer.</summary>
    public event Action? NoTierPressed;

    public void Init()
    {
        foreach (var (index, layer) in LevelEditor.Levels.Config!.layers!.Values.Index()) CreateTier(index, layer.items!);
        ShowAllTiers();
    }

    public void AddNewTier(int index) => CreateTier(index, []);

    public void RemoveTopTier(int layer)
    {
        if (_tiers.FindLast(tier => tier.Layer == layer) is not { } top) return;
        _tiers.Remove(top);
        top.Node.DestroyNow();
        OnTileCountChange();
    }

    public void ShowAllTiers()
    {
        if (line is not null) line.Active = true;
        foreach (var tier in _tiers)
        {
            tier.Node.Active = true;
            tier.RemoveInputMode();
        }
    }

    /// <summary>Opens one layer to the pointer, and shows the one below it when asked to.</summary>
    public void ShowTier(int index, bool showBottom)
    {
        if (line is not null) line.Active = false;
        foreach (var tier in _tiers)
        {
            var isPreview = showBottom && tier.Layer == index - 1;
            tier.Node.Active = isPreview || tier.Layer == index;
            if (isPreview) tier.ShowPreviewMode();
            else tier.InputMode();
        }
    }

    public void CleanAll()
    {
        foreach (var tier in _tiers) tier.Node.DestroyNow();
        _tiers.Clear();
    }

    public void Reset() => CleanAll();

    public void CleanAllIcons() => _tiers.ForEach(static tier => tier.CleanAllIcons());

    /// <summary>Shows a colouring: the faces, and what lies face-down. An empty one shows the bare tiles.</summary>
    public void UpdateSeed(EditorSeed seed)
    {
        CleanAllIcons();
        UpdateBackTypesOnly([]);
        if (seed.seed <= 0) return;
        try
        {
            LevelEditor.Levels.UpdateGroups(seed);
        }
        catch (Exception exception) when (exception is ArgumentException or InvalidOperationException)
        {
            // The colours don't fit the tiles: the title says so.
            return;
        }
        if ((EditorPatternColorUtility.BuildIconAssignments(seed) ?? seed.ids) is not { Count: > 0 } ids) return;
        foreach (var tier in _tiers) ids = tier.UpdateTier(ids);
        UpdateBackTypesOnly(seed.types);
    }

    public void UpdateBackTypesOnly(List<int>? types)
    {
        types ??= [];
        foreach (var tier in _tiers) types = tier.UpdateBackTier(types);
    }

    // A playout could be shown with these.
    public void Moved(int layer, int row, int col) => Find(layer)?.Moved(row, col);
    public void BackMoved(int layer, int row, int col) => Find(layer)?.BackMoved(row, col);
    public void OnRecoverBoard() => _tiers.ForEach(static tier => tier.RecoverBoard());
    public void OnMoveItem(SimulateGroup group) { }
    public void OnBackMoveItem(SimulateGroup group) { }

    public void PointerDown(PointerEvent pointer) => NoTierPressed?.Invoke();
    public void PointerUp(PointerEvent pointer) { }

    public void Layout() => field.Scale = new(MathF.Min(Node.Rect.Width, Node.Rect.Height) / Size);

    BoardTier? Find(int layer) => _tiers.Find(tier => tier.Layer == layer);

    void CreateTier(int index, List<EditorLayerItem> items)
    {
        var node = tier.Clone(content);
        node.Name = $"{index}";
        node.LocalPosition = new(0, -5 * (index / 2), 0);
        node.Active = true;
        var made = node.Get<BoardTier>()!;
        made.OnTileCountChange += OnTileCountChange;
        made.Init(index, items);
        _tiers.Add(made);
    }

    void OnTileCountChange()
    {
        UpdateTileCount?.Invoke(_tiers.Sum(static tier => tier.Count));
        CleanAllIcons();
        UpdateBackTypesOnly([]);
    }
}
