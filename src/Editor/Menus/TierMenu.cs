/*
 * Shows a button for each layer and a "+" that adds one. Select marks a layer, leaves the view of
 * all layers and raises OnSelectTier. Adding and removing change the level data before any event
 * is raised, so listeners find it up to date. The nodes showAll and showBottom are both the
 * visible marks and the stored state of the two switches.
 */
namespace GameEditorScripts;

/// <summary>Chooses the layer to draw on, adds one on top, and takes the top one away.</summary>
public sealed class TierMenu : AbstractUIElement
{
    /// <summary>
    /// With None at -1, the first ++_maxLayer gives layer 0.
    /// </summary>
    const int Add = -1, None = -1, Columns = 7;
    const float Pitch = 115, Tools = 65, LeastHeight = 180;

    [Bind] readonly Node tiers = null!;
    [Bind] readonly MenuTierItem tier = null!;
    [Bind] readonly Button all = null!;
    [Bind] readonly Node showAll = null!;
    [Bind] readonly Button bottom = null!;
    [Bind] readonly Node showBottom = null!;
    [Bind] readonly Button del = null!;

    readonly List<MenuTierItem> _tiers = [];
    int _maxLayer = None;
    /// <summary>
    /// Kept while all layers are shown, so that a second press on the button returns to this one.
    /// </summary>
    int _lastIndex;
    float _height = LeastHeight;

    public event Action<int>? OnAddTier, OnRemoveTopTier;
    /// <summary>A layer, and whether to show the one below it.</summary>
    public event Action<int, bool>? OnSelectTier;
    public event Action? OnShowAll, OnSizeChange;
    public event Action<string>? OnShowToast;

    public float GetMenuHeight() => _height;

    /// <summary>Shows the layers that there are. An empty board is ready to be drawn on.</summary>
    public void Init()
    {
        // The "+" button is made once and kept by CleanTiers, so it stays first in the list and in
        // the grid.
        if (!_tiers.Exists(item => item.Index == Add)) CreateNewTier(Add);
        // Old layer buttons are not removed here: CleanTiers must run before another Init, or they
        // would appear twice.
        _maxLayer = None;
        // Only the number of layers matters: three of them give buttons 0, 1 and 2, and _maxLayer
        // 2.
        foreach (var _ in LevelEditor.Levels.Config?.layers ?? []) CreateNewTier(++_maxLayer);
        showAll.Active = true;
        showBottom.Active = false;
        // With no level open the comparison is false, and nothing is selected.
        if (LevelEditor.Levels.Config?.count == 0) Select(0);
    }

    public void CleanTiers()
    {
        foreach (var item in _tiers.Where(item => item.Index != Add)) item.Node.DestroyNow();
        _tiers.RemoveAll(item => item.Index != Add);
        UpdateHeight();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        tier.Node.Active = false;
        all.Clicked += OnAllClick;
        bottom.Clicked += OnBottomClick;
        del.Clicked += OnDelClick;
    }

    void OnTierClick(int layer)
    {
        if (layer != Add)
        {
            Select(layer);
            return;
        }
        if (LevelEditor.Levels.Config is null)
        {
            OnShowToast?.Invoke("关卡尚未加载");
            return;
        }
        CreateNewTier(++_maxLayer);
        // Stores the layer empty before OnAddTier, so that listeners can find it.
        LevelEditor.Levels.UpdateTier(_maxLayer, []);
        OnAddTier?.Invoke(_maxLayer);
        Select(_maxLayer);
    }

    void OnDelClick()
    {
        // "+" has the lowest index, so it comes out on top only when no layer is left, and then
        // there is nothing to remove.
        if (_tiers.MaxBy(item => item.Index) is not { Index: not Add } top) return;
        LevelEditor.Levels.RemoveTopTier(top.Index);
        _tiers.Remove(top);
        top.Node.DestroyNow();
        // Removing layer 3 of 0 to 3 leaves _maxLayer at 2, and layer 1 is selected.
        _maxLayer--;
        // The layer under the new top one, as designers go on there.
        Select(Math.Max(_maxLayer - 1, 0));
        OnRemoveTopTier?.Invoke(top.Index);
    }

    void OnAllClick()
    {
        if (showAll.Active)
        {
            Select(_lastIndex);
            return;
        }
        showAll.Active = true;
        OnShowAll?.Invoke();
    }

    void OnBottomClick()
    {
        showBottom.Active = !showBottom.Active;
        // While all layers are shown the switch only changes its state, which the next Select
        // passes on.
        if (!showAll.Active) OnSelectTier?.Invoke(_lastIndex, showBottom.Active);
    }

    void Select(int layer)
    {
        showAll.Active = false;
        _lastIndex = layer;
        foreach (var item in _tiers) item.UpdateSelect(item.Index == layer);
        OnSelectTier?.Invoke(layer, showBottom.Active);
    }

    void CreateNewTier(int layer)
    {
        var node = tier.Node.Clone(tiers);
        node.Active = true;
        var item = node.Get<MenuTierItem>()!;
        item.Init(layer, false);
        item.OnTierClick += OnTierClick;
        _tiers.Add(item);
        UpdateHeight();
    }

    void UpdateHeight()
    {
        // Button 8 is in column 1 of the second row, at (115, -115).
        foreach (var (i, item) in _tiers.Index()) item.Node.Rect.AnchoredPosition = new(i % Columns * Pitch, -(i / Columns) * Pitch);
        var rows = (_tiers.Count + Columns - 1) / Columns;
        // One row gives 115 + 65 = 180, the least height, so the size first changes with the
        // eighth button, to 295.
        var height = MathF.Max(rows * Pitch + Tools, LeastHeight);
        if (height == _height) return;
        Node.Rect.Height = _height = height;
        OnSizeChange?.Invoke();
    }
}
