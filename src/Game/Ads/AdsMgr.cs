using WrynFramework;

namespace SdkAdapter;

/// <summary>The advertisements. None are loaded yet.</summary>
public sealed class AdsMgr : TSingleton<AdsMgr>
{
    /// <summary>Loads full-screen advertisements ahead of time.</summary>
    public void LoadInter(int count) => Log.Log_AD($"load inter {count}");
}
