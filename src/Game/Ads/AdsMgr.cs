using WrynFramework;

namespace SdkAdapter;

/// <summary>The advertisements. None are loaded yet.</summary>
public sealed class AdsMgr : TSingleton<AdsMgr>
{
    /// <summary>Loads full-screen advertisements ahead of time.</summary>
    public void LoadInter(int count) => Log.Log_AD($"load inter {count}");

    /// <summary>Loads the advertisements that give a reward; the first call does it.</summary>
    /// <param name="scene">Why now.</param>
    public void LoadReward(int scene) => Log.Log_AD($"load reward {scene}");
}
