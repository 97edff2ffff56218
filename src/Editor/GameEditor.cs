/*
 * Connects the board, the menus, the title message and the toast with the level held in
 * LevelEditor.Levels. The parts don't know each other: InitView joins their events here. Loading,
 * reverting and shifting tiles come back through OnLevelConfigUpdate, which clears the view and
 * builds it again from the level. Meanwhile a loop keeps drafts of unsaved work every few seconds.
 */
namespace GameEditorScripts;

/// <summary>The view in which a level is edited: brings the board and the menus together.</summary>
public sealed class GameEditor : AbstractUIElement
{
    const float DraftSeconds = 5;

    [Bind] readonly EditorBoard board = null!;
    [Bind] readonly EditorMenu menu = null!;
    [Bind] readonly TopMessage topMessage = null!;
    [Bind] readonly EditorDirection editorDirection = null!;

    public EditorToast toast = null!;

    EditorMgr? _editorMgr;
    EditorLevelConfig? _shown;

    static EditorConfigMgr Levels => LevelEditor.Levels;

    /// <summary>
    /// Has to be called before PlayGame, which does nothing without the root.
    /// </summary>
    public void InitEditorMgr(EditorMgr editorMgr) => _editorMgr = editorMgr;

    public void InitConfig() => Load(Levels.LoadLastOrDefaultLevel()).Forget();

    public void PlayGame(int seed) => _editorMgr?.ShowPlayMode(seed);

    public void ShowToast(string text) => toast.ShowMessage(text).Forget();

    /// <summary>Switches to another level; a name without a file begins a new one.</summary>
    public void UpdateLevel(string levelName)
    {
        var name = EditorConfigMgr.NormalizeLevelName(levelName);
        if (name.Length == 0)
        {
            ShowToast("请输入关卡名");
            return;
        }
        // Only an open level counts as the current one, so after a failed load the same name can
        // be tried again.
        if (Levels.Config is not null && name.Equals(Levels.CurrentFileName, StringComparison.OrdinalIgnoreCase))
        {
            ShowToast("当前题板已是该关卡");
            return;
        }
        Load(Levels.LoadLevel(name)).Forget();
    }

    /// <summary>Goes back to the saved level, or forward again.</summary>
    public void Revert() => Load(Levels.Revert()).Forget();

    /// <summary>Writes unsaved work down. Should that fail, the author hears of it, and it is tried again.</summary>
    public void KeepDraft()
    {
        try
        {
            Levels.KeepDraft();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            // The exception ends here, so the draft loop goes on and the switch to a test play
            // isn't stopped.
            Journal.Error($"[GameEditor] 草稿写入失败: {exception.Message}");
            ShowToast("草稿写入失败，请尽快保存");
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Levels.OnConfigUpdate += OnLevelConfigUpdate;
        ResMgr.S.Init();
        InitView();
    }

    /// <summary>
    /// Levels is static and can outlive this view; without this it would go on calling a destroyed
    /// one.
    /// </summary>
    protected override void OnDestroy() => Levels.OnConfigUpdate -= OnLevelConfigUpdate;

    protected override void OnEnable() => Run(KeepDrafts());

    void InitView()
    {
        topMessage.UpdateMessage(false, "");
        // The menu decides and the board shows: these handlers run within the menu's own call, so
        // the board has changed when that call returns.
        menu.AddTier += board.AddNewTier;
        menu.RemoveTopTier += board.RemoveTopTier;
        menu.ShowAllTier += board.ShowAllTiers;
        menu.ShowTier += board.ShowTier;
        menu.UpdateSeed += board.UpdateSeed;
        menu.UpdateBackTypesOnly += board.UpdateBackTypesOnly;
        menu.UpdateLevel += UpdateLevel;
        menu.Revert += Revert;
        menu.PlayGame += PlayGame;
        menu.OnMove += board.OnMoveItem;
        menu.OnBackMove += board.OnBackMoveItem;
        menu.OnRecoverBoard += board.OnRecoverBoard;
        menu.UpdateTopMessage += topMessage.UpdateMessage;
        menu.ShowToast += ShowToast;
        topMessage.Stopped += menu.Stop;
        board.UpdateTileCount += UpdateTileCount;
        board.NoTierPressed += () => ShowToast(Levels.Config is null ? "关卡尚未加载" : "请先选择要绘制的层");
        editorDirection.OnTilesPositionChanged += OnTilesPositionChanged;
        editorDirection.OnShowToast += ShowToast;
    }

    /// <summary>
    /// The chosen colouring is read before Clean resets the menu, and compared before _shown is
    /// replaced. Cleaning has to come before board.Init, which only adds layers and would leave the
    /// old ones standing.
    /// </summary>
    void OnLevelConfigUpdate()
    {
        // The same level, drawn anew after a test play, keeps its chosen colouring.
        var seed = Levels.Config == _shown ? menu.randomMenu.GetSelectedSeedIndex() : RandomSeed.Add;
        _shown = Levels.Config;
        Clean();
        board.Init();
        menu.Init(seed);
    }

    void Clean()
    {
        board.CleanAll();
        menu.Reset();
    }

    void UpdateTileCount(int count)
    {
        // The level gets the new count before the menu is told of it.
        Levels.UpdateCount(count);
        menu.UpdateTileCount(count);
    }

    void OnTilesPositionChanged()
    {
        Journal.Info("[GameEditor] Tile 位置已改变，触发配置更新");
        // Drawn tiles take their place only when they are created, so a shift needs the whole
        // board rebuilt. The level is still the same one, and its chosen colouring is kept.
        Levels.RaiseConfigUpdate();
    }

    /// <summary>A file that can't be read leaves no level open, so that none can be saved over it.</summary>
    async Task Load(Task loading)
    {
        // The task was started by the caller, so the level may already be closed; the old one is
        // then cleared from view while the new one loads.
        if (Levels.Config is null) Clean();
        try
        {
            // Nothing is drawn here after success; that is left to OnLevelConfigUpdate.
            await loading;
        }
        catch (Exception exception) when (LevelEntry.IsUnreadable(exception))
        {
            Journal.Error($"[GameEditor] 关卡切换失败: {exception.Message}");
            // An open level means that the switch was given up and the old one stays; none means
            // that the read failed.
            ShowToast(Levels.Config is null ? "关卡读取失败" : "草稿写入失败，未切换关卡");
            menu.titleMenu.Init();
        }
    }

    System.Collections.IEnumerator KeepDrafts()
    {
        while (true)
        {
            // The wait comes first, so the first draft is due after 5 seconds and not on opening.
            yield return DraftSeconds;
            KeepDraft();
        }
    }
}
