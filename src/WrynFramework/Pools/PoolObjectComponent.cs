using Anvil;

namespace WrynFramework;

/// <summary>Lets a pooled node clean itself up when it goes back.</summary>
public class PoolObjectComponent : Component
{
    public virtual void OnReset2Cache() { }
}
