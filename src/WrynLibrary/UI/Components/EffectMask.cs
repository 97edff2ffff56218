using Anvil;

namespace WrynFramework;

/// <summary>Shows the effects below its node only inside the node's rectangle.</summary>
public sealed class EffectMask : Component
{
    protected override void OnCreate() => Node.GetOrAdd<Clip>();
}
