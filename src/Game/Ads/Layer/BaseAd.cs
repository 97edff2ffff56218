using Anvil;
using WrynFramework;

namespace SdkAdapter;

/// <summary>
/// An ad unit: one place at a service that is filled again and again. What all kinds share is here: loading with its retries,
/// showing to an end, and who is told. The main thread only.
/// </summary>
public abstract class BaseAd
{
    /// <summary>
    /// Game time stands still while a full-screen advertisement is open. When it has gone on for so long, the service has
    /// forgotten to say how the advertisement ended.
    /// </summary>
    const float LongestSilence = 5;

    Action<BaseAd>? m_OnAdToLoad, m_OnAdLoadSuccess, m_OnAdLoadFailed, m_OnAdShow;
    Action<BaseAd, bool>? m_OnAdClose, m_LifeCloseAction;
    int m_ReloadTimerId = -1;
    int m_ShowTimerId = -1;
    bool _displayed;
    double m_LoadStartTime;

    /// <summary>Above 0 it neither tries a failed load again nor loads the next advertisement by itself.</summary>
    public int layer;
    /// <summary>For the debug overlay; no unit knows it.</summary>
    public DateTime requestTime = DateTime.MinValue;

    public AdConfig adConfig { get; private set; } = null!;
    public int TryReloadMax { get; protected set; } = 3;
    /// <summary>Retries since the last load that succeeded or was given up.</summary>
    public int TryReloadCount { get; protected set; }
    public bool Initialized { get; protected set; }
    public bool IsLoading { get; protected set; }
    /// <summary>Why it loaded last: an <see cref="AdLoadScenario"/> or a caller's own number.</summary>
    public int LastLoadScene { get; protected set; }
    /// <summary>What the loaded advertisement is expected to pay.</summary>
    public double loadRevenue { get; protected set; }
    public string loadedNetwork { get; protected set; } = "";
    public int lastErrorCode { get; private set; }
    public string lastErrorMessage { get; private set; } = "";
    /// <summary>Another unit has taken its place: it does nothing more.</summary>
    protected bool Destroyed { get; private set; }

    public virtual void Init(AdConfig config) => (adConfig, Destroyed) = (config, false);
    public abstract void LoadAd(int scene);
    public abstract bool IsReady();
    public abstract void ShowAd();
    public virtual void HideAd() { }

    public virtual void DestroyAd()
    {
        Destroyed = true;
        CancelReload();
        TakeShow();
        if (!IsLoading) return;
        IsLoading = false;
        // Whoever counts loads must not wait for this one.
        m_OnAdLoadFailed?.Invoke(this);
    }

    public virtual double GetRevenue() => 0;

    // Each listener stays until it is removed, but for the one of RegisterAdClose, which hears of one close only.
    public void RegisterAdToLoad(Action<BaseAd> listener) => m_OnAdToLoad += listener;
    public void UnRegisterAdToLoad(Action<BaseAd> listener) => m_OnAdToLoad -= listener;
    public void RegisterAdLoadSuccess(Action<BaseAd> listener) => m_OnAdLoadSuccess += listener;
    public void UnRegisterAdLoadSuccess(Action<BaseAd> listener) => m_OnAdLoadSuccess -= listener;
    public void RegisterAdLoadFailed(Action<BaseAd> listener) => m_OnAdLoadFailed += listener;
    public void UnRegisterAdLoadFailed(Action<BaseAd> listener) => m_OnAdLoadFailed -= listener;
    public void RegisterAdShow(Action<BaseAd> listener) => m_OnAdShow += listener;
    public void UnRegisterAdShow(Action<BaseAd> listener) => m_OnAdShow -= listener;
    public void RegisterAdClose(Action<BaseAd, bool> listener) => m_OnAdClose += listener;
    public void UnRegisterAdClose(Action<BaseAd, bool> listener) => m_OnAdClose -= listener;
    public void RegisterAdLifeClose(Action<BaseAd, bool> listener) => m_LifeCloseAction += listener;
    public void UnRegisterAdLifeClose(Action<BaseAd, bool> listener) => m_LifeCloseAction -= listener;

    public void SetLoadError(int code, string? message) => (lastErrorCode, lastErrorMessage) = (code, message ?? "");
    public void ClearLoadError() => SetLoadError(0, "");

    public void ResetTryReloadCount()
    {
        AdsMgr.S.Log($"reset {adConfig.adType} ad reload count:{TryReloadCount}");
        TryReloadCount = 0;
    }

    /// <summary>Whether the last load is tried again when it fails. Those that a player waits for are not.</summary>
    public bool NeedRetry() => layer <= 0
        && (AdLoadScenario)LastLoadScene is AdLoadScenario.Initialization or AdLoadScenario.AdConsumed or AdLoadScenario.TimerCheck;

    public bool IsSelfAd(string unit) => unit == adConfig.adUnit;
    public string GetMediationName() => $"{adConfig.platform}";

    /// <summary>Forgets the load under way and all retries, so that another can begin.</summary>
    public virtual void ForceResetLoadState()
    {
        IsLoading = false;
        TryReloadCount = 0;
        CancelReload();
    }

    public virtual void OnAdLoadSuccess()
    {
        IsLoading = false;
        ClearLoadError();
        ResetTryReloadCount();
        m_OnAdLoadSuccess?.Invoke(this);
        AdsMgr.S.NotifyAdLoaded(adConfig.adType);
    }

    public virtual void OnAdLoadFailed()
    {
        IsLoading = false;
        AdsMgr.S.onAdLoadFailed?.Invoke(adConfig.adType);
        m_OnAdLoadFailed?.Invoke(this);
        if (adConfig.adType == AdType.Banner || Destroyed || !NeedRetry()) return;
        if (TryReloadCount < TryReloadMax) TryAdReload();
        else ResetTryReloadCount();
    }

    public virtual void OnAdShow()
    {
        _displayed = true;
        m_OnAdShow?.Invoke(this);
        AdsMgr.S.onAdShow?.Invoke(adConfig.adType);
    }

    public virtual void OnAdFailedToShow() => AdsMgr.S.onAdFailedToShow?.Invoke(adConfig.adType);

    /// <summary>The player has earned something, or not.</summary>
    public virtual void OnAdReward(bool reward) { }

    public virtual void OnAdClick() => AdsMgr.S.onAdClick?.Invoke(adConfig.adType);

    public virtual void OnAdClose()
    {
        var once = m_OnAdClose;
        m_OnAdClose = null;
        once?.Invoke(this, false);
        m_LifeCloseAction?.Invoke(this, false);
        AdsMgr.S.onAdClose?.Invoke(adConfig.adType);
        if (layer <= 0) LoadAd((int)AdLoadScenario.AdConsumed);
    }

    /// <summary>Loads again in a while, each time a longer one.</summary>
    public virtual void TryAdReload() => ReloadAfter(MathF.Pow(2, TryReloadCount + 1));

    void CancelReload()
    {
        if (m_ReloadTimerId != -1) Timer.S.Cancel(m_ReloadTimerId);
        m_ReloadTimerId = -1;
    }

    protected void ReloadAfter(float seconds)
    {
        if (m_ReloadTimerId != -1) return;
        m_ReloadTimerId = Timer.S.Post2Really(_ =>
        {
            AdsMgr.S.Log($"try reload ad {adConfig.platform} {adConfig.adType} reload count {TryReloadCount}");
            m_ReloadTimerId = -1;
            TryReloadCount++;
            LoadAd(LastLoadScene);
        }, seconds);
    }

    /// <summary>Does the rest a frame later, on the main thread: what was said in the same moment is heard first.</summary>
    protected static void Post(Action action) => ThreadMgr.S.RunOnPlinthThread(action);

    protected void NotifyToLoad() => m_OnAdToLoad?.Invoke(this);

    /// <summary>From here on the advertisement counts as open, until <see cref="TakeShow"/>.</summary>
    protected void BeginShow()
    {
        TakeShow();
        _displayed = false;
        m_ShowTimerId = Timer.S.Post2Scale(_ => OnShowForgotten(_displayed), LongestSilence);
    }

    /// <summary>The advertisement has ended. False when it had ended before: then nobody is to be told again.</summary>
    protected bool TakeShow()
    {
        if (m_ShowTimerId == -1) return false;
        Timer.S.Cancel(m_ShowTimerId);
        m_ShowTimerId = -1;
        return true;
    }

    /// <summary>The service never said how the advertisement ended.</summary>
    protected virtual void OnShowForgotten(bool displayed) { }

    // What is reported of each unit. The format is named as the unit's kind is.
    public void ReportAdRequest(string format, string id)
    {
        m_LoadStartTime = Stage.Current.Clock.RealTime;
        Report(AdReportEvents.ad_request, format, id, ("AdMediation", GetMediationName()));
    }

    public void ReportAdLoadFailed(string format, string id, string msg) => Report(AdReportEvents.ad_load_failed, format, id,
        ("msg", msg), ("net", $"{DeviceUtilities.GetNetworkReachability()}"), ("AdMediation", GetMediationName()));

    public void ReportAdLoadSuc(string format, string id, double revenue, string network) => Report(AdReportEvents.ad_loaded, format, id,
        ("revenue", revenue), ("AdMediation", GetMediationName()), ("network", network),
        ("loadtime", (int)((Stage.Current.Clock.RealTime - m_LoadStartTime) * 1000)));

    public void ReportAdShow(string format, string id, double value, string network) => Report(AdReportEvents.ad_show, format, id,
        ("value", value), ("AdMediation", GetMediationName()), ("network", network));

    protected void ReportShowFailed(string format, string message) => EventReportMgr.S.ReportEvent(AdReportEvents.ad_show_failed,
        new() { ["platform"] = GetMediationName().ToLowerInvariant(), ["type"] = format, ["msg"] = message }, EventPlatform.Firebase);

    /// <summary>The player clicked on the advertisement, or closed it.</summary>
    protected void ReportEnd(string name) => EventReportMgr.S.ReportEvent(name,
        new() { ["format"] = $"{adConfig.adType}", ["mediation"] = GetMediationName() }, EventPlatform.Firebase);

    void Report(string name, string format, string id, params ReadOnlySpan<(string Name, object Value)> values)
    {
        var args = new Dictionary<string, object?> { ["format"] = format, ["id"] = id, ["scene"] = LastLoadScene };
        foreach (var (key, value) in values) args[key] = value;
        EventReportMgr.S.ReportEvent(name, args, EventPlatform.Firebase);
    }

    /// <summary>For log lines: whose unit it is, of which kind, and its id.</summary>
    protected string Title => $"{adConfig.platform} {adConfig.adType} {adConfig.adUnit}";
}
