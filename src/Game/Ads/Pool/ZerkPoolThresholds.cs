namespace MainGame.Manager;

/// <summary>What advertisements must pay on average for a player to belong to pool "H", in US dollars for a thousand views.</summary>
public static class ZerkPoolThresholds
{
    const double c_InterCpmT0 = 214.33, c_InterCpmT1 = 102.28, c_InterCpmT2 = 37.71, c_InterCpmT3 = 13.6;
    const double c_RewardCpmT0 = 240.06, c_RewardCpmT1 = 116.8, c_RewardCpmT2 = 45.22, c_RewardCpmT3 = 14.0;

    /// <param name="tier">Of the player's country, "T0" to "T3".</param>
    /// <returns>0 where there is none.</returns>
    public static double GetCpm(AdType adType, string? tier) => (adType, tier) switch
    {
        (AdType.Interstitial, "T0") => c_InterCpmT0,
        (AdType.Interstitial, "T1") => c_InterCpmT1,
        (AdType.Interstitial, "T2") => c_InterCpmT2,
        (AdType.Interstitial, "T3") => c_InterCpmT3,
        (AdType.Reward, "T0") => c_RewardCpmT0,
        (AdType.Reward, "T1") => c_RewardCpmT1,
        (AdType.Reward, "T2") => c_RewardCpmT2,
        (AdType.Reward, "T3") => c_RewardCpmT3,
        _ => 0,
    };

    /// <summary>The same for one view.</summary>
    public static double GetEcpm(AdType adType, string? tier) => ZerkPoolRun.S.OverrideEcpm ?? GetCpm(adType, tier) / 1000;

    // Developers try other ones, until the game ends.
    public static void SetOverrideEcpm(double value) => ZerkPoolRun.S.OverrideEcpm = value;
    public static void ClearOverride() => ZerkPoolRun.S.OverrideEcpm = null;
    public static double? DebugGetOverrideEcpm() => ZerkPoolRun.S.OverrideEcpm;
}
