using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>Opens a small window where the pointer is, to the side that has room.</summary>
public sealed class PositionAdjuster : Component
{
    public Node root { get; set; } = null!;
    public Vector2 offset { get; set; }
    /// <summary>How long the window grows; 0 for at once.</summary>
    public float animTime { get; set; } = 0.2f;

    public void AdjustPosition()
    {
        root.StopTweens(Property.Place | Property.Scale);
        root.Scale = Vector3.One;
        root.Rect.Pivot = new(0.5f);
        var pointer = Stage.Current.Pointers.Position;
        root.Position = new(pointer, 0);
        var place = root.LocalPosition with { Z = 0 } + new Vector3(offset, 0);
        root.LocalPosition = place;

        // Towards the middle of the screen, but never past the lower left corner of the container.
        var (low, container) = (root.Rect.OffsetMin - root.Rect.Size / 2, Node.Rect.Min);
        root.Rect.Pivot = new(low.X >= container.X && pointer.X > 0 ? 1 : 0, low.Y >= container.Y && pointer.Y > 0 ? 1 : 0);
        root.LocalPosition = place;
        if (animTime > 0) root.DoScaleFromTo(0, 1, animTime).Ease(Ease.OutQuint);
    }
}
