using System.Numerics;

namespace Anvil;

/// <summary>Draws what its node shows between four corners instead of in its rectangle.</summary>
public sealed class UIMeshModify : DrawEffect
{
    /// <summary>In the node's own space: lower left, upper left, upper right, lower right.</summary>
    public Vector2[] BindPos { get; set; } = [];

    internal override void Draw(Graphic graphic, Painter painter)
    {
        if (BindPos is not [var a, var b, var c, var d, ..])
        {
            graphic.Draw(painter);
            return;
        }
        var bounds = painter.Bounds;
        // Two halves, each as flat as it can be.
        Half([a, b, c], new(bounds.Left, bounds.Bottom), new(bounds.Left, bounds.Top), new(bounds.Right, bounds.Top));
        Half([a, c, d], new(bounds.Left, bounds.Bottom), new(bounds.Right, bounds.Top), new(bounds.Right, bounds.Bottom));

        void Half(Span<Vector2> to, Vector2 p, Vector2 q, Vector2 r)
        {
            foreach (ref var corner in to) corner.Y = -corner.Y;
            if (!Matrix3x2.Invert(Spanned(p, q, r), out var back)) return;
            painter.InsideCorners(to);
            var outer = painter.Place;
            painter.Place = back * Spanned(to[0], to[1], to[2]) * outer;
            graphic.Draw(painter);
            painter.Place = outer;
            painter.End();
        }

        // Takes the unit triangle to this one.
        static Matrix3x2 Spanned(Vector2 p, Vector2 q, Vector2 r) => new(q.X - p.X, q.Y - p.Y, r.X - p.X, r.Y - p.Y, p.X, p.Y);
    }
}
