using Anvil;

namespace WrynFramework;

/// <summary>Switches the container off, and with it all that lies below.</summary>
public sealed class DefaultPoolStrategy : TSingleton<DefaultPoolStrategy>, ISceneNodePoolStrategy
{
    public void ProcessContainer(Node container) => container.Active = false;
    public void OnAllocate(Node result) { }
    public void OnRecycle(Node result) { }
}
