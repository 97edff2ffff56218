/*
 * Keeps one square for each colouring of the level and a "+" square that adds one. CreateSeed
 * clones a square, waits for its colouring and only then gives it to the layout and the list. The
 * choice is held as a key in _lastSelect, and a new choice or a remade chosen colouring goes out
 * through OnSeedUpdate. Runs share a cancellation source that Stop replaces, and their starts and
 * ends are counted to switch the buttons off and on.
 */
namespace GameEditorScripts;

/// <summary>The colourings of the level: makes, chooses, orders and removes them, and plays one.</summary>
public sealed class RandomMenu : AbstractUIElement
{
    /// <summary>
    /// None has the same value as RandomSeed.Add, so choosing the "+" square leaves Selected null.
    /// It also makes the first new key 0.
    /// </summary>
    const int None = -1, Columns = 7;

    [Bind] readonly RandomSeed seed = null!;
    [Bind] readonly RandomSeedLayout layout = null!;
    [Bind] readonly Button refresh = null!;
    [Bind] readonly Button save = null!;
    [Bind] readonly Button play = null!;
    [Bind] readonly Button del = null!;

    readonly List<RandomSeed> _seeds = [];
    CancellationTokenSource _runs = new();
    /// <summary>Counts how often the squares were made anew.</summary>
    int _builds;
    /// <summary>
    /// _index is the highest key given out. Deleting does not lower it, so a key is not used again
    /// before the next Init.
    /// </summary>
    int _index = None, _lastSelect = None;
    float _height;
    bool _canRandom;
    int _activeSeedTasks;

    public event Action? OnSizeChange, ShowTopMessage, HideTopMessage;
    public event Action<string>? UpdateToast, UpdateMessage;
    public event Action<EditorSeed>? OnSeedUpdate;
    public event Action<int>? OnPlayGameClick;

    RandomSeed? Selected => _lastSelect == None ? null : Find(_lastSelect);

    static EditorConfigMgr Levels => LevelEditor.Levels;

    public float GetMenuHeight() => _height;

    public EditorSeed? GetSelectedSeed() => Selected?.Seed;

    public int GetSelectedSeedIndex() => _lastSelect;

    public void UpdateCanRandom(bool can) => _canRandom = can;

    /// <summary>Shows the colourings of the level that is open now.</summary>
    public void Init()
    {
        _index = None;
        // The "+" square outlives CleanRandoms and is made only once. It comes before the others
        // so that it takes the first place in the layout.
        if (Find(RandomSeed.Add) is null) CreateSeed(RandomSeed.Add, new()).Forget();
        // Needs an open level. A colouring that is already made joins at once; an empty one is
        // generated first and joins later.
        foreach (var (key, value) in Levels.Config!.seeds ?? [])
        {
            CreateSeed(key, value).Forget();
            _index = Math.Max(_index, key);
        }
        CheckColors();
    }

    /// <summary>Ends the runs; what they would have found is dropped.</summary>
    public void Stop()
    {
        // A run keeps the token it began with, so the new source leaves later runs uncancelled.
        _runs.Cancel();
        _runs = new();
    }

    public void CleanRandoms()
    {
        Stop();
        // Tells a CreateSeed that is still waiting that its square belongs to the old set.
        _builds++;
        // Only the nodes and layout places go here; _seeds is being enumerated, so its entries are
        // removed afterwards.
        foreach (var item in _seeds.Where(item => item.Index != RandomSeed.Add)) Remove(item);
        _seeds.RemoveAll(item => item.Index != RandomSeed.Add);
        _lastSelect = None;
        UpdateHeight();
    }

    /// <summary>The chosen colouring is made anew when it was made for other colours.</summary>
    public void UpdateColorTypes(int color2, int color4)
    {
        CheckColors();
        // If the square is generating already, the call does nothing: that run itself goes on
        // until its result fits the current colours.
        if (_canRandom && Selected is { } selected && (selected.Seed.color, selected.Seed.color4) != (color2, color4)) selected.UpdateSeed(_runs.Token).Forget();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        seed.Node.Active = false;
        layout.OnLayoutChange += OnLayoutChange;
        refresh.Clicked += OnRefreshClick;
        save.Clicked += OnRefreshClick;
        play.Clicked += OnPlayClick;
        del.Clicked += OnDelClick;
    }

    RandomSeed? Find(int key) => _seeds.Find(item => item.Index == key);

    void CheckColors()
    {
        var (colors, colors4) = Levels.GetColorTypes();
        _canRandom = TileEditorUtil.CheckMapValid(Levels.Config?.count ?? 0, colors, colors4);
    }

    /// <summary>A new square joins the others when its colouring has been made.</summary>
    async Task CreateSeed(int key, EditorSeed value)
    {
        // Taken before the wait, because Stop and CleanRandoms may change both fields during it.
        var (runs, build) = (_runs, _builds);
        var node = seed.Node.Clone();
        node.Active = true;
        var item = node.Get<RandomSeed>()!;
        item.OnRandomSeedClick += OnSeedItemClick;
        item.OnSeedUpdate += OnItemSeedUpdate;
        item.OnShowToast += text => UpdateToast?.Invoke(text);
        item.ShowTopMessage += () => ShowTopMessage?.Invoke();
        item.UpdateMessage += text => UpdateMessage?.Invoke(text);
        item.OnGenerationStarted += OnSeedGenerationStarted;
        item.OnGenerationFinished += OnSeedGenerationFinished;
        await item.Init(key, value, runs.Token);
        // The square does not join if the set was cleared, or if its run was cancelled before it
        // got a colouring. A cancelled run alone does not keep out a square that has one.
        if (build != _builds || runs.IsCancellationRequested && item.Seed.seed == -1) return;
        layout.AddItem(item);
        _seeds.Add(item);
        UpdateHeight();
    }

    void OnSeedItemClick(int key)
    {
        if (key != RandomSeed.Add) UpdateSelectItem(key);
        else if (_canRandom) AddSeed().Forget();
        else UpdateToast?.Invoke("题板有问题");
    }

    async Task AddSeed()
    {
        // The key is taken before the wait, so two quick clicks after key 4 get 5 and 6. If the
        // square did not join, the selection below finds nothing and the old choice stays.
        var key = ++_index;
        await CreateSeed(key, new());
        UpdateSelectItem(key);
    }

    public void UpdateSelectItem(int key)
    {
        if (Find(key) is not { } selected) return;
        foreach (var item in _seeds) item.UpdateSelectSeed(item.Index == key);
        // Set before the event, since its handlers come back through UpdateColorTypes, which looks
        // at Selected.
        _lastSelect = key;
        OnSeedUpdate?.Invoke(selected.Seed);
    }

    void OnItemSeedUpdate(int key, EditorSeed made)
    {
        Levels.UpdateSeed(key, made);
        // Another one may be chosen, and on the board, by now.
        if (key == _lastSelect) OnSeedUpdate?.Invoke(made);
    }

    void OnRefreshClick()
    {
        if (!_canRandom) UpdateToast?.Invoke("题板有问题");
        else Selected?.UpdateSeed(_runs.Token).Forget();
    }

    void OnPlayClick()
    {
        if (!_canRandom) UpdateToast?.Invoke("题板有问题");
        else if (Selected is null) UpdateToast?.Invoke("请选择一个种子");
        else OnPlayGameClick?.Invoke(_lastSelect);
    }

    void OnDelClick()
    {
        if (Selected is not { } selected) return;
        _seeds.Remove(selected);
        Remove(selected);
        Levels.RemoveSeed(_lastSelect);
        UpdateHeight();
        // The "+" square is never removed, so there is a last item. When it is the only one,
        // nothing is selected afterwards.
        UpdateSelectItem(layout.GetLastItem()!.Index);
    }

    void Remove(RandomSeed item)
    {
        // Out of the layout first, so that a destroyed node is not given a position.
        layout.RemoveItem(item);
        item.Node.DestroyNow();
    }

    /// <summary>
    /// Leaves out the "+" square and keys the level does not hold: squares -1, 2, 0, 1 are passed
    /// on as 2, 0, 1.
    /// </summary>
    void OnLayoutChange() => Levels.UpdateSeedIndex(layout.Items.Select(item => item.Index).Where(key => Levels.Config?.seeds?.ContainsKey(key) == true));

    void OnSeedGenerationStarted(int key)
    {
        _activeSeedTasks++;
        UpdateButtons();
    }

    void OnSeedGenerationFinished(int key, bool matched)
    {
        // Runs can overlap, so only the last one to end hides the message.
        if (--_activeSeedTasks == 0) HideTopMessage?.Invoke();
        UpdateButtons();
    }

    void UpdateButtons()
    {
        foreach (var button in (Button[])[refresh, save, play, del])
        {
            button.Interactable = _activeSeedTasks == 0;
            button.Node.Get<Group>()!.Alpha = button.Interactable ? 1 : 0.4f;
        }
    }

    void UpdateHeight()
    {
        // Rounds up, the "+" square included: 7 squares take one row and a height of 335, 8 take
        // two and 450.
        var rows = Math.Max(1, (_seeds.Count + Columns - 1) / Columns);
        var height = 115 * rows + 220;
        if (height == _height) return;
        // Stored before the event, because the listener asks GetMenuHeight for it.
        Node.Rect.Height = _height = height;
        OnSizeChange?.Invoke();
    }
}
