using WrynFramework;

namespace SdkAdapter;

/// <summary>Where advertisements will be loaded from. There are none yet: it only logs what it is asked for.</summary>
public sealed class AdsMgr : TSingleton<AdsMgr>
{
    /// <summary>The player ran out of a booster, or is offered something: an advertisement may be wanted soon.</summary>
    public const int WantedSoon = 5;

    /// <summary>Loads full-screen advertisements ahead of time.</summary>
    public void LoadInter(int count) => Log.Log_AD($"load inter {count}");

    /// <summary>Loads the advertisements that give a reward.</summary>
    /// <param name="scene">Why now.</param>
    public void LoadReward(int scene) => Log.Log_AD($"load reward {scene}");
}
