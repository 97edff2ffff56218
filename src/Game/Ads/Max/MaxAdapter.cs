/*
 * Starts the service for MAX with the configured unit ids and makes the unit for each type of
 * advertisement. Start notes the earlier consent, LogResult the region, and ReportStart compares
 * the consent of then and now, so they have to run in this order.
 */
namespace SdkAdapter;

/// <summary>MAX, which has advertisements of all kinds. It asks the player for consent while it starts, where the law wants that.</summary>
public sealed class MaxAdapter : BaseAdPlatformAdapter
{
    bool m_IsGdprRegion;
    /// <summary>What the player had decided before the start; null: nothing yet.</summary>
    bool? _consentBefore;

    protected override string Tag => "max";

    /// <summary>
    /// Read from the service at each use, so the answer can change between Start and ReportStart.
    /// </summary>
    bool? Consent => Service.IsUserConsentSet() ? Service.HasUserConsent() : null;

    protected override void Start()
    {
        // Has to come before Initialize, during which the player may be asked.
        _consentBefore = Consent;
        var units = PlatformConfig.adConfigs?.Select(config => config.adUnit).ToArray();
        if (units is not null) AdsMgr.S.Log($"max init adUnitIds: {string.Join(',', units)}");
        Service.Initialize(null, units);
    }

    protected override void LogResult(AdServiceStart result)
    {
        if (!result.Success)
        {
            AdsMgr.S.Log($"max init attempt {initRetryHelper?.CurrentAttempt} failed");
            return;
        }
        // A failed attempt returns above and leaves the earlier value.
        m_IsGdprRegion = result.Geography == ConsentGeography.Gdpr;
        AdsMgr.S.Log("[max] max init success");
        AdsMgr.S.Log($"[max] country code: {result.Country}");
        AdsMgr.S.Log($"[max] consent flow user geography: {result.Geography}");
    }

    protected override void ReportStart()
    {
        // The player was asked: who counts advertisements may start.
        EventReportMgr.S.CreateAdjustEventReportAdapterAfterUMPEnd(EventReportMgr.ConfigFile);
        var consent = Consent;
        // A player under GDPR who had decided nothing and now agrees gives five times 1. One who
        // had agreed before gives 0 for both cmp values.
        EventReportMgr.S.ReportEvent(AdReportEvents.sdk_initial, new()
        {
            ["isGdprRegion"] = Number(m_IsGdprRegion),
            ["isUserConsentSet"] = Number(consent is not null),
            ["hasUserConsent"] = Number(consent == true),
            ["cmpShouldShow"] = Number(m_IsGdprRegion && _consentBefore is null),
            ["cmpLikelyShown"] = Number(m_IsGdprRegion && consent != _consentBefore),
        }, EventPlatform.Firebase);

        static int Number(bool value) => value ? 1 : 0;
    }

    protected override BaseAd? CreateAd(AdType type) => type switch
    {
        AdType.Banner => new MaxBanner(),
        AdType.Interstitial => new MaxInterstitial(),
        AdType.Reward => new MaxReward(),
        AdType.Native => new MaxNativeAd(),
        _ => null,
    };
}
