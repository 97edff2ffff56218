using Anvil;

namespace WrynFramework;

/// <summary>Marks a canvas that keeps its own order when its panel orders its canvases anew.</summary>
public sealed class FixCanvas : Component
{
    public bool skip;
}
