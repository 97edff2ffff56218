using Anvil;
using WrynFramework;

namespace MainGame.Manager;

// Full-screen advertisements between two screens.
public sealed partial class GameAdMgr
{
    /// <summary>After so many won levels they come.</summary>
    const int LevelsWithoutInter = 10;
    /// <summary>How long the game must have been away for one to greet the player, in seconds.</summary>
    const int m_HotInterCaps = 120;
    /// <summary>How long the player plays before the first one at the start of a level; less from the second start of a day on.</summary>
    const int FirstHomeCap = 300, HomeCap = 90;
    const float HotInterDelay = 0.5f;

    readonly Dictionary<string, object?> interAdData = [], nativeAdData = [];
    DateTime m_LastLevelShowInterTime = DateTime.MinValue;
    InterAdScene m_ShowingInter;
    /// <summary>What follows the one on the screen.</summary>
    Action? m_InterAction;
    int m_InterTimerId = -1;

    public bool IsInterReady() => AdsMgr.S.IsAdReady(AdType.Interstitial, Define.InterScene);
    public bool IsNativeReady() => AdsMgr.S.IsAdReady(AdType.Native, Define.NativeScene);

    /// <summary>A moment for an advertisement before what follows.</summary>
    /// <param name="callback">Is called once: after the advertisement, or now when none comes.</param>
    public void TryShowLevelInter(InterAdScene scene, Action? callback)
    {
        var data = GameData.S;
        if (!data.GetGameState(Define.CanShowInterAd) && AnalyseData.S.passLevelCount > LevelsWithoutInter) data.SetGameState(Define.CanShowInterAd, true);
        ShowThen(scene, callback);
    }

    /// <summary>The same where a level begins.</summary>
    public void TryShowHomeInter(Action? callback)
    {
        var cap = GameData.S.dailySession == 1 ? FirstHomeCap : HomeCap;
        var played = (DateHelper.GetNow() - GameData.S.lastOpenTime).TotalSeconds;
        if (played >= cap) ShowThen(InterAdScene.HomeEnter, callback);
        else
        {
            Log.i($"inter_check:home inter not ready, sec={played}, cap={cap}");
            callback?.Invoke();
        }
    }

    /// <summary>Shows one now, where nothing speaks against it.</summary>
    /// <returns>Whether one was shown.</returns>
    public bool ShowInterstitial(InterAdScene scene)
    {
        if (removeAd || AdsMgr.S.IsOff || !ApplyInterValueFilter()) return false;
        m_ShowingInter = scene;
        Log.Log_AD("before show");
        Prepare(AdReportEvents.game_interstitial_ad_prepare, interAdData, (int)scene);
        var shown = GameVersionMgr.S.IsCloudXTest() ? ShowInterWithCloudXCompare()
            : m_ChangedAd && GameVersionMgr.S.IsTestInterIV2() ? ShowNative(scene)
            : AdsMgr.S.ShowInter(Define.InterScene);
        if (shown is not null) SetInterAdMediation(shown);
        Log.Log_AD($"after show:{shown is not null}");
        if (shown is null) return false;
        m_LastLevelShowInterTime = DateHelper.GetNow();
        pauseByAd = true;
        OnInterShowSuccess_VF();
        return true;
    }

    /// <summary>Whether the player has come far enough, and the last one is long enough ago.</summary>
    public bool CheckLevelCanShow()
    {
        if (!GameData.S.GetGameState(Define.CanShowInterAd)) return false;
        var cap = GameUtility.GetLevelCaps();
        var canShow = (DateHelper.GetNow() - m_LastLevelShowInterTime).TotalSeconds >= cap;
        Log.i($"inter_check normal time={canShow}, caps={cap}");
        return canShow;
    }

    /// <summary>Whether the game was away long enough.</summary>
    public bool CheckCanShowHotInter()
    {
        if (!GameData.S.GetGameState(Define.CanShowInterAd)) return false;
        var away = (DateHelper.GetNow() - m_PauseTime).TotalSeconds;
        Log.i($"inter_check hot second:{away}");
        return away >= m_HotInterCaps;
    }

    /// <summary>The game comes back: shows one after a moment's notice, if it was away long enough.</summary>
    public void TryShowHotInter()
    {
        if (removeAd || GameData.S.hotInterTestGroup == 1 || !CheckCanShowHotInter()) return;
        if (m_InterTimerId != -1) EndHotWait();
        if (!IsInterReady())
        {
            // Which begins to load one.
            ShowInterstitial(InterAdScene.HotStart);
            return;
        }
        UIMgr.S.OpenPanel<WaitingPanel>(_ => m_InterTimerId = Timer.S.Post2Scale(_ =>
        {
            EndHotWait();
            Log.i("inter timer show");
            ShowInterstitial(InterAdScene.HotStart);
        }, HotInterDelay));
    }

    /// <summary>Shows a native one in the place of another.</summary>
    public BaseAd? ShowNative(InterAdScene scene)
    {
        if (removeAd) return null;
        Prepare(AdReportEvents.game_native_ad_prepare, nativeAdData, (int)scene);
        return AdsMgr.S.ShowNative(Define.NativeScene);
    }

    /// <summary>Says in the reports who filled the one that is shown.</summary>
    public void SetInterAdMediation(BaseAd ad) => (interAdData["AdMediation"], interAdData["network"]) = (ad.adConfig.platformName, ad.loadedNetwork);

    void SetLevelInterAdShowInfo()
    {
        if (m_ShowingInter == InterAdScene.PassLevel)
        {
            m_LastLevelShowInterTime = DateHelper.GetNow();
            Log.i($"inter_check level inter show:{AnalyseData.S.passLevelCount}");
        }
        GameVersionMgr.S.OnSessionLevelInterShown();
    }

    void ShowThen(InterAdScene scene, Action? callback)
    {
        if (CheckLevelCanShow())
        {
            m_InterAction = callback;
            if (ShowInterstitial(scene)) return;
            m_InterAction = null;
        }
        callback?.Invoke();
    }

    /// <summary>Lets what waited for the advertisement go on. It may ask for another one itself.</summary>
    void GoOn()
    {
        if (m_InterAction is not { } action) return;
        m_InterAction = null;
        Journal.Guard(action);
    }

    void EndHotWait()
    {
        UIMgr.S.ClosePanel<WaitingPanel>();
        Timer.S.Cancel(m_InterTimerId);
        m_InterTimerId = -1;
    }
}
