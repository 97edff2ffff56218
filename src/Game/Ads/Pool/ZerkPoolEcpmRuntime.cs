/*
 * Sorts players of NEW2 into pool "H" or "R", separately for interstitial and reward. OnAdRevenue
 * collects three revenues and passes them to TryEvaluateUserPool, which compares their average
 * with the country's threshold, saves the pool and reports it. For "H" it also sets a pending flag
 * in ZerkPoolRun, which OnAdClose takes back before it replaces the ad. Both entry points run
 * inside Guard, so their exceptions end in the log.
 */
namespace MainGame.Manager;

/// <summary>
/// Finds out by the first three revenues of a format which pool the player belongs to, and swaps the unit when the next
/// advertisement of that format closes.
/// </summary>
public static class ZerkPoolEcpmRuntime
{
    const string c_AdTierPredictedEvent = "ad_tier_predicted";
    const int SwappedPriority = 5;

    public static bool DebugPendingSwapInter => ZerkPoolRun.S.PendingSwapInter;
    public static bool DebugPendingSwapReward => ZerkPoolRun.S.PendingSwapReward;
    public static void DebugClearPendingSwap() => (ZerkPoolRun.S.PendingSwapInter, ZerkPoolRun.S.PendingSwapReward) = (false, false);

    public static void OnAdRevenue(AdType type, double value) => Guard(nameof(OnAdRevenue), () =>
    {
        // Revenues of zero or less don't count towards the three, and once the pool is settled no
        // later revenue can change it.
        if (!GameVersionMgr.S.IsZerkPoolNEW2() || type is not (AdType.Interstitial or AdType.Reward) || value <= 0 || IsEvaluated(type)) return;
        var data = AnalyseData.S;
        var first = data.GetZerkPoolFirst3Ecpm(type);
        // Three may be stored already when an earlier evaluation found no tier or threshold. The
        // new value is then not added: a fourth revenue only starts another try with the first
        // three.
        if (first.Count < 3)
        {
            data.AddZerkPoolFirst3Ecpm(type, value);
            first = data.GetZerkPoolFirst3Ecpm(type);
            AdsMgr.S.Log($"[ZerkPool] NEW2 first3 push {type} value={value} count={first.Count}");
            if (first.Count < 3) return;
        }
        TryEvaluateUserPool(type, first);
    });

    /// <summary>An advertisement of the format has closed: now its unit can be swapped.</summary>
    public static void OnAdClose(AdType type) => Guard(nameof(OnAdClose), () =>
    {
        var run = ZerkPoolRun.S;
        if (type == AdType.Reward && run.PendingSwapReward)
        {
            // Cleared before the swap, so one that is skipped or throws isn't repeated at the next
            // close.
            run.PendingSwapReward = false;
            DoSwapReward();
        }
        else if (type == AdType.Interstitial && run.PendingSwapInter)
        {
            run.PendingSwapInter = false;
            DoSwapInter();
        }
    });

    /// <summary>Settles the pool for good. Where the country has no threshold yet, the next revenue tries again.</summary>
    public static void TryEvaluateUserPool(AdType type, List<double> first)
    {
        var tier = GameVersionMgr.S.GetZerkPoolCountryTier();
        if (string.IsNullOrEmpty(tier))
        {
            AdsMgr.S.Log("[ZerkPool] NEW2 evaluate skip: empty tier");
            return;
        }
        var threshold = ZerkPoolThresholds.GetEcpm(type, tier);
        // GetEcpm gives 0 for a tier outside the table when no override is set. Going on would put
        // any player with positive revenues into "H" for good.
        if (threshold <= 0)
        {
            AdsMgr.S.Log($"[ZerkPool] NEW2 threshold not available: tier={tier} adType={type}, keep waiting");
            return;
        }
        // For an interstitial in "T2" the threshold is 37.71 / 1000 = 0.03771. Revenues of 0.03,
        // 0.04 and 0.05 average 0.04, which gives "H". An average equal to the threshold gives
        // "R".
        var average = first.Average();
        var isHigh = average > threshold;
        var pool = isHigh ? "H" : "R";
        if (type == AdType.Interstitial) AnalyseData.S.Set_zerkPoolUserPoolInter(isHigh ? 1 : 0);
        else AnalyseData.S.Set_zerkPoolUserPoolReward(isHigh ? 1 : 0);
        AdsMgr.S.Log($"[ZerkPool] NEW2 evaluated {type} tier={tier} avg={average:F4} thr={threshold:F4} pool={pool}");
        // This has a Guard of its own, so a failing report doesn't keep the pending flag below
        // from being set.
        ReportAdTierPredicted(type, tier, average, threshold, pool);
        // Who belongs to "R" has its units already.
        if (!isHigh) return;
        // The revenue is told while the advertisement is still open, so the swap is only noted
        // here and waits for OnAdClose.
        if (type == AdType.Interstitial) ZerkPoolRun.S.PendingSwapInter = true;
        else ZerkPoolRun.S.PendingSwapReward = true;
        AdsMgr.S.Log($"[ZerkPool] NEW2 pending swap to H for {type}");
    }

    public static void ReportAdTierPredicted(AdType type, string countryTier, double average, double threshold, string pool) =>
        Guard(nameof(ReportAdTierPredicted), () => EventReportMgr.S.ReportEvent(c_AdTierPredictedEvent, new()
        {
            ["ad_format"] = type == AdType.Interstitial ? "interstitial" : "reward",
            ["country_tier"] = countryTier,
            ["first3_ecpm_avg"] = average,
            ["threshold"] = threshold,
            ["tier"] = pool,
        }, EventPlatform.Firebase));

    public static void DoSwapInter() => Swap("inter", new MaxInterstitial(), AdType.Interstitial, Define.InterScene, ZerkPoolUnits.GetNew2Inter);
    public static void DoSwapReward() => Swap("reward", new MaxReward(), AdType.Reward, Define.RewardScene, ZerkPoolUnits.GetNew2Reward);

    static void Swap(string name, BaseAd ad, AdType type, string scene, Func<string, string, string?> unitOf)
    {
        var stage = GameVersionMgr.S.GetZerkPoolLifecycleStage();
        // An unknown stage gives null, which counts as a placeholder: the present ad then stays,
        // and the unit is never null below.
        var unit = unitOf("H", stage);
        if (ZerkPoolUnits.IsPlaceholder(unit))
        {
            AdsMgr.S.Log($"[ZerkPool] NEW2 swap {name} skipped: placeholder unit. stage={stage}");
            return;
        }
        AdsMgr.S.Replace(ad, new(AdPlatform.Max, type, scene, unit!, SwappedPriority));
        AdsMgr.S.Log($"[ZerkPool] NEW2 swap {name} -> {unit}");
    }

    static bool IsEvaluated(AdType type) =>
        type == AdType.Interstitial ? GameVersionMgr.S.IsZerkPoolEvaluatedInter() : GameVersionMgr.S.IsZerkPoolEvaluatedReward();

    /// <summary>A failure here must never keep an advertisement from its end.</summary>
    static void Guard(string step, Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            AdsMgr.S.Log($"[ZerkPool] {step} exception: {e}", true);
        }
    }
}
