using WrynFramework;

namespace GameScripts.Manager;

/// <summary>What the scenes and the face-down tiles of levels are configured to be.</summary>
[TAnvilSingletonName("ConfigMgr")]
public sealed partial class ConfigMgr : TAnvilSingleton<ConfigMgr>
{
    public Task Init() => Task.CompletedTask;
}
