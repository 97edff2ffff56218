using System.Numerics;
using SkiaSharp;

namespace Anvil;

/// <summary>
/// What a <see cref="Graphic"/> draws with, in the node's own space, y pointing down. The painter only notes what is to be
/// drawn: what is the same as in the frame before stays on the screen as it is, and nobody has to say that something changed.
/// </summary>
public sealed class Painter
{
    /// <summary>The node's rectangle in this space.</summary>
    public SKRect Bounds { get; internal set; }

    /// <summary>The node fills the virtual screen; its rectangle here is that of the whole window.</summary>
    internal bool FillsWindow { get; set; }

    /// <summary>How much of the drawing is to be seen, from the groups around it and its own colour.</summary>
    public float Alpha { get; internal set; }

    internal Sketch Sketch { get; set; } = null!;

    /// <summary>Takes a point of this space to the window.</summary>
    internal Matrix3x2 Place { get; set; }

    /// <summary>How many pixels a picture should have for one unit of this space.</summary>
    internal float PixelScale { get; private set; }

    /// <summary>A picture in an area. White leaves its colours as they are.</summary>
    public void Draw(Picture picture, SKRect area, Color? tint = null) => Draw(StrokeKind.Picture, picture, area, tint);

    /// <summary>The same with borders that keep their size.</summary>
    public void DrawStretched(Picture picture, SKRect area, Color? tint = null) => Draw(StrokeKind.Stretched, picture, area, tint);

    public void Fill(SKRect area, Color color) => Sketch.Add(new(StrokeKind.Plain, Place, area, Faded(color)));

    /// <summary>Shows what is drawn until <see cref="End"/> only inside the area.</summary>
    public void Inside(SKRect area) => Sketch.Add(new(StrokeKind.Inside, Place, area, default));

    public void End() => Sketch.Add(new(StrokeKind.End, default, default, default));

    internal void InsideWedge(SKRect area, float share) => Sketch.Add(new(StrokeKind.InsideWedge, Place, area, default) { Share = share });

    internal void InsideCorners(ReadOnlySpan<Vector2> corners)
    {
        foreach (var corner in corners) Sketch.AddDot(new(corner, default));
        Sketch.Add(new(StrokeKind.InsideCorners, Place, default, default) { Dots = corners.Length });
    }

    /// <summary>Collects what is drawn until <see cref="End"/>, for <see cref="Blend"/>.</summary>
    internal void Layer() => Sketch.Add(new(StrokeKind.Layer, Place, default, default));

    internal void Blend(SKBlendMode mode, Vector2 from, Color fromColor, Vector2 to, Color toColor)
    {
        Sketch.AddDot(new(from, fromColor.ToSkia()));
        Sketch.AddDot(new(to, toColor.ToSkia()));
        Sketch.Add(new(StrokeKind.Blend, Place, default, default) { Mode = mode, Dots = 2 });
    }

    /// <summary>Only so much of the picture's middle.</summary>
    internal void DrawMiddle(Picture picture, Vector2 size, SKRect area, Color tint) =>
        Sketch.Add(new(StrokeKind.Middle, Place, area, Faded(tint)) { Picture = picture, Shown = size, PixelScale = PixelScale * area.Width / size.X });

    /// <summary>The picture for each of the last dots.</summary>
    internal void DrawSwarm(Picture picture, int dots, float size, bool glow) =>
        Sketch.Add(new(StrokeKind.Swarm, Place, default, Faded(Color.White))
        {
            Picture = picture, PixelScale = PixelScale * size, Dots = dots, Mode = glow ? SKBlendMode.Plus : SKBlendMode.SrcOver,
        });

    /// <summary>Triangles between the last dots.</summary>
    internal void DrawBand(int dots) => Sketch.Add(new(StrokeKind.Band, Place, default, default) { Dots = dots });

    /// <summary>Draws a picture at its own size, placed in the node's space with y up.</summary>
    internal void Draw(Picture picture, in Matrix3x2 place, Vector2 pivot, float alpha)
    {
        var (outer, outerAlpha, outerScale) = (Place, Alpha, PixelScale);
        Place = Flipped(place) * Place;
        Alpha *= alpha;
        PixelScale *= Largest(place);
        Draw(picture, SKRect.Create(-pivot.X * picture.Size.X, (pivot.Y - 1) * picture.Size.Y, picture.Size.X, picture.Size.Y));
        (Place, Alpha, PixelScale) = (outer, outerAlpha, outerScale);
    }

    /// <summary>The same change of place for a space whose y points down.</summary>
    internal static Matrix3x2 Flipped(in Matrix3x2 place) => new(place.M11, -place.M12, -place.M21, place.M22, place.M31, -place.M32);

    internal static SKMatrix ToSkia(in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

    internal void Begin(in Matrix3x2 world, in Matrix3x2 view)
    {
        var m = world * view;
        // The node's y points up, the window's down: the second row of the node's space turns round.
        Place = new(m.M11, m.M12, -m.M21, -m.M22, m.M31, m.M32);
        PixelScale = Largest(m);
        // What is nearly as large as life mostly grows to it or swings about it: then its pictures are drawn once, not at each size on the way.
        if (PixelScale < view.M11 * 1.05f && PixelScale * Picture.LargestExcess > view.M11) PixelScale = view.M11;
    }

    void Draw(StrokeKind kind, Picture picture, SKRect area, Color? tint) => Sketch.Add(new(kind, Place, area, Faded(tint ?? Color.White))
    {
        Picture = picture,
        PixelScale = kind == StrokeKind.Picture ? PixelScale * MathF.Max(area.Width / picture.Size.X, area.Height / picture.Size.Y) : PixelScale,
    });

    SKColor Faded(Color color) => color.WithAlpha(Alpha).ToSkia();

    static float Largest(in Matrix3x2 place) => MathF.Max(new Vector2(place.M11, place.M12).Length(), new Vector2(place.M21, place.M22).Length());
}
