/*
 * Links the pool test to the ad manager and the debug overlay through three callbacks that
 * Register hands over. Two of them only gather values: the context for ad reports, and a snapshot
 * of group, stage, pools, thresholds and pending swaps. The third carries out text commands that
 * override the threshold or undo an evaluation. They work on the same saved data and run state as
 * ZerkPoolEcpmRuntime, so a command shows its effect at the next revenue or close.
 */
using SdkAdapter.AdDebugViewer;

namespace MainGame.Manager;

/// <summary>Says where the player stands in the pool test, to the reports and to the debug overlay, and takes the overlay's commands.</summary>
public static class ZerkPoolDebugSource
{
    /// <summary>
    /// Dollars for one view, as GetEcpm returns them. The table's values lie between 13.6 / 1000 =
    /// 0.0136 and 240.06 / 1000 = 0.24006, so these two fall far outside. An average of 0.02 gives
    /// "H" against 0.0001 and "R" against 100.
    /// </summary>
    const double c_ForceLowThr = 0.0001, c_ForceHighThr = 100;

    public static void Register()
    {
        AdsMgrSnapshotProvider.SetZerkPoolSource(BuildSnapshot);
        AdsMgrSnapshotProvider.SetZerkPoolCommandHandler(HandleDebugCommand);
        AdsMgr.S.SetAdContextSource(BuildAdContext);
    }

    /// <summary>What the reports of an advertisement add; "tier" is null for who is in no pool.</summary>
    public static Dictionary<string, object?> BuildAdContext(AdType type)
    {
        var context = new Dictionary<string, object?>(3);
        try
        {
            var versions = GameVersionMgr.S;
            context["lifecycle_stage"] = versions.GetZerkPoolLifecycleStageReportTag();
            context["country_tier"] = GetCountryTierCached();
            // The key is set even when its value is null, as for NEW1 or for a format other than
            // these two.
            context["tier"] = !versions.IsZerkPoolNEW2() ? null : type switch
            {
                AdType.Interstitial => versions.GetZerkPoolUserPoolInter(),
                AdType.Reward => versions.GetZerkPoolUserPoolReward(),
                _ => null,
            };
        }
        catch (Exception e)
        {
            AdsMgr.S.Log($"[AdDebug] ZerkPoolDebugSource.BuildAdContext failed: {e}", true);
        }
        // After an exception this holds what was set before it, so the caller gets a dictionary,
        // perhaps a shorter one, and not null.
        return context;
    }

    /// <summary>Null for who isn't in the test.</summary>
    public static AdDebugZerkPoolInfo? BuildSnapshot()
    {
        try
        {
            var versions = GameVersionMgr.S;
            var isNew2 = versions.IsZerkPoolNEW2();
            if (!isNew2 && !versions.IsZerkPoolNEW1()) return null;
            var info = new AdDebugZerkPoolInfo
            {
                variant = isNew2 ? "NEW2" : "NEW1",
                stage = versions.GetZerkPoolLifecycleStage() ?? "",
                interPool = "-",
                rewardPool = "-",
                activeInterUnit = FindActiveMaxUnit(AdType.Interstitial, Define.InterScene),
                activeRewardUnit = FindActiveMaxUnit(AdType.Reward, Define.RewardScene),
            };
            // NEW1 has no pools, so its snapshot ends here with "-" for both and without tier,
            // thresholds or revenues.
            if (!isNew2) return info;
            var tier = info.countryTier = GetCountryTierCached();
            (info.interPool, info.rewardPool) = (NormalizePool(versions.GetZerkPoolUserPoolInter()), NormalizePool(versions.GetZerkPoolUserPoolReward()));
            (info.interEvaluated, info.rewardEvaluated) = (versions.IsZerkPoolEvaluatedInter(), versions.IsZerkPoolEvaluatedReward());
            // The table has no row for an empty tier, so the thresholds are left unset then.
            if (tier.Length > 0)
                (info.interThreshold, info.rewardThreshold) = (ZerkPoolThresholds.GetEcpm(AdType.Interstitial, tier), ZerkPoolThresholds.GetEcpm(AdType.Reward, tier));
            (info.interFirst3, info.rewardFirst3) = (versions.GetZerkPoolFirst3InterEcpm(), versions.GetZerkPoolFirst3RewardEcpm());
            (info.pendingSwapInter, info.pendingSwapReward) = (ZerkPoolEcpmRuntime.DebugPendingSwapInter, ZerkPoolEcpmRuntime.DebugPendingSwapReward);
            return info;
        }
        catch (Exception e)
        {
            AdsMgr.S.Log($"[AdDebug] ZerkPoolDebugSource.BuildSnapshot failed: {e}", true);
            return null;
        }
    }

    public static void HandleDebugCommand(string? command)
    {
        switch (command)
        {
            case null or "": break;
            // Neither force command settles a pool by itself. OnAdRevenue ignores a format that is
            // already evaluated, so such a player needs zerkpool_reset_eval first and then three
            // new revenues of the format. The one override holds for both formats.
            case "zerkpool_force_low_thr": Override(c_ForceLowThr, "H"); break;
            case "zerkpool_force_high_thr": Override(c_ForceHighThr, "R"); break;
            case "zerkpool_default_thr":
                ZerkPoolThresholds.ClearOverride();
                AdsMgr.S.Log("[ZerkPool] DEBUG override thr cleared (back to local table)");
                break;
            case "zerkpool_reset_eval": DebugResetEvaluation(); break;
            default: AdsMgr.S.Log($"[ZerkPool] DEBUG unknown command: {command}", true); break;
        }

        static void Override(double threshold, string pool)
        {
            ZerkPoolThresholds.SetOverrideEcpm(threshold);
            AdsMgr.S.Log($"[ZerkPool] DEBUG override thr -> {threshold} (force {pool} on next eval)");
        }
    }

    /// <summary>The player's pools are open again. The units stay until the next start.</summary>
    public static void DebugResetEvaluation()
    {
        var data = AnalyseData.S;
        // The old revenues must go too: with three still stored, the next revenue would evaluate
        // them again at once and not collect new ones.
        data.Reset_zerkPoolFirst3Ecpm(AdType.Interstitial);
        data.Reset_zerkPoolFirst3Ecpm(AdType.Reward);
        // An evaluation writes 1 for "H" and 0 for "R"; -1 is neither, which opens the pool again.
        data.Set_zerkPoolUserPoolInter(-1);
        data.Set_zerkPoolUserPoolReward(-1);
        // Without this, a swap still pending from the old evaluation would bring in the "H" unit
        // at the next close.
        ZerkPoolEcpmRuntime.DebugClearPendingSwap();
        AdsMgr.S.Log("[ZerkPool] DEBUG reset eval (first3 + user_pool + pendingSwap cleared)");
    }

    /// <summary>
    /// Asks only while the stored value is null. An unknown country is stored as "", so it too
    /// stays the same for the rest of the run.
    /// </summary>
    public static string GetCountryTierCached() => ZerkPoolRun.S.CountryTier ??= GameVersionMgr.S.GetZerkPoolCountryTier() ?? "";

    public static string NormalizePool(string? pool) => pool ?? "未评估";

    /// <summary>The id of the first unit of the place that MAX serves; "" when there is none.</summary>
    public static string FindActiveMaxUnit(AdType type, string scene) =>
        AdsMgr.S.GetAds(type, scene)?.Find(ad => ad.adConfig.platform == AdPlatform.Max)?.adConfig.adUnit ?? "";
}
