using WrynFramework;

namespace SdkAdapter;

/// <summary>A unit whose advertisements come from an <see cref="IAdService"/>. It hears on the main thread what the service says about them.</summary>
public abstract class ServiceAd : BaseAd
{
    IAdService? _service;

    protected IAdService Service => _service!;
    protected string Format => $"{adConfig.adType}";

    public override void Init(AdConfig config)
    {
        base.Init(config);
        if (_service is not null) _service.Noticed -= OnNoticed;
        _service = OutsideServices.S.Ads(config.platform);
        _service.Noticed += OnNoticed;
    }

    public override void DestroyAd()
    {
        base.DestroyAd();
        if (_service is not null) _service.Noticed -= OnNoticed;
    }

    protected abstract void Hear(AdNotice notice);

    /// <summary>Books what a seen advertisement has paid. False for a revenue that makes no sense.</summary>
    protected bool Book(AdInfo ad, string precision)
    {
        var service = GetMediationName().ToLowerInvariant();
        if (ad.Revenue < 0)
        {
            Log.e($"{service} revenue error");
            return false;
        }
        AdsMgr.S.OnAdRevenue(adConfig.adType, ad.Revenue, "USD", adConfig.platform, $"{service}_{ad.Network}", precision, Format, adConfig.adUnit);
        AdsMgr.S.Log($"{adConfig.platform} {adConfig.adType} imp:{ad.Revenue}");
        return true;
    }

    void OnNoticed(AdNotice notice) => Post(() =>
    {
        if (!Destroyed && notice.Format == adConfig.adType && IsSelfAd(notice.AdUnit)) Hear(notice);
    });
}
