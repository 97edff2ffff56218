using System.Numerics;
using SkiaSharp;

namespace Anvil;

/// <summary>What a <see cref="Graphic"/> draws with: a canvas placed in the node's own space, y pointing down.</summary>
public sealed class Painter
{
    readonly SKPaint _paint = new() { IsAntialias = true };

    public SKCanvas Canvas { get; internal set; } = null!;
    public GRContext? Gpu { get; internal set; }

    /// <summary>The node's rectangle in this space.</summary>
    public SKRect Bounds { get; internal set; }

    /// <summary>The node fills the virtual screen; its rectangle here is that of the whole window.</summary>
    internal bool FillsWindow { get; set; }

    /// <summary>How much of the drawing is to be seen, from the groups around it and its own colour.</summary>
    public float Alpha { get; internal set; }

    /// <summary>How many pixels a picture should have for one unit of this space.</summary>
    public float PixelScale { get; internal set; }

    /// <summary>A paint to use at once and not to keep.</summary>
    public SKPaint Paint(SKColorFilter? filter = null)
    {
        _paint.Color = SKColors.White.WithAlpha((byte)MathF.Round(255 * Math.Clamp(Alpha, 0, 1)));
        _paint.ColorFilter = filter;
        return _paint;
    }

    public void Draw(Picture picture, SKRect target, SKColorFilter? tint = null)
    {
        var scale = PixelScale * MathF.Max(target.Width / picture.Size.X, target.Height / picture.Size.Y);
        Canvas.DrawImage(picture.At(scale, Gpu), target, Sampling, Paint(tint));
    }

    /// <summary>Draws a picture at its own size, placed in the node's space with y up.</summary>
    internal void Draw(Picture picture, in Matrix3x2 place, Vector2 pivot, float alpha)
    {
        var saved = Canvas.Save();
        var (outerAlpha, outerScale) = (Alpha, PixelScale);
        Canvas.Concat(Flipped(place));
        Alpha *= alpha;
        PixelScale *= MathF.Max(new Vector2(place.M11, place.M12).Length(), new Vector2(place.M21, place.M22).Length());
        Draw(picture, SKRect.Create(-pivot.X * picture.Size.X, (pivot.Y - 1) * picture.Size.Y, picture.Size.X, picture.Size.Y));
        (Alpha, PixelScale) = (outerAlpha, outerScale);
        Canvas.RestoreToCount(saved);
    }

    /// <summary>The same change of place for a space whose y points down.</summary>
    internal static SKMatrix Flipped(in Matrix3x2 place) =>
        new(place.M11, -place.M21, place.M31, -place.M12, place.M22, -place.M32, 0, 0, 1);

    internal static readonly SKSamplingOptions Sampling = new(SKFilterMode.Linear);

    internal void Place(in Matrix3x2 world, in Matrix3x2 view)
    {
        var m = world * view;
        // The node's y points up, the canvas's down: the second row of the node's space turns round.
        Canvas.SetMatrix(new SKMatrix(m.M11, -m.M21, m.M31, m.M12, -m.M22, m.M32, 0, 0, 1));
        PixelScale = MathF.Max(new Vector2(m.M11, m.M12).Length(), new Vector2(m.M21, m.M22).Length());
        // What is a little smaller than life mostly grows to it: then its pictures are drawn once, not at each size on the way.
        if (PixelScale < view.M11 && PixelScale * Picture.LargestExcess > view.M11) PixelScale = view.M11;
    }
}
