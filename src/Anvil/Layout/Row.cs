using System.Numerics;

namespace Anvil;

/// <summary>Sets the active children side by side, or one below the other.</summary>
public sealed class Row : Component, ILayout
{
    readonly List<Node> _shown = [];

    public bool Vertical { get; set; }
    public float Spacing { get; set; }
    /// <summary>How close the children may come when there is little room; by default no closer.</summary>
    public float? LeastSpacing { get; set; }
    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Padding { get; set; }
    /// <summary>Where the children stand when there is room to spare: 0 is left or top, 1 is right or bottom.</summary>
    public Vector2 Align { get; set; } = new(0.5f);
    /// <summary>Gives each child the size its content prefers.</summary>
    public bool FitChildren { get; set; }
    /// <summary>Gives the children the full size across the row.</summary>
    public bool Stretch { get; set; }
    /// <summary>Gives the row's own node the size that its children need.</summary>
    public bool FitSelf { get; set; }

    public void Layout()
    {
        var rect = Node.Rect;
        var along = 0f;
        var across = 0f;
        _shown.Clear();
        for (var i = 0; i < Node.Children.Count; i++)
            if (Node.Children[i] is { Active: true } child && child.Get<OutOfRow>() is null) _shown.Add(child);
        foreach (var child in _shown)
        {
            if (FitChildren && child.Get<Graphic>() is { } graphic) child.Rect.Size = graphic.PreferredSize;
            var size = child.Rect.Size * Vector2.Abs(child.Scale.AsVector2());
            along += Vertical ? size.Y : size.X;
            across = MathF.Max(across, Vertical ? size.X : size.Y);
        }
        var padding = new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);
        var spacing = Spacing;
        if (LeastSpacing is { } least && _shown.Count > 1)
            spacing = Math.Clamp(((Vertical ? rect.Height - padding.Y : rect.Width - padding.X) - along) / (_shown.Count - 1), least, Spacing);
        if (_shown.Count > 1) along += spacing * (_shown.Count - 1);
        if (FitSelf) rect.Size = (Vertical ? new Vector2(across, along) : new Vector2(along, across)) + padding;

        var room = rect.Size - padding;
        var min = rect.Min + new Vector2(Padding.X, Padding.W);
        var max = rect.Max - new Vector2(Padding.Z, Padding.Y);
        var at = Vertical ? max.Y - (room.Y - along) * Align.Y : min.X + (room.X - along) * Align.X;
        foreach (var child in _shown)
        {
            if (Stretch) child.Rect.Size = Vertical ? child.Rect.Size with { X = room.X } : child.Rect.Size with { Y = room.Y };
            var size = child.Rect.Size * Vector2.Abs(child.Scale.AsVector2());
            var pivot = child.Rect.Pivot;
            var place = Vertical
                ? new Vector2(min.X + (room.X - size.X) * Align.X + size.X * pivot.X, at - size.Y * (1 - pivot.Y))
                : new Vector2(at + size.X * pivot.X, max.Y - (room.Y - size.Y) * Align.Y - size.Y * (1 - pivot.Y));
            child.LocalPosition = new(place, child.LocalPosition.Z);
            at += Vertical ? -size.Y - spacing : size.X + spacing;
        }
    }
}
