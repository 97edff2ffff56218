/*
 * Creates a banner that stays hidden until ShowAd, and turns what the service says about it into
 * reports. Init creates it, ShowAd and HideAd only switch its visibility, and Hear deals with
 * loads, revenue, clicks and collapses. Unlike the full-screen units it does not guard against a
 * load that is still running.
 */
using WrynFramework;

namespace SdkAdapter;

/// <summary>A strip at the edge of the screen. Once made it loads by itself, whether it is shown or not.</summary>
public sealed class MaxBanner : ServiceAd
{
    public override void Init(AdConfig config)
    {
        // Comes first, because it sets the service and the configuration that CreatBanner uses.
        base.Init(config);
        AdsMgr.S.Log($"init ad config: {Title}");
        CreatBanner(config.topBanner);
    }

    /// <param name="top">At the upper edge of the screen.</param>
    public void CreatBanner(bool top)
    {
        Service.CreateBanner(adConfig.adUnit, top);
        Service.SetBannerExtraParameter(adConfig.adUnit, "adaptive_banner", "true");
        Service.SetBannerBackgroundColor(adConfig.adUnit, default);
        // Hidden at once, so that creating the banner does not put it on the screen.
        HideAd();
        Log.i($"max banner {adConfig.adUnit} creat");
    }

    public void CreatBannerWithAps(bool top) => CreatBanner(top);

    public override void LoadAd(int scene)
    {
        if (Destroyed) return;
        AdsMgr.S.Log($"load ad: {Title}");
        LastLoadScene = scene;
        Service.Load(AdType.Banner, adConfig.adUnit);
        ReportAdRequest(Format, adConfig.adUnit);
    }

    /// <summary>It can be shown before its first advertisement has come.</summary>
    public override bool IsReady() => true;

    public override void ShowAd()
    {
        AdsMgr.S.Log($"show ad: {Title}");
        Service.Show(AdType.Banner, adConfig.adUnit);
    }

    public override void HideAd()
    {
        Service.HideBanner(adConfig.adUnit);
        AdsMgr.S.Log($"hide ad :adType={nameof(MaxBanner)},adUnit={adConfig.adUnit}");
    }

    /// <summary>
    /// Shared with MaxFullScreenAd. An error without a message gives an empty text.
    /// </summary>
    internal static string ErrorText(AdError? error) => error is null ? "null ErrorInfo" : error.Message ?? "";

    protected override void Hear(AdNotice notice)
    {
        switch (notice.Signal)
        {
            case AdSignal.Loaded: OnLoaded(notice.Ad ?? new(0)); break;
            case AdSignal.LoadFailed: OnLoadFailed(notice.Error); break;
            // Without an advertisement in the notice nothing is booked. A negative revenue is
            // refused by Book and then not reported as a show either; 0 counts.
            case AdSignal.RevenuePaid when notice.Ad is { } ad:
                if (Book(ad, ad.Precision)) ReportAdShow(Format, adConfig.adUnit, ad.Revenue, ad.Network ?? "");
                break;
            case AdSignal.Expanded: AdsMgr.S.Log("max banner expand"); break;
            case AdSignal.Collapsed:
                AdsMgr.S.Log("max banner collapse");
                ReportEnd(AdReportEvents.game_ad_close);
                break;
            case AdSignal.Clicked: ReportEnd(AdReportEvents.game_ad_click); break;
        }
    }

    void OnLoaded(AdInfo ad)
    {
        (loadRevenue, loadedNetwork) = (ad.Revenue, ad.Network ?? "");
        AdsMgr.S.Log($"{Title} load success! revenue {loadRevenue}");
        ReportAdLoadSuc(Format, adConfig.adUnit, loadRevenue, loadedNetwork);
        // Called directly, since ServiceAd has already posted the notice before Hear runs.
        OnAdLoadSuccess();
    }

    void OnLoadFailed(AdError? error)
    {
        // A missing error is stored with code 0.
        SetLoadError(error?.Code ?? 0, ErrorText(error));
        AdsMgr.S.Log($"ad load failed {lastErrorMessage} :{Title}", true);
        OnAdLoadFailed();
    }
}
