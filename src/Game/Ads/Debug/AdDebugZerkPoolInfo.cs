namespace SdkAdapter.AdDebugViewer;

/// <summary>Where the player stands in the pool test, as the debug overlay shows it.</summary>
public sealed class AdDebugZerkPoolInfo
{
    public string variant = "";
    public string stage = "";
    public string countryTier = "";
    public string interPool = "";
    public string rewardPool = "";
    public bool interEvaluated;
    public bool rewardEvaluated;
    public double interThreshold;
    public double rewardThreshold;
    public List<double> interFirst3 = [];
    public List<double> rewardFirst3 = [];
    public bool pendingSwapInter;
    public bool pendingSwapReward;
    public string activeInterUnit = "";
    public string activeRewardUnit = "";
}
