/*
 * Takes a full-screen unit from load to close. LoadAd asks the service and marks the unit as
 * loading; the answers come back through Hear, which gives each signal to its handler. A load ends
 * in OnLoaded or OnLoadFailed, a show in OnHidden or OnDisplayFailed, and both ends of a show
 * first ask TakeShow. A failed show starts the next load here, a closed one does not. Subclasses
 * supply the error text and book the revenue.
 */
using Anvil;

namespace SdkAdapter;

/// <summary>A unit with advertisements that cover the whole game until the player closes them.</summary>
public abstract class FullScreenAd : ServiceAd
{
    /// <summary>How long a loaded advertisement can be shown, in seconds of game time.</summary>
    const float Lifetime = 3000;

    /// <summary>
    /// Game time of the last successful load. LoadAd sets it to 0, which TimeReady takes as not
    /// ready.
    /// </summary>
    double m_ReadyTime;
    protected AdInfo? m_AdInfo { get; private set; }

    static double Now => Stage.Current.Clock.Time;

    public override void Init(AdConfig config)
    {
        base.Init(config);
        AdsMgr.S.Log($"init ad :{Title}");
    }

    public override void LoadAd(int scene)
    {
        if (Destroyed) return;
        // A second request during a load would reset the state and be reported again, so it is
        // dropped.
        if (IsLoading)
        {
            AdsMgr.S.Log($"ad is loading dont load :{Title} ");
            return;
        }
        (m_AdInfo, m_ReadyTime, IsLoading, LastLoadScene) = (null, 0, true, scene);
        AdsMgr.S.Log($"load ad :{Title} isloading {IsLoading}");
        // Called after the reset above, so that the reset cannot wipe out what the answer stores.
        Service.Load(adConfig.adType, adConfig.adUnit);
        NotifyToLoad();
        ReportAdRequest(Format, adConfig.adUnit);
    }

    public override bool IsReady()
    {
        // Both must hold. Loaded at 100, an advertisement passes the time check at 3099 but not at
        // 3100.
        var ready = Service.IsReady(adConfig.adType, adConfig.adUnit) && TimeReady();
        AdsMgr.S.Log($"ad : {Title} ready : {ready} ");
        return ready;
    }

    /// <summary>Whether the loaded advertisement is still young enough.</summary>
    public bool TimeReady() => m_ReadyTime > 0 && Now - m_ReadyTime < Lifetime;

    public override void ShowAd()
    {
        AdsMgr.S.Log($"show ad :{Title}");
        BeginShow();
        Service.Show(adConfig.adType, adConfig.adUnit);
    }

    public override double GetRevenue() => m_AdInfo?.Revenue ?? 0;

    protected sealed override void Hear(AdNotice notice)
    {
        // A notice without an advertisement gets a substitute, so the handlers need no null check.
        var ad = notice.Ad ?? new(0);
        switch (notice.Signal)
        {
            case AdSignal.Loaded: OnLoaded(ad); break;
            case AdSignal.LoadFailed: OnLoadFailed(notice.Error); break;
            case AdSignal.Displayed: OnDisplayed(ad); break;
            case AdSignal.DisplayFailed: OnDisplayFailed(notice.Error); break;
            case AdSignal.RevenuePaid: OnRevenuePaid(ad); break;
            case AdSignal.RewardReceived: OnReceivedReward(); break;
            case AdSignal.Hidden: OnHidden(); break;
            case AdSignal.Clicked: ReportEnd(AdReportEvents.game_ad_click); break;
        }
    }

    protected virtual void OnLoadFailed(AdError? error)
    {
        IsLoading = false;
        var text = ErrorText(error);
        AdsMgr.S.Log($"ad load failed {text} :{Title}", true);
        ReportAdLoadFailed(Format, adConfig.adUnit, text);
        Post(OnAdLoadFailed);
    }

    protected virtual void OnDisplayed(AdInfo ad)
    {
        AdsMgr.S.Log($"ad show {adConfig.platform} {adConfig.adType}");
        OnAdShow();
    }

    protected abstract void OnRevenuePaid(AdInfo ad);
    protected virtual void OnReceivedReward() { }
    protected abstract string ErrorText(AdError? error);

    /// <summary>
    /// Ends a show that got no closing signal: as closed if it was seen, otherwise as failed.
    /// </summary>
    protected override void OnShowForgotten(bool displayed)
    {
        if (displayed) OnHidden();
        else OnDisplayFailed(new(0, "no answer"));
    }

    void OnLoaded(AdInfo ad)
    {
        (loadRevenue, loadedNetwork, m_AdInfo) = (ad.Revenue, ad.Network ?? "", ad);
        (IsLoading, TryReloadCount, m_ReadyTime) = (false, 0, Now);
        AdsMgr.S.Log($"ad load success :{Title} revenue {loadRevenue}");
        ReportAdLoadSuc(Format, adConfig.adUnit, loadRevenue, loadedNetwork);
        Post(OnAdLoadSuccess);
    }

    void OnDisplayFailed(AdError? error)
    {
        if (!TakeShow()) return;
        IsLoading = false;
        ReportShowFailed(FailedFormat, ErrorText(error));
        Post(OnAdFailedToShow);
        // IsLoading has to be false by now, or LoadAd would turn back.
        LoadAd((int)AdLoadScenario.AdConsumed);
    }

    /// <summary>How the report of a failed show names the format.</summary>
    protected virtual string FailedFormat => Format;

    void OnHidden()
    {
        if (!TakeShow()) return;
        IsLoading = false;
        AdsMgr.S.Log($"ad close: {adConfig.platform} {adConfig.adType}");
        Post(OnAdClose);
        ReportEnd(AdReportEvents.game_ad_close);
    }
}
