using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>
/// The level screen. It stays open from level to level: after a won one the result screen sends <see cref="GameEvent.PlayNext"/>,
/// after a lost one the revive page sends what the player chose.
/// </summary>
[UIInfoConfig("GamePanel")]
public sealed partial class GamePanel : BaseGamePanel, IBoardScreen
{
    const int ManyFailures = 3;
    const float FadeInDuration = 0.5f, DealDelay = 0.3f, EnterDelay = 0.2f, CloseDelay = 0.5f;

    [Bind] readonly MyButton Back = null!;
    [Bind] readonly MyButton Settings = null!;
    [Bind] public readonly GameTop TopOld = null!;
    [Bind] readonly Row BottomBtns = null!;
    [Bind] readonly Node effectRoot = null!;
    [Bind] readonly Node touchMask = null!;
    [Bind] readonly FlyMagnet FlyMagnet = null!;

    /// <summary>All that can be pressed. Closed while a level has ended.</summary>
    [Bind("GameArea")] readonly Group group = null!;
    [Bind("GameArea/+Back")] readonly Group _backGroup = null!;
    [Bind("GameArea/+Back/+icon")] readonly Node _backIcon = null!;
    [Bind("GameArea/+Settings")] readonly Group _settingsGroup = null!;
    [Bind("GameArea/+BottomBtns")] readonly Group _boostersGroup = null!;

    FlyingMagnetOffer _magnet = null!;
    IdleHelp _idleHelp = null!;

    /// <summary>The first board is on its way; nothing can be pressed before.</summary>
    bool _entered;

    [Bind] public readonly GameBoard GameBoard = null!;
    [Bind] public readonly GameCardHolder Holder = null!;

    public GamePanel_Danmu DanmuComponent = null!;

    protected override bool IsPaused => GameBoard.Holds.Any(BoardWork.Pauses);

    /// <summary>Keeps all touches from the screen.</summary>
    public void ShowTouchMask() => GameBoard.Holds.Switch(BoardWork.Mask, true);
    public void HideTouchMask() => GameBoard.Holds.Switch(BoardWork.Mask, false);

    /// <summary>Deals the saved level at once, with nothing in between.</summary>
    public void ToNextLevel()
    {
        InitView();
        CreateGame(guide: false);
    }

    protected override void OnEnable()
    {
        Stage.Current.Rearranged += OnRearranged;
        OnRearranged();
    }

    protected override void OnDisable() => Stage.Current.Rearranged -= OnRearranged;

    public override void Update()
    {
        base.Update();
        if (gameState != GameState.Gaming) return;
        _magnet.UpdateFlyingItem(Stage.Current.Clock.Delta);
        _idleHelp.UpdateIdleTime(Stage.Current.Clock.Delta);
    }

    protected override void AddEvent()
    {
        Back.Clicked += OnBackClick;
        Settings.Clicked += OnSettingsClick;
        Undo_MyButton.Clicked += OnUndoClick;
        Shuffle_MyButton.Clicked += OnShuffleClick;
        Hint_MyButton.Clicked += () => OnHintClick().Forget();
        Extra_MyButton.Clicked += () => OnExtraClick().Forget();
        _magnet = new(FlyMagnet, GameBoard);
        _idleHelp = new(GameBoard, GameGuide_GameGuide, DanmuComponent, Hint_PropItem, Undo_PropItem, () => ShowHint(recordUsage: false));
        GameBoard.Holds.Changed += OnHoldsChanged;
        EncourageComponent.Init();
    }

    protected override void InitEvents()
    {
        RegisterEvent(GameEvent.PlayNext, (_, _) => OnPlayNextEvent());
        RegisterEvent(GameEvent.GameFailed, (_, _) => OnGameFailedEvent());
        RegisterEvent(GameEvent.ReviveGame, (_, _) => Revive(GameBoard.ReviveGame));
        RegisterEvent(GameEvent.ReviveGameWithExtra, (_, _) => Revive(GameBoard.ReviveGameWithExtra));
        RegisterEvent(GameEvent.ReviveGameWithShuffle, (_, _) => Revive(GameBoard.ReviveGameWithShuffle));
        RegisterEvent(GameEvent.UpdateProp, (_, _) => OnUpdatePropEvent());
        RegisterEvent(GameEvent.MahjongStartCollected, (_, _) => OnMahjongStartCollectedEvent());
        RegisterEvent(GameEvent.MahjongCollected, (_, _) => _idleHelp.CheckBoosterUndoTrigger());
        RegisterEvent(EngineEventID.OnLanguageChange, (_, _) => TopOld.UpdateFontSize());
        RegisterEvent(GameEvent.DebugChangeLevel, (_, _) => OnDebugChangeLevelEvent());
        RegisterEvent(GameEvent.DebugPassLevel, (_, _) => OnDebugPassLevelEvent());
        RegisterEvent(GameEvent.DebugFailedLevel, (_, _) => GameFinished(GameResult.Revive));
    }

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        GameAdMgr.S.TryShowHomeInter(() => { });
        GameBoard.Init(this);
        InitView();
        if (LevelMgr.S.IsLeftLost) BeginAgain();
        group.Alpha = 0;
        group.FadeTo(1, FadeInDuration);
        DelayCreateGame().Forget();
        AudioHelper.S.PlayGameBGM();
        LogShowPage();
        GameAdMgr.S.ShowBanner();
    }

    protected override void OnGameStateUpdated(GameState state)
    {
        group.Interactable = state != GameState.Finished;
        if (state == GameState.Finished) CloseHelp();
        if (state != GameState.Gaming) return;
        if (_backGroup.IgnoresOuter) LeaveOnlyBack(false);
        GameBoard.ResumeFromPause().Forget();
        DanmuComponent.OnLevelStart(LevelMgr.S.Level);
        OnGameStateChanged_Encourage();
    }

    /// <summary>The board stays as it is until the home screen covers it.</summary>
    protected override async Task DoClose()
    {
        UpdateGameState(GameState.None);
        CloseHelp();
        await WaitForSeconds(CloseDelay);
        GameBoard.DoCloseGame();
    }

    /// <summary>What was to help with this level goes with it.</summary>
    void CloseHelp()
    {
        DanmuComponent.OnLevelEnd();
        StopHolderClearEffect();
        EncourageComponent.CleanAll();
        UIMgr.S.ClosePanel<PropPanel>();
        UIMgr.S.ClosePanel<PropPanel_NewAnim>();
        UIMgr.S.ClosePanel<NoMatchPopPanel>();
    }

    void OnHoldsChanged()
    {
        touchMask.Active = GameBoard.Holds.Any(BoardWork.CoversScreen);
        if (GameBoard.Holds.Any(BoardWork.TrayLesson) is var teaches && teaches != GameGuide.IsMaskShowing) GameGuide_GameGuide.ShowMask(teaches);
        RefreshGameState();
    }

    void OnMahjongStartCollectedEvent()
    {
        _idleHelp.ResetIdleTime();
        UpdateGuideTouch(null, force: true);
    }

    /// <summary>Turns the screen to the saved level, without its tiles.</summary>
    void InitView()
    {
        (_score, _countedScore) = (0, NoScore);
        TopOld.Init(LevelMgr.S.UpdateGameLevel(), 0, 0);
        TopOld.UpdateFontSize();
        InitGuideUI();
        RefreshScoreView();
        RefreshPropUI();
    }

    async Task DelayCreateGame()
    {
        await WaitForSeconds(DealDelay);
        CreateGame(guide: false);
        await WaitForSeconds(EnterDelay);
        _entered = true;
    }

    /// <param name="guide">The next lesson follows in place and keeps the score.</param>
    void CreateGame(bool guide)
    {
        ResetFeedback();
        GameBoard.boardAnim.RefreshMergeAnim();
        GameBoard.CreateGame(guide).Forget();
        _idleHelp.InitAutoHintState();
        EventHelper.LogNetState();
    }

    /// <summary>What the last attempt left on the screen goes.</summary>
    void ResetFeedback()
    {
        _hardLevelBanner?.Destroy();
        CleanComboAnim();
        CleanEncourageWordAnim();
        CleanTurnaroundWordAnim();
        UpdateComboScore(0);
        ResetEmojiState();
        _magnet.ResetFlyingItemState();
        _guideType = 0;
    }

    void OnPlayNextEvent()
    {
        OnPlayNext_Encourage();
        InitView();
        // First: the board is laid into what room it leaves.
        GameAdMgr.S.ShowBanner();
        DealAfterPhrase(() => CreateGame(guide: false));
    }

    /// <summary>The player gave the lost level up and wants to begin it anew.</summary>
    void OnGameFailedEvent()
    {
        OnGameFailed_Encourage();
        Holder.GameFailed();
        var withoutAd = IsRestartWithoutAd;
        BeginAgain();
        if (withoutAd) DoLevelRestart();
        else ShowInterstitialAd(win: false, DoLevelRestart);
    }

    /// <summary>Whoever lost a level has another attempt, chosen at once or by coming back to it. A streak ends with the first.</summary>
    void BeginAgain()
    {
        LevelMgr.S.UpdateRestart();
        // Not only with the next deal: a game that is killed before would count two.
        LevelMgr.S.CleanLevelCache();
        StreakStarMgr.S.TryResetStreak(1);
        // A slot more can be had again.
        RefreshPropUI();
    }

    void DoLevelRestart()
    {
        ResetFeedback();
        DealAfterPhrase(() => GameBoard.ReCreateGame());
    }

    /// <summary>Some groups are spared the advertisement when they had hardly begun, or lose the level again and again.</summary>
    static bool IsRestartWithoutAd
    {
        get
        {
            var least = GameVersionMgr.S.IsTestADRestart1() ? 0.2 : GameVersionMgr.S.IsTestADRestart2() ? 0.3 : 0;
            return least > 0 && (GameUtility.GetLevelProgress() < least || LevelMgr.S.LevelCache.failedCount >= ManyFailures);
        }
    }

    void OnBackClick()
    {
        if (_entered && GameBoard.IsCanShuffle()) ToHome();
    }

    void OnSettingsClick()
    {
        if (!_entered || gameState != GameState.Gaming) return;
        var hold = GameBoard.Holds.Take(BoardWork.Settings);
        PanelHelper.OpenSettings(2, hold.Dispose);
    }

    void OnDebugChangeLevelEvent()
    {
        // The level left may be a lesson, whose words stay until it is won. Lessons are a part of level 1.
        GameGuide_GameGuide.CleanGuide(1);
        CloseHelp();
        OnPlayNextEvent();
    }

    void OnDebugPassLevelEvent()
    {
        UpdateNextLevel();
        GameFinished(GameResult.PassedLevel);
    }
}
