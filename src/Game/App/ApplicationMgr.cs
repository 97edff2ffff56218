using System.Collections;
using Anvil;
using Vesko.MMKV;
using WrynFramework;
using LogoPanel = MainGame.LogoPanel;

namespace GameScripts.App;

/// <summary>Starts everything in the order in which it needs each other, and leads from the splash to the first screen.</summary>
[TAnvilSingletonName("Application")]
public sealed class ApplicationMgr : AbstractApplicationMgr<ApplicationMgr>
{
    /// <summary>How long the start waits for a splash that doesn't come.</summary>
    const float SplashTimeOut = 5;

    public static readonly AllLanguage[] SupportedLanguages =
    [
        AllLanguage.English, AllLanguage.Portuguese, AllLanguage.Spanish, AllLanguage.German, AllLanguage.French, AllLanguage.Russian,
        AllLanguage.Japanese, AllLanguage.Korean, AllLanguage.Italian, AllLanguage.Turkish, AllLanguage.Thai, AllLanguage.Indonesian,
        AllLanguage.Vietnamese, AllLanguage.Arabic, AllLanguage.Polish, AllLanguage.Malaysia, AllLanguage.Ukrainian, AllLanguage.Romanian,
        AllLanguage.Bulgarian,
    ];

    LogoPanel? _logPanel;

    // The failure of a task that nobody waits for would go unseen.
    static ApplicationMgr() => TaskScheduler.UnobservedTaskException += (_, e) => Journal.Exception(e.Exception);

    /// <summary>As it was at the start, or when the game last came back from a pause.</summary>
    public NetworkReachability networkReachability { get; private set; }

    /// <summary>A new player goes straight into the first level.</summary>
    static bool StartsWithLevel => LevelMgr.S.Level == 1;

    public void Init()
    {
        Stage.Current.PauseChanged += OnPause;
        Stage.Current.Preparing = true;
        Run(StartApp());
    }

    protected override void ShowLogoPanel() => UIMgr.S.OpenPanel<LogoPanel>(panel => _logPanel = panel);

    protected override IEnumerator InitAppEnvironment()
    {
        networkReachability = DeviceUtilities.GetNetworkReachability();
        // Made here, on the main thread: its first users may call from others.
        _ = ThreadMgr.S;
        if (AppConfig.S.debugToolMode == DebugTool_MODE.Open)
            foreach (var tool in (ReadOnlySpan<string>)["UniversalTest", "DebugGame"]) Stage.Current.Assets.Template(tool).Clone(Stage.Current.Root);
        yield return null;
    }

    protected override IEnumerator InitFramework()
    {
        Guard(() => AppConfig.S.InitAppConfig());
        Guard(() => ResMgr.S.Init());
        Guard(ShowLogoPanel);
        Guard(() => I18NMgr.S.Init(AllLanguage.Unknown, SupportedLanguages));
        Guard(MMKV.Init);
        if (MMKV.Failure is { } reason)
            Stage.Current.Host.GiveUp($"Your progress in {PlayerFolder.Path} can't be opened, and playing on would not be saved. Is the disk full?\n\n{reason}");
        Stage.Current.Assets.Template("SavingNotice").Clone(Stage.Current.Root);
        yield return Guard(() => LocationMgr.S.Init());
        yield return null;
        Guard(() => LevelMgr.S.Init());
        yield return null;
        yield return Guard(() => ConfigMgr.S.Init());
        yield return null;
        yield return Guard(InitMahjongPool);
        Guard(() => SceneMgr.S.Init());
        yield return null;
    }

    protected override IEnumerator InitThirdSDK()
    {
        Guard(() => AudioHelper.S.ReadBGM(ofGame: StartsWithLevel));
        var timeOut = Stage.Current.Clock.RealTime + SplashTimeOut;
        yield return new Func<bool>(() => _logPanel is not null || Stage.Current.Clock.RealTime > timeOut);
        yield return null;
        yield return 0.1f;
        Guard(() => FirebaseMgr.S.Init());
        yield return null;
        Guard(() => FirebaseRCMgr.S.Init(TimeSpan.Zero));
        yield return 0.1f;
        yield return null;
        Guard(() => NotificationMgr.S.Init());
        yield return null;
        yield return Guard(() => EventReportMgr.S.Init(EventReportMgr.ConfigFile));
        Guard(() => AppVersionMgr.S.Init());
        yield return null;
        yield return Guard(() => GameAdMgr.S.Init());
    }

    protected override IEnumerator StartGame()
    {
        yield return 0.1f;
        Guard(EventHelper.LogAppOpen);
        yield return 0.2f;
        // All services listen by now, and no other level can be won yet.
        Guard(GamePanel.ReportOwedFinish);
        TransitionFromLogo().Forget();
    }

    /// <summary>Fills the pools of tiles; their templates stay loaded.</summary>
    static IEnumerator InitMahjongPool()
    {
        foreach (var (pool, template) in new[] { (MahjongItem.Pool, "MahjongItem"), (MahjongItem.PoolLowerLeft, "MahjongItem LowerLeft") })
            yield return SceneNodePoolMgr.S.AddPoolAsync(pool, ResLoader.Allocate(template).LoadSync(template) as Node, 300, 10, 3);
    }

    async Task TransitionFromLogo()
    {
        try
        {
            if (StartsWithLevel) UIMgr.S.OpenPanel<GamePanel>();
            else PanelHelper.ShowHomePanel(false);
            await Wait.Seconds(0.5);
            // Also when it is still loading: it must not come after the game.
            UIMgr.S.ClosePanel<LogoPanel>();
        }
        finally
        {
            // Whatever failed: the steps would go on without a pause.
            Stage.Current.Preparing = false;
        }
    }

    void OnPause(bool paused)
    {
        if (paused) return;
        AudioHelper.S.PlayBGM();
        networkReachability = DeviceUtilities.GetNetworkReachability();
    }
}
