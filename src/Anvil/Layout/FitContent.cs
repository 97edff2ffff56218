using System.Numerics;

namespace Anvil;

/// <summary>Gives its node the size that its content prefers.</summary>
public sealed class FitContent : Component, ILayout
{
    public bool Width { get; set; } = true;
    public bool Height { get; set; } = true;
    /// <summary>What the node has beyond its content.</summary>
    public Vector2 Margin { get; set; }
    /// <summary>The node is never smaller.</summary>
    public Vector2 Least { get; set; }

    public void Layout()
    {
        if (Node.Get<Graphic>() is not { } graphic) return;
        var (size, wanted) = (Node.Rect.Size, Vector2.Max(graphic.PreferredSize + Margin, Least));
        Node.Rect.Size = new(Width ? wanted.X : size.X, Height ? wanted.Y : size.Y);
    }
}
