using System.Collections;
using Anvil;
using PlinthMaxAds;
using WrynFramework;

namespace MainGame.Manager;

/// <summary>
/// Decides when an advertisement may come and what it is worth. Screens ask only here; the ad layer below loads and shows them.
/// </summary>
public sealed partial class GameAdMgr : TSingleton<GameAdMgr>
{
    /// <summary>Nothing but what a player asks for is shown.</summary>
    public bool removeAd;
    /// <summary>The game comes back from one of its own advertisements, not from somewhere else.</summary>
    bool pauseByAd;
    DateTime m_PauseTime = DateHelper.GetNow();

    public IEnumerator Init()
    {
        OutsideServices.S.Max.SetUserId(NativeHelper.GetDeviceId());
        AdsMgr.S.onAdConfigsLoaded += ZerkPoolConfigPatcher.Apply;
        ZerkPoolDebugSource.Register();
        yield return AdsMgr.S.Init("Config/ad_configs", onlyPullRewardedAfterInit: false);
        InitCloudXForTest().Forget();
        PlinthBehaviour.S.AddAppPauseListener(OnAppPause);
        AdsMgr.S.onAdClose += OnAdClose;
        AdsMgr.S.onAdRevenue += OnAdRevenue;
        AdsMgr.S.onAdLoaded += OnAdLoaded;
        AdsMgr.S.onAdapterInitSuc += OnAdapterInitSuc;
        AdsMgr.S.onAdFailedToShow += OnAdFailedToShow;
        InitRewardInter();
        InitValueFilter();
    }

    void OnAdLoaded(AdType adType)
    {
        if (adType == AdType.Banner && bannerShowing) DoShowBanner();
    }

    void OnAdapterInitSuc()
    {
        if (bannerShowing) DoShowBanner();
        if (GameVersionMgr.S.IsTestInterIV2()) PlinthMaxNativeAds.Initialize();
        TryChangeAd();
    }

    void OnAdClose(AdType adType)
    {
        if (adType is AdType.Interstitial or AdType.Native)
        {
            GoOn();
            SetLevelInterAdShowInfo();
            TryChangeAd();
        }
        ZerkPoolEcpmRuntime.OnAdClose(adType);
    }

    void OnAdFailedToShow(AdType adType)
    {
        // Nothing covered the game: its next pause is the player's.
        pauseByAd = false;
        if (adType is AdType.Interstitial or AdType.Native) GoOn();
    }

    void OnAdRevenue(AdType adType, double revenue)
    {
        ZerkPoolEcpmRuntime.OnAdRevenue(adType, revenue);
        GameReportHelper.S.CheckReportRevenue();
        GameReportHelper.S.CheckReportFirstDayRevenue();
        if (revenue > 0.1) FacebookEventAdapter.LogPurchase(revenue);
        foreach (var (threshold, name) in new[] { (0.05, GameReportEvents.purchase_value_005), (0.02, GameReportEvents.purchase_value_002), (0.01, GameReportEvents.purchase_value_001) })
            if (revenue > threshold) EventReportMgr.S.ReportEventByConfig(name, new Dictionary<string, object?> { ["value"] = revenue, ["currency"] = "USD" });

        var data = AnalyseData.S;
        switch (adType)
        {
            case AdType.Native:
                data.AddNativeCount();
                ReportShow(AdReportEvents.game_native_ad_show, nativeAdData, AdType.Native);
                // It came in place of one between screens.
                CountShow(AdReportEvents.game_interstitial_ad_show, interAdData, AdType.Interstitial);
                break;
            case AdType.Reward:
                data.AddRewardCount();
                CountShow(AdReportEvents.game_reward_ad_show, rewardAdData, AdType.Reward);
                break;
            case AdType.Interstitial:
                data.AddInterCount();
                CountShow(AdReportEvents.game_interstitial_ad_show, interAdData, AdType.Interstitial);
                break;
        }
    }

    void OnAppPause(bool paused)
    {
        Log.Log_Game($"game pause : {paused}");
        if (paused)
        {
            m_PauseTime = DateHelper.GetNow();
            return;
        }
        if (!pauseByAd)
        {
            Log.Log_Game("show back inter ad");
            TryShowHotInter();
        }
        pauseByAd = false;
    }

    /// <summary>Adds what is known of the player's pool to a report.</summary>
    public void EnrichWithZerkPool(Dictionary<string, object?>? args, AdType adType)
    {
        if (args is null) return;
        foreach (var (key, value) in ZerkPoolDebugSource.BuildAdContext(adType)) args[key] = value;
    }

    void CountShow(string name, Dictionary<string, object?> args, AdType adType)
    {
        GameReportHelper.S.ReportAdCount();
        ReportShow(name, args, adType);
    }

    void ReportShow(string name, Dictionary<string, object?> args, AdType adType)
    {
        EnrichWithZerkPool(args, adType);
        Report(name, args);
    }

    /// <summary>Begins the report of a request; what the advertisement brings is added later.</summary>
    static void Prepare(string name, Dictionary<string, object?> args, int scene)
    {
        args.Clear();
        args["language"] = $"{I18NMgr.S.language}";
        args["scene"] = scene;
        args["level"] = LevelMgr.S.Level;
        Report(name, args);
    }

    /// <summary>Reports keep what they are given, and these arguments are still added to.</summary>
    static void Report(string name, Dictionary<string, object?> args) => EventReportMgr.S.ReportEvent(name, new(args), EventPlatform.Firebase);
}
