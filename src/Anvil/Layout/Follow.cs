using System.Numerics;

namespace Anvil;

/// <summary>Keeps its node beside another one, wherever that goes.</summary>
public sealed class Follow : Component, ILayout
{
    [NotAuthored] public Node? Target { get; set; }
    /// <summary>Seen from the target, in the world's units.</summary>
    [NotAuthored] public Vector2 Offset { get; set; }

    public void Layout()
    {
        if (Target is { Alive: true }) Node.Position = Target.Position + new Vector3(Offset, 0);
    }
}
