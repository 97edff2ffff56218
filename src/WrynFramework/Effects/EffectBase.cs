using Anvil;

namespace WrynFramework;

/// <summary>Lets an effect put itself back to its beginning when it is taken back.</summary>
public abstract class EffectBase : Component
{
    [NotAuthored] public bool acitve { get; set; }

    public abstract void Reset();
}
