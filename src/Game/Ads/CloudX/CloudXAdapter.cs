/*
 * Connects the ad layer with the CloudX service: it starts the service with the configured app id,
 * logs the result and makes interstitials; CreateAd answers null for other types.
 */
namespace SdkAdapter;

/// <summary>CloudX, used for full-screen advertisements between screens only.</summary>
public sealed class CloudXAdapter : BaseAdPlatformAdapter
{
    protected override string Tag => "cloudx";

    /// <summary>
    /// Shared with CloudXInterstitial, so both word errors alike. Without an error the code fields
    /// stay empty and the message reads "null".
    /// </summary>
    internal static string ErrorText(AdError? error) =>
        $"CloudXError(code={error?.CodeName}[{error?.Code}], message={error?.Message ?? "null"})";

    protected override void Start() => Service.Initialize(PlatformConfig.appId, null);

    protected override void LogResult(AdServiceStart result) =>
        AdsMgr.S.Log(result.Success ? "[cloudx] sdk init success" : $"[cloudx] sdk init failed: {ErrorText(result.Error)}");

    protected override void ReportStart() => EventReportMgr.S.ReportEvent(AdReportEvents.sdk_initial, EventPlatform.Firebase);

    protected override BaseAd? CreateAd(AdType type) => type == AdType.Interstitial ? new CloudXInterstitial() : null;
}
