namespace SdkAdapter;

/// <summary>Shows the first that is ready, by priority. The list stays in this order.</summary>
public sealed class AdPriorityShowStrategy : BaseAdShowStrategy
{
    public override BaseAd? ShowAd(List<BaseAd>? ads)
    {
        if (ads is null) return null;
        // Equal ones keep their places, which List.Sort doesn't promise.
        BaseAd[] sorted = [.. ads.OrderBy(ad => ad.adConfig.priority)];
        ads.Clear();
        ads.AddRange(sorted);
        return Show(ads.Find(ad => ad.IsReady()), "priority");
    }
}
