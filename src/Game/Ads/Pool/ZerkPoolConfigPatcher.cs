/*
 * Writes the unit ids of the pool test into the list of platform configs it is handed. Apply
 * catches whatever goes wrong; Patch picks one unit per format from group, stage and, for the
 * second group, pool. It leaves early, with the list untouched, when stage, unit or MAX config is
 * missing. Only then does Replace change the entries in place.
 */
namespace MainGame.Manager;

/// <summary>Gives players of the pool test their own units, before any is made.</summary>
public static class ZerkPoolConfigPatcher
{
    public static void Apply(List<AdPlatformConfig>? configs)
    {
        try
        {
            if (configs is not null) Patch(configs);
        }
        catch (Exception e)
        {
            AdsMgr.S.Log($"[ZerkPool] patch failed: {e}", true);
        }
    }

    static void Patch(List<AdPlatformConfig> configs)
    {
        var versions = GameVersionMgr.S;
        if (!versions.IsZerkPoolNEW1() && !versions.IsZerkPoolNEW2()) return;
        var stage = versions.GetZerkPoolLifecycleStage();
        if (string.IsNullOrEmpty(stage))
        {
            AdsMgr.S.Log("[ZerkPool] empty stage, skip patch (fallback to default ad unit)");
            return;
        }

        string variant;
        string? inter, reward;
        if (versions.IsZerkPoolNEW1()) (variant, inter, reward) = ("NEW1", ZerkPoolUnits.GetInter(stage), ZerkPoolUnits.GetReward(stage));
        else
        {
            // A pool not settled yet counts as "R", so its R unit is used until an evaluation has
            // found "H".
            var (interPool, rewardPool) = (versions.GetZerkPoolUserPoolInter() ?? "R", versions.GetZerkPoolUserPoolReward() ?? "R");
            variant = $"NEW2 interPool={interPool} rewardPool={rewardPool}";
            (inter, reward) = (ZerkPoolUnits.GetNew2Inter(interPool, stage), ZerkPoolUnits.GetNew2Reward(rewardPool, stage));
        }
        // One missing unit cancels both formats: a good inter with a null reward changes nothing.
        if (ZerkPoolUnits.IsPlaceholder(inter) || ZerkPoolUnits.IsPlaceholder(reward))
        {
            AdsMgr.S.Log($"[ZerkPool] placeholder ad unit, skip patch. variant={variant} stage={stage} inter={inter} reward={reward}");
            return;
        }
        if (configs.Find(config => config?.platform == AdPlatform.Max) is not { adConfigs: { } ads })
        {
            AdsMgr.S.Log("[ZerkPool] MAX platform config not found, skip patch");
            return;
        }
        var interPatched = Replace(ads, AdType.Interstitial, Define.InterScene, inter!);
        var rewardPatched = Replace(ads, AdType.Reward, Define.RewardScene, reward!);
        AdsMgr.S.Log($"[ZerkPool] patched variant={variant} stage={stage} inter={interPatched}({inter}) reward={rewardPatched}({reward})");
    }

    static bool Replace(List<AdConfig> ads, AdType type, string scene, string unit)
    {
        // Null entries drop out here, because a null adType equals no type. Duplicates of a place
        // all get the unit.
        var found = ads.FindAll(ad => ad?.adType == type && ad.sceneName == scene);
        foreach (var ad in found) ad.adUnit = unit;
        return found.Count > 0;
    }
}
