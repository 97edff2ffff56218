namespace SdkAdapter;

/// <summary>A full-screen advertisement of CloudX. It says what it will pay when it is loaded, and is tried again only once, after a minute.</summary>
public sealed class CloudXInterstitial : FullScreenAd
{
    const float ReloadDelay = 60;

    public override void Init(AdConfig config)
    {
        base.Init(config);
        TryReloadMax = 1;
    }

    public override void TryAdReload() => ReloadAfter(ReloadDelay);

    protected override void OnDisplayed(AdInfo ad)
    {
        ReportAdShow(Format, adConfig.adUnit, loadRevenue, ad.Network ?? "");
        base.OnDisplayed(ad);
    }

    protected override void OnRevenuePaid(AdInfo ad) => Book(ad, ad.Placement ?? "");

    protected override string ErrorText(AdError? error) => CloudXAdapter.ErrorText(error);
}
