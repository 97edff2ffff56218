/*
 * Wires the column's menus together in OnCreate and hands on what they report as events of its
 * own. A colour change goes to the level data and then to the colourings. A colouring that was
 * chosen or made goes to the title, to the subscribers of UpdateSeed, to the simulation and to the
 * back menu, in that order. Init fills the menus from the open level, Reset and CleanAll empty
 * them, and Stop only ends running work.
 */
namespace GameEditorScripts;

/// <summary>The column of menus. They know nothing of each other: what one of them does reaches the others, and the board, through here.</summary>
public sealed class EditorMenu : AbstractUIElement
{
    const float Gap = 50, Bottom = 80;

    [Bind] readonly Node content = null!;

    public TitleMenu titleMenu = null!;
    public TierMenu tierMenu = null!;
    public RandomMenu randomMenu = null!;
    public SimulateMenu simulateMenu = null!;
    public BackMenu backMenu = null!;

    public event Action<int>? AddTier, RemoveTopTier;
    public event Action? ShowAllTier, OnRecoverBoard, Revert;
    /// <summary>A layer, and whether to show the one below it.</summary>
    public event Action<int, bool>? ShowTier;
    public event Action<EditorSeed>? UpdateSeed;
    public event Action<List<int>>? UpdateBackTypesOnly;
    public event Action<string>? UpdateLevel, ShowToast;
    public event Action<int>? PlayGame;
    public event Action<SimulateGroup>? OnMove, OnBackMove;
    public event Action<bool, string>? UpdateTopMessage;

    static EditorConfigMgr Levels => LevelEditor.Levels;

    /// <summary>Shows the level that is open now.</summary>
    /// <param name="seed">The colouring to choose.</param>
    public void Init(int seed)
    {
        titleMenu.Init();
        tierMenu.Init();
        randomMenu.Init();
        simulateMenu.CleanSimulates();
        backMenu.Init(randomMenu);
        // RandomSeed.Add stands for no choice here. Stored colourings can be found at once,
        // because their squares join the list before randomMenu.Init returns; an unknown key
        // changes nothing.
        if (seed != RandomSeed.Add) randomMenu.UpdateSelectItem(seed);
        UpdateContentSize();
    }

    public void Reset()
    {
        tierMenu.CleanTiers();
        // Blocks new colourings until a level is open again and its tiles and colours have been
        // checked.
        randomMenu.UpdateCanRandom(false);
        CleanAll();
    }

    public void CleanAll()
    {
        randomMenu.CleanRandoms();
        simulateMenu.CleanSimulates();
    }

    /// <summary>Ends the long runs.</summary>
    public void Stop()
    {
        // The squares and the shown results stay. CleanAll stops the same work on its way, so it
        // needs no call to this first.
        randomMenu.Stop();
        simulateMenu.Stop();
    }

    /// <summary>The layout changed: colourings and results of the old one are void.</summary>
    public void UpdateTileCount(int count)
    {
        CleanAll();
        titleMenu.UpdateCount(count);
        randomMenu.UpdateCanRandom(TileEditorUtil.CheckMapValid(count, titleMenu.ColorPair2, titleMenu.ColorPair4));
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        titleMenu.OnColorTypeChange += OnColorTypeChange;
        // The lambdas look up the event when it is raised, so a subscriber that joins after
        // OnCreate is reached too.
        titleMenu.OnSkipLevel += name => UpdateLevel?.Invoke(name);
        titleMenu.OnRevert += () => Revert?.Invoke();
        titleMenu.OnShowToast += Toast;

        tierMenu.OnAddTier += layer => AddTier?.Invoke(layer);
        tierMenu.OnSelectTier += (layer, showBottom) => ShowTier?.Invoke(layer, showBottom);
        tierMenu.OnShowAll += () => ShowAllTier?.Invoke();
        tierMenu.OnRemoveTopTier += layer => RemoveTopTier?.Invoke(layer);
        tierMenu.OnSizeChange += UpdateContentSize;
        tierMenu.OnShowToast += Toast;

        simulateMenu.ShowTopMessage += ShowTopMessage;
        simulateMenu.UpdateMessage += UpdateMessage;
        simulateMenu.HideTopMessage += HideTopMessage;
        simulateMenu.OnMoveItem += group => OnMove?.Invoke(group);
        simulateMenu.OnBackMove += group => OnBackMove?.Invoke(group);
        simulateMenu.OnRecoverBoard += () => OnRecoverBoard?.Invoke();
        simulateMenu.UpdateToast += Toast;

        randomMenu.OnSeedUpdate += OnUpdateSeed;
        randomMenu.OnPlayGameClick += seed => PlayGame?.Invoke(seed);
        randomMenu.ShowTopMessage += ShowTopMessage;
        randomMenu.UpdateMessage += UpdateMessage;
        randomMenu.HideTopMessage += HideTopMessage;
        randomMenu.OnSizeChange += UpdateContentSize;
        randomMenu.UpdateToast += Toast;

        backMenu.OnBackTypesUpdate += types => UpdateBackTypesOnly?.Invoke(types);
        backMenu.OnShowToast += Toast;
    }

    void Toast(string text) => ShowToast?.Invoke(text);
    /// <summary>
    /// The flag is true to show the message and false to hide it. A new message starts empty until
    /// UpdateMessage brings its text.
    /// </summary>
    void ShowTopMessage() => UpdateTopMessage?.Invoke(true, "");
    void UpdateMessage(string text) => UpdateTopMessage?.Invoke(true, text);
    void HideTopMessage() => UpdateTopMessage?.Invoke(false, "");

    void OnColorTypeChange(int colors, int colors4)
    {
        // The level data comes first: randomMenu reads the colours back from there when it checks
        // whether the board can be coloured.
        Levels.UpdateColorTypes(colors, colors4);
        randomMenu.UpdateColorTypes(colors, colors4);
    }

    /// <summary>A colouring was chosen or made. One that was made for other colours brings these along.</summary>
    void OnUpdateSeed(EditorSeed seed)
    {
        // This does not start another run for the chosen square. With a seed made for 5 and 2
        // colours, the level is set to (5, 2), and randomMenu then finds its chosen seed equal to
        // that.
        if (seed.color > 0 || seed.color4 > 0) OnColorTypeChange(seed.color, seed.color4);
        // Read back from the level and not from the seed, which may carry no colours of its own.
        var (colors, colors4) = Levels.GetColorTypes();
        titleMenu.UpdateColorTypes(colors, colors4);
        UpdateSeed?.Invoke(seed);
        simulateMenu.UpdateSimulate(Levels.CopyConfig(), seed);
        backMenu.UpdateBackTypes(seed);
    }

    /// <summary>
    /// Four menus, three gaps and the bottom margin. With one row of layers and one of colourings
    /// that is 180 + 335 + 600 + 150 + 80 = 1345, plus the title menu. A menu whose height changes
    /// must report it, or the sum here goes out of date.
    /// </summary>
    void UpdateContentSize() => content.Rect.Height =
        tierMenu.GetMenuHeight() + Gap + randomMenu.GetMenuHeight() + Gap + simulateMenu.GetMenuHeight() + Gap + titleMenu.GetMenuHeight() + Bottom;
}
