using Anvil;
using Vesko.MMKV;
using WrynFramework;

namespace MainGame.Manager;

/// <summary>
/// The level being played: which file it comes from, how it is coloured, what happened in it, and what comes next. All of
/// it is kept at once, so that a killed game goes on with the same level.
/// </summary>
[TAnvilSingletonName("Manager/Level")]
public sealed partial class LevelMgr : TAnvilSingleton<LevelMgr>
{
    /// <summary>From here on advertisements are loaded, so that the first one is there in time.</summary>
    const int FirstInterLoadLevel = 10;

    /// <summary>How many lessons come before level 1. They are played as level 1, too.</summary>
    public static int MaxGuideLevel => GameVersionMgr.S.IsNewGuideTestGroup() ? 4 : 2;

    /// <summary>The level on the screen. The saved one may be ahead of it while the won level says goodbye.</summary>
    public int Level { get; private set; }

    /// <summary>The lesson on the screen, 0 for none.</summary>
    public int GuideLevel { get; private set; }

    /// <summary>The lesson's name in the reports.</summary>
    public string GuideName => GuideLevel switch { 1 => "First", 2 => "Second", 3 => "Third", _ => "Fourth" };

    /// <summary>The level to be played next; null only when no level file can be read at all.</summary>
    public LevelInfo? LevelInfo { get; private set; }

    public override void OnSingletonInit()
    {
        ReadLevel();
        PlinthBehaviour.S.AddAppPauseListener(OnAppPause);
    }

    public void Init()
    {
        RefreshDailyReduceOnLogin();
        LoadLevelData();
        // Not before: a lesson that can't be read is skipped.
        ReadLevel();
    }

    /// <summary>Loads the saved level: the record it was begun with, else its lesson, else what its table says, else a numbered file.</summary>
    public void LoadLevelData()
    {
        (_activeSeedEntry, _activeRuntimeSeed) = (null, null);
        var level = SaveData.GameLevel;
        if (LoadLastLevel(level)) RestoreActiveSeedState(level);
        else if (!LoadGuideLevel(level) && !TryLoadConfiguredLevel(level)) LoadLevelInfo(level, GetRealLevel(level));
        UpdateLastLevel();
    }

    /// <summary>Puts the saved level on the screen.</summary>
    public int UpdateGameLevel()
    {
        ReadLevel();
        UserMgr.S.EnsurePropUnlocks(Level);
        return Level;
    }

    public bool IsGuideLevel() => IsGuideLevelInternal(Level, GuideLevel);

    /// <summary>A win leads on to the next lesson, or to the level that the lessons prepare for.</summary>
    public bool CheckNextGuideLevel() => IsGuideLevel();

    public static bool IsGuideLevelInternal(int level, int guideLevel) => level == 1 && guideLevel >= 1 && guideLevel <= MaxGuideLevel;

    /// <summary>A lesson about the boosters, after the first two.</summary>
    public bool IsExtendedGuideLevel() => IsGuideLevel() && GuideLevel > 2;

    /// <summary>The level was won: saves and loads the one that follows. The screen turns to it with <see cref="UpdateGameLevel"/>.</summary>
    public void UpdateAndLoadNextLevel()
    {
        CompleteConfiguredLevel();
        var passed = IsGuideLevel() ? 0 : Level;
        if (Level != 1 || GuideLevel == 0) SaveData.GameLevel = Level + 1;
        else SaveData.GuideLevel = GuideLevel < MaxGuideLevel ? GuideLevel + 1 : 0;

        var data = GameData.S;
        if (SaveData.GameLevel >= FirstInterLoadLevel && !data.GetGameState(Define.CanLoadInterAd))
        {
            data.SetGameState(Define.CanLoadInterAd, true);
            AdsMgr.S.LoadInter(1);
        }

        // Listeners draw the groups that decide which table the next level comes from.
        EnumEventSystem.S.Send(EventID.LevelPass, passed);
        EnumEventSystem.S.Send(EventID.LevelEnter, IsGuideLevelInternal(SaveData.GameLevel, SaveData.GuideLevel) ? 0 : SaveData.GameLevel);
        LoadLevelData();
        TakeOverLog().Forget();
    }

    /// <summary>In the next frame: this one has much to keep, and would have to wait.</summary>
    static async Task TakeOverLog()
    {
        await Wait.NextFrame();
        await MMKV.TakeOverLog();
    }

    void ReadLevel() => (Level, GuideLevel) = (SaveData.GameLevel, SaveData.GuideLevel);

    void OnAppPause(bool paused)
    {
        if (!paused) return;
        // The time played since the last change.
        if (_cache is not null) SaveLevelCache();
        MMKV.TakeOverLog().Forget();
    }

    bool LoadLastLevel(int level)
    {
        if (CPlayerPrefs.GetRecord<LevelInfo>(Constants.KEY_USER_LAST_LEVEL) is not { } info || info.level != level || !IsPlayable(info)) return false;
        if (info.guideLevel != (level == 1 ? SaveData.GuideLevel : 0)) return false;
        LevelInfo = info;
        return true;
    }

    void UpdateLastLevel() => CPlayerPrefs.SetRecord(Constants.KEY_USER_LAST_LEVEL, LevelInfo);
}
