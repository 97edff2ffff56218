using WrynFramework;

namespace MainGame.Manager;

/// <summary>What the pool test remembers until the game ends.</summary>
sealed class ZerkPoolRun : TSingleton<ZerkPoolRun>
{
    /// <summary>The player came to pool "H" and still has the units of pool "R".</summary>
    public bool PendingSwapInter, PendingSwapReward;
    public double? OverrideEcpm;
    /// <summary>All reports of a run name the same one.</summary>
    public string? CountryTier;
}
