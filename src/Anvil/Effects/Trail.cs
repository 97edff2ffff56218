/*
 * Draws a fading band along the path of a node. LateUpdate notes the node's world position each
 * frame and drops points older than Lifetime; Draw turns the list, oldest first, into two strips
 * of vertices. Points stay in world space, so the band doesn't move with the node.
 */
using System.Numerics;

namespace Anvil;

/// <summary>A band that its node draws behind it and that fades.</summary>
public sealed class Trail : Graphic, ILateUpdate
{
    readonly List<(Vector2 Place, double Time)> _points = [];

    public float Lifetime { get; set; } = 0.3f;
    public float Width { get; set; } = 40;
    public bool Emitting { get; set; } = true;

    public void Clear() => _points.Clear();

    public void LateUpdate()
    {
        var now = Stage.Current.Clock.Time;
        _points.RemoveAll(point => now - point.Time > Lifetime);
        if (Emitting) _points.Add((Node.ToWorld(Vector2.Zero), now));
    }

    protected override void OnDisable() => Clear();

    protected internal override float Overhang => 3000;

    protected internal override void Draw(Painter painter)
    {
        if (_points.Count < 2 || !Matrix3x2.Invert(Node.World, out var back)) return;
        var outer = painter.Place;
        // Cancels the node's own transform, since the points are in world space already.
        painter.Place = Painter.Flipped(back) * outer;
        // Two halves, side by side: brightest where they meet, and clear at their outer edges.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            for (var i = 0; i < _points.Count; i++)
            {
                var (place, time) = _points[i];
                var way = _points[Math.Min(i + 1, _points.Count - 1)].Place - _points[Math.Max(i - 1, 0)].Place;
                // Normalizing a zero vector would give NaN, so where the neighbours coincide the
                // band has no width.
                var across = way == Vector2.Zero ? way : Vector2.Normalize(new(-way.Y, way.X));
                // Scales both width and alpha: at age 0.15 of 0.3 it is 0.5, so with Width 40 the
                // edge lies 10 from the middle.
                var left = Math.Clamp(1 - (float)(Stage.Current.Clock.Time - time) / Lifetime, 0, 1);
                var edge = place + across * (side * Width / 2 * left);
                painter.Sketch.AddDot(new(place with { Y = -place.Y }, Color.WithAlpha(Color.A * painter.Alpha * left).ToSkia()));
                painter.Sketch.AddDot(new(edge with { Y = -edge.Y }, Color.WithAlpha(0).ToSkia()));
            }
            painter.DrawBand(2 * _points.Count);
        }
        painter.Place = outer;
    }
}
