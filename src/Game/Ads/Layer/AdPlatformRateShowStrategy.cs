using Anvil;

namespace SdkAdapter;

/// <summary>Gives each of two services its share of the requests; the other one helps out.</summary>
public sealed class AdPlatformRateShowStrategy : BaseAdShowStrategy
{
    public override BaseAd? ShowAd(List<BaseAd>? ads)
    {
        if (ads is null) return null;
        if (ads is [var only]) return Show(only.IsReady() ? only : null, "platform rate");
        // Without the first service the other one gets all.
        var rate = AdsMgr.S.GetPlatConfig(AdPlatform.Admob)?.PlatformConfig.rate ?? 0;
        var admobFirst = Stage.Current.Host.Random.NextDouble() < rate / 100.0;
        AdsMgr.S.Log(admobFirst ? "admob first" : "tradPlus first");
        AdPlatform[] order = admobFirst ? [AdPlatform.Admob, AdPlatform.TradPlus] : [AdPlatform.TradPlus, AdPlatform.Admob];
        return Show(order.Select(platform => ads.Find(ad => ad.adConfig.platform == platform && ad.IsReady())).FirstOrDefault(ad => ad is not null), "platform rate");
    }
}
