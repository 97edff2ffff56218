/*
 * Gives the full-screen units of MAX their error texts and books their revenue.
 */
namespace SdkAdapter;

/// <summary>What the two full-screen kinds of MAX share.</summary>
public abstract class MaxFullScreenAd : FullScreenAd
{
    protected override string ErrorText(AdError? error) => MaxBanner.ErrorText(error);

    protected override void OnLoadFailed(AdError? error)
    {
        // Stored before the base class reports the failure and tells others of it.
        SetLoadError(error?.Code ?? 0, ErrorText(error));
        base.OnLoadFailed(error);
    }

    protected override void OnRevenuePaid(AdInfo ad)
    {
        if (Book(ad, ad.Precision)) ReportAdShow(Format, adConfig.adUnit, ad.Revenue, ad.Network ?? "");
    }
}
