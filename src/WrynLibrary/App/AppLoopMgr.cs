using Anvil;

namespace WrynFramework;

[TAnvilSingletonName("[App]/AppLoopMgr")]
public sealed class AppLoopMgr : TAnvilSingleton<AppLoopMgr>, IUpdate
{
    /// <summary>Raised in every frame. Any thread may subscribe.</summary>
    public event Action? onUpdate;

    public void Update() => Journal.Guard(() => onUpdate?.Invoke());
}
