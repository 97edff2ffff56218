/*
 * Takes one native unit through the plug-in, from creation to close. Init subscribes to the events
 * and creates the advertisement if the plug-in is ready; LoadAd creates it if it is missing, then
 * loads it. The events serve all units and may come on any thread, so Hear posts them and drops
 * those for other units. Initialized means that the plug-in holds an advertisement for this unit;
 * once it is cleared, the next LoadAd creates a new one.
 */
using PlinthMaxAds;
using WrynFramework;

namespace SdkAdapter;

/// <summary>An advertisement that looks like a part of the game. A plug-in of its own makes it anew for each load, once it has been initialised.</summary>
public sealed class MaxNativeAd : BaseAd
{
    const string m_Format = "Native";
    /// <summary>The plug-in knows no such advertisement (any more).</summary>
    const int m_CodeAdNotCreated = -1003;

    /// <summary>
    /// Keeps a second Init from subscribing twice, which would handle each event twice.
    /// </summary>
    bool m_CallbackRegistered;
    /// <summary>
    /// What the current advertisement has paid; 0 from the start of a load until the plug-in tells
    /// a value.
    /// </summary>
    double m_Revenue;

    bool HasUnit => !string.IsNullOrEmpty(adConfig?.adUnit);

    public override void Init(AdConfig config)
    {
        base.Init(config);
        // Without an id nothing is subscribed or created, and loading and showing turn back as
        // well.
        if (!HasUnit) return;
        AdsMgr.S.Log($"init ad :{Title}");
        // Subscribed before the creation, so that no event of it is missed.
        RegisterBridgeCallbacks();
        TryCreateNativeAd();
    }

    public override void LoadAd(int scene)
    {
        if (Destroyed || !HasUnit) return;
        // Returns before IsLoading is set, so that a later call can try again.
        if (!PlinthMaxNativeAds.IsInitialized())
        {
            AdsMgr.S.Log($"ad not initialized :{Title}");
            return;
        }
        if (IsLoading)
        {
            AdsMgr.S.Log($"ad is loading dont load :{Title}");
            return;
        }
        (LastLoadScene, m_Revenue, IsLoading) = (scene, 0, true);
        AdsMgr.S.Log($"load ad :{Title} isloading {IsLoading}");
        NotifyToLoad();
        ReportAdRequest(m_Format, adConfig.adUnit);
        // The order counts: TryLoadNativeAd does nothing unless the advertisement is created and
        // IsLoading is true.
        TryCreateNativeAd();
        TryLoadNativeAd();
    }

    public override bool IsReady()
    {
        if (!HasUnit) return false;
        // After a close Initialized is false, so the plug-in is not asked about an advertisement
        // it has dropped.
        var ready = Initialized && PlinthMaxNativeAds.IsNativeAdReady(adConfig.adUnit);
        AdsMgr.S.Log($"ad : {Title} ready : {ready}");
        return ready;
    }

    public override void ShowAd()
    {
        if (!HasUnit) return;
        AdsMgr.S.Log($"show ad :{Title}");
        BeginShow();
        PlinthMaxNativeAds.ShowNativeAd(adConfig.adUnit);
    }

    public override void DestroyAd()
    {
        // Unsubscribed first, so that the destruction raises no more events here. Initialized is
        // cleared last because the next line needs it.
        UnRegisterBridgeCallbacks();
        if (HasUnit && Initialized) PlinthMaxNativeAds.DestroyNativeAd(adConfig.adUnit);
        base.DestroyAd();
        (Initialized, m_Revenue) = (false, 0);
    }

    public override double GetRevenue() => m_Revenue;

    protected override void OnShowForgotten(bool displayed)
    {
        // A show without a closing signal counts as closed if it was seen, otherwise as failed
        // with code 0.
        if (displayed) OnHidden();
        else OnDisplayFailed(0, "no answer");
    }

    void TryCreateNativeAd()
    {
        // Can be called repeatedly: it creates only when the plug-in is ready and holds nothing
        // for this unit.
        if (Initialized || !HasUnit || !PlinthMaxNativeAds.IsInitialized()) return;
        PlinthMaxNativeAds.CreateNativeAd(adConfig.adUnit);
        Initialized = true;
    }

    void TryLoadNativeAd()
    {
        if (IsLoading && Initialized && PlinthMaxNativeAds.IsInitialized()) PlinthMaxNativeAds.LoadNativeAd(adConfig.adUnit);
    }

    void RegisterBridgeCallbacks()
    {
        if (m_CallbackRegistered) return;
        m_CallbackRegistered = true;
        PlinthMaxNativeAds.OnAdLoadedEvent += OnBridgeAdLoadedEvent;
        PlinthMaxNativeAds.OnAdLoadFailedEvent += OnBridgeAdLoadFailedEvent;
        PlinthMaxNativeAds.OnAdDisplayedEvent += OnBridgeAdDisplayedEvent;
        PlinthMaxNativeAds.OnAdDisplayFailedEvent += OnBridgeAdDisplayFailedEvent;
        PlinthMaxNativeAds.OnAdClickedEvent += OnBridgeAdClickedEvent;
        PlinthMaxNativeAds.OnAdHiddenEvent += OnBridgeAdHiddenEvent;
        PlinthMaxNativeAds.OnAdRevenuePaidEvent += OnBridgeAdRevenuePaidEvent;
    }

    /// <summary>
    /// Each subscription above needs its counterpart here, for the events outlive the unit and
    /// would keep it in memory.
    /// </summary>
    void UnRegisterBridgeCallbacks()
    {
        if (!m_CallbackRegistered) return;
        m_CallbackRegistered = false;
        PlinthMaxNativeAds.OnAdLoadedEvent -= OnBridgeAdLoadedEvent;
        PlinthMaxNativeAds.OnAdLoadFailedEvent -= OnBridgeAdLoadFailedEvent;
        PlinthMaxNativeAds.OnAdDisplayedEvent -= OnBridgeAdDisplayedEvent;
        PlinthMaxNativeAds.OnAdDisplayFailedEvent -= OnBridgeAdDisplayFailedEvent;
        PlinthMaxNativeAds.OnAdClickedEvent -= OnBridgeAdClickedEvent;
        PlinthMaxNativeAds.OnAdHiddenEvent -= OnBridgeAdHiddenEvent;
        PlinthMaxNativeAds.OnAdRevenuePaidEvent -= OnBridgeAdRevenuePaidEvent;
    }

    void OnBridgeAdLoadedEvent(string unit) => Hear(unit, OnLoaded);
    void OnBridgeAdLoadFailedEvent(string unit, int code, string message) => Hear(unit, () => OnLoadFailed(code, message));
    void OnBridgeAdDisplayedEvent(string unit) => Hear(unit, OnDisplayed);
    void OnBridgeAdDisplayFailedEvent(string unit, int code, string message) => Hear(unit, () => OnDisplayFailed(code, message));
    void OnBridgeAdClickedEvent(string unit) => Hear(unit, () => ReportEnd(AdReportEvents.game_ad_click));
    void OnBridgeAdHiddenEvent(string unit) => Hear(unit, OnHidden);
    /// <summary>
    /// The value comes in millionths: 2500 becomes 0.0025.
    /// </summary>
    void OnBridgeAdRevenuePaidEvent(string unit, string network, int precision, long valueMicros, string currency) =>
        Hear(unit, () => OnRevenuePaid(network, precision, valueMicros / 1e6, currency));

    /// <summary>
    /// Checked when the posted action runs, not when the event comes, so a unit destroyed in
    /// between hears nothing.
    /// </summary>
    void Hear(string unit, Action action) => Post(() =>
    {
        if (!Destroyed && IsSelfAd(unit)) action();
    });

    void OnLoaded()
    {
        (IsLoading, TryReloadCount) = (false, 0);
        AdsMgr.S.Log($"ad load success :{Title}");
        // The event brings only the unit id, hence no revenue and no network.
        ReportAdLoadSuc(m_Format, adConfig.adUnit, 0, "");
        OnAdLoadSuccess();
    }

    void OnLoadFailed(int code, string message)
    {
        // Makes the next LoadAd create the advertisement anew. Other codes keep it, and the next
        // load uses it again.
        if (code == m_CodeAdNotCreated) Initialized = false;
        IsLoading = false;
        var text = $"{code}:{message}";
        Log.e($"ad load failed {text} :{Title}");
        ReportAdLoadFailed(m_Format, adConfig.adUnit, text);
        OnAdLoadFailed();
    }

    void OnDisplayed()
    {
        AdsMgr.S.Log($"ad show {adConfig.platform} {adConfig.adType}");
        OnAdShow();
    }

    void OnDisplayFailed(int code, string message)
    {
        if (!TakeShow()) return;
        IsLoading = false;
        Log.e($"ad show failed {code}:{message} :{Title}");
        ReportShowFailed(m_Format, $"{code}:{message}");
        OnAdFailedToShow();
        // Initialized is still true, so this loads again without creating; IsLoading had to be
        // cleared first.
        LoadAd((int)AdLoadScenario.AdConsumed);
    }

    /// <summary>With its view the plug-in has dropped the advertisement itself.</summary>
    void OnHidden()
    {
        if (!TakeShow()) return;
        // Clearing Initialized as well makes the next LoadAd create a new advertisement.
        IsLoading = Initialized = false;
        AdsMgr.S.Log($"ad close: {adConfig.platform} {adConfig.adType}");
        ReportEnd(AdReportEvents.game_ad_close);
        OnAdClose();
    }

    void OnRevenuePaid(string network, int precision, double revenue, string currency)
    {
        // A negative value changes and reports nothing; 0 passes.
        if (revenue < 0) return;
        m_Revenue = revenue;
        // An empty currency is booked as USD and an empty network as max_unknown, while
        // loadedNetwork and the show report below keep the network empty.
        AdsMgr.S.OnAdRevenue(AdType.Native, revenue, string.IsNullOrEmpty(currency) ? "USD" : currency, AdPlatform.Max,
            $"max_{(string.IsNullOrEmpty(network) ? "unknown" : network)}", $"{precision}", m_Format, "");
        AdsMgr.S.Log($"{adConfig.platform} {adConfig.adType} imp:{revenue}");
        loadedNetwork = network ?? "";
        ReportAdShow(m_Format, adConfig.adUnit, revenue, loadedNetwork);
    }
}
