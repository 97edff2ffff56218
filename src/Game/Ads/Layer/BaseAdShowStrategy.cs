namespace SdkAdapter;

/// <summary>Chooses which unit of a place is shown.</summary>
public abstract class BaseAdShowStrategy
{
    /// <summary>Shows one that is ready. Null when none is.</summary>
    public abstract BaseAd? ShowAd(List<BaseAd>? ads);

    protected static BaseAd? Show(BaseAd? ad, string strategy)
    {
        if (ad is null) return null;
        AdsMgr.S.Log($"{strategy} strategy {ad.adConfig.sceneName} {ad.adConfig.priority} {ad.adConfig.adUnit} show");
        ad.ShowAd();
        return ad;
    }
}
