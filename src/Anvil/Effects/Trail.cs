using System.Numerics;
using SkiaSharp;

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
        if (!Matrix3x2.Invert(Node.World, out var back)) return;
        var saved = painter.Canvas.Save();
        painter.Canvas.Concat(Painter.Flipped(back));
        using var paint = new SKPaint { IsAntialias = true, StrokeCap = SKStrokeCap.Round };
        for (var i = 1; i < _points.Count; i++)
        {
            Vector2 from = _points[i - 1].Place, to = _points[i].Place;
            var left = 1 - (float)(Stage.Current.Clock.Time - _points[i].Time) / Lifetime;
            paint.StrokeWidth = Width * left;
            paint.Color = Color.WithAlpha(painter.Alpha * left).ToSkia();
            painter.Canvas.DrawLine(from.X, -from.Y, to.X, -to.Y, paint);
        }
        painter.Canvas.RestoreToCount(saved);
    }
}
