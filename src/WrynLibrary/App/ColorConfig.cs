using Anvil;

namespace WrynFramework;

/// <summary>A list of colours kept as content.</summary>
public sealed class ColorConfig
{
    public Color[] colors = [];
}
