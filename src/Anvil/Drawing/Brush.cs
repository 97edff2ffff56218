/*
 * Draws one stroke at a time on a Skia canvas, choosing the method by the stroke's kind; kinds
 * made of many points take them from the dots. The Inside kinds and Layer open a state on the
 * canvas that a later End stroke closes, so they must come in pairs. Most drawing shares one
 * paint, which Plain sets up anew for each use, and filters and arrays are kept between strokes to
 * save making them again.
 */
using System.Numerics;
using SkiaSharp;

namespace Anvil;

/// <summary>Turns strokes into pixels.</summary>
sealed class Brush
{
    /// <summary>What the library draws many pictures from: it takes whole arrays only.</summary>
    sealed class Swarm(int size)
    {
        /// <summary>
        /// The three arrays run in parallel: one index is one copy of the picture.
        /// </summary>
        public readonly SKRect[] Sources = new SKRect[size];
        public readonly SKRotationScaleMatrix[] Places = new SKRotationScaleMatrix[size];
        public readonly SKColor[] Colors = new SKColor[size];
    }

    const int MostTints = 64;

    internal static readonly SKSamplingOptions Linear = new(SKFilterMode.Linear);

    readonly SKPaint _paint = new() { IsAntialias = true };
    /// <summary>
    /// By opaque colour; alpha is kept out of the key.
    /// </summary>
    readonly Dictionary<SKColor, SKColorFilter> _tints = [];
    /// <summary>
    /// By size class: the entry at n has room for 2^n dots. The last is 15, so a swarm may have at
    /// most 32767 dots.
    /// </summary>
    readonly Swarm?[] _swarms = new Swarm?[16];

    /// <summary>Where the pictures' pixels lie.</summary>
    public GRContext? Gpu { get; set; }

    public void Paint(SKCanvas canvas, in Stroke stroke, ReadOnlySpan<Dot> dots)
    {
        if (stroke.Kind == StrokeKind.End)
        {
            canvas.Restore();
            return;
        }
        // Saved before the matrix is set, so that End brings back both the clip and the matrix
        // from before.
        if (stroke.Kind is StrokeKind.Inside or StrokeKind.InsideWedge or StrokeKind.InsideCorners) canvas.Save();
        // Replaces the matrix rather than adding to it. Each stroke's place is therefore complete
        // in itself, and what DrawStretched moves and scales doesn't reach the next stroke.
        canvas.SetMatrix(Painter.ToSkia(stroke.Place));
        switch (stroke.Kind)
        {
            case StrokeKind.Picture: canvas.DrawImage(stroke.Picture!.At(stroke.PixelScale, Gpu), stroke.Area, Linear, Tinted(stroke.Color)); break;
            case StrokeKind.Middle: canvas.DrawImage(stroke.Picture!.Middle(stroke.Shown, stroke.PixelScale, Gpu), stroke.Area, Linear, Tinted(stroke.Color)); break;
            case StrokeKind.Stretched: DrawStretched(canvas, stroke); break;
            case StrokeKind.Plain: canvas.DrawRect(stroke.Area, Plain(stroke.Color)); break;
            case StrokeKind.Swarm: DrawSwarm(canvas, stroke, dots); break;
            case StrokeKind.Band: DrawBand(canvas, dots); break;
            case StrokeKind.Inside: canvas.ClipRect(stroke.Area); break;
            case StrokeKind.InsideWedge: ClipToWedge(canvas, stroke.Area, stroke.Share); break;
            case StrokeKind.InsideCorners: ClipToCorners(canvas, dots); break;
            case StrokeKind.Layer: canvas.SaveLayer(); break;
            case StrokeKind.Blend: Blend(canvas, stroke.Mode, dots[0], dots[1]); break;
        }
    }

    /// <summary>
    /// Returns the shared paint, so the result is good only until the next call. It sets colour and
    /// filter and nothing else: whoever changes more must put it back.
    /// </summary>
    SKPaint Plain(SKColor color, SKColorFilter? filter = null)
    {
        (_paint.Color, _paint.ColorFilter) = (color, filter);
        return _paint;
    }

    SKPaint Tinted(SKColor color)
    {
        // The colour goes into a filter and the alpha into the paint. A picture that fades thus
        // needs a single filter for all its steps, and white needs none.
        var tint = color.WithAlpha(255);
        if (tint == SKColors.White) return Plain(color);
        if (!_tints.TryGetValue(tint, out var filter))
        {
            // A colour that changes gradually leaves many behind.
            if (_tints.Count == MostTints)
            {
                foreach (var old in _tints.Values) old.Dispose();
                _tints.Clear();
            }
            _tints[tint] = filter = SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate);
        }
        return Plain(SKColors.White.WithAlpha(color.Alpha), filter);
    }

    void DrawStretched(SKCanvas canvas, in Stroke stroke)
    {
        var (picture, area) = (stroke.Picture!, stroke.Area);
        var image = picture.At(stroke.PixelScale, Gpu);
        // Pixels of the image for one unit of the picture. For a picture 100 wide with an image of
        // 200 it is 2: a border of 10 becomes 20, and the middle runs from 20 to 180. An area 300
        // wide is drawn as 600 and halved by the canvas, so it is 300 again.
        var scale = image.Width / picture.Size.X;
        var borders = picture.Borders * scale;
        var middle = new SKRectI((int)borders.X, (int)borders.Y, image.Width - (int)borders.Z, image.Height - (int)borders.W);
        // The borders count in pixels of the image: draw at its scale.
        canvas.Translate(area.Left, area.Top);
        canvas.Scale(1 / scale);
        canvas.DrawImageNinePatch(image, middle, new(0, 0, area.Width * scale, area.Height * scale), SKFilterMode.Linear, Tinted(stroke.Color));
    }

    void DrawSwarm(SKCanvas canvas, in Stroke stroke, ReadOnlySpan<Dot> dots)
    {
        var image = stroke.Picture!.At(stroke.PixelScale, Gpu);
        var unit = stroke.Picture.Size.X / image.Width;
        // The arrays are longer than the dots need, so that swarms of similar size share them: 5
        // dots give class 3 and room for 8, 100 dots give 7 and room for 128.
        var size = BitOperations.Log2((uint)dots.Length) + 1;
        var swarm = _swarms[size] ??= new(1 << size);
        // Filled each time, since the last swarm of this class may have had a picture of another
        // size.
        Array.Fill(swarm.Sources, new(0, 0, image.Width, image.Height));
        // What isn't used has no size.
        Array.Clear(swarm.Places);
        for (var i = 0; i < dots.Length; i++)
        {
            // Way holds the turn and scale, brought from units to image pixels. The source begins
            // at 0,0, so Place is where the picture's top left corner lands, not its middle.
            var (place, color, way) = (dots[i].Place, dots[i].Color, dots[i].Way * unit);
            (swarm.Places[i], swarm.Colors[i]) = (new(way.X, way.Y, place.X, place.Y), color);
        }
        var paint = Plain(SKColors.White.WithAlpha(stroke.Color.Alpha));
        // Plain doesn't touch the blend mode, so it is put back after drawing; otherwise later
        // strokes would be blended like this one.
        paint.BlendMode = stroke.Mode;
        canvas.DrawAtlas(image, swarm.Sources, swarm.Places, swarm.Colors, SKBlendMode.Modulate, Linear, paint);
        paint.BlendMode = SKBlendMode.SrcOver;
    }

    void DrawBand(SKCanvas canvas, ReadOnlySpan<Dot> dots)
    {
        var (places, colors) = (new SKPoint[dots.Length], new SKColor[dots.Length]);
        for (var i = 0; i < dots.Length; i++) (places[i], colors[i]) = (new(dots[i].Place.X, dots[i].Place.Y), dots[i].Color);
        // Each dot from the third on makes a triangle with the two before it, so the dots have to
        // alternate between the band's two edges.
        using var band = SKVertices.CreateCopy(SKVertexMode.TriangleStrip, places, colors);
        // Dst keeps the colours of the dots and ignores that of the paint.
        canvas.DrawVertices(band, SKBlendMode.Dst, Plain(SKColors.Black));
    }

    static void ClipToWedge(SKCanvas canvas, SKRect area, float share)
    {
        using var path = new SKPathBuilder();
        // Longer than half the diagonal, so the arc lies outside the area and only the two
        // straight edges cut it. An area of 100 by 50 gets 150, where 56 would reach its corners.
        var reach = area.Width + area.Height;
        path.MoveTo(area.MidX, area.MidY);
        // Starts at the top and goes clockwise in Skia's axes: a share of 0.25 leaves the upper
        // right quarter.
        path.ArcTo(new(area.MidX - reach, area.MidY - reach, area.MidX + reach, area.MidY + reach), -90, 360 * share, false);
        path.Close();
        using var wedge = path.Detach();
        canvas.ClipPath(wedge, antialias: true);
    }

    /// <summary>
    /// The dots are the corners in their order around the shape; the last is joined to the first.
    /// </summary>
    static void ClipToCorners(SKCanvas canvas, ReadOnlySpan<Dot> dots)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(dots[0].Place.X, dots[0].Place.Y);
        foreach (var dot in dots[1..]) path.LineTo(dot.Place.X, dot.Place.Y);
        path.Close();
        using var corners = path.Detach();
        canvas.ClipPath(corners);
    }

    /// <summary>
    /// Fills all that the present clip lets through, not just the stretch between the dots: beyond
    /// each end its colour goes on. It has a paint of its own, so the shader never gets into the
    /// shared one.
    /// </summary>
    static void Blend(SKCanvas canvas, SKBlendMode mode, Dot from, Dot to)
    {
        using var shader = SKShader.CreateLinearGradient(
            new(from.Place.X, from.Place.Y), new(to.Place.X, to.Place.Y), [from.Color, to.Color], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, BlendMode = mode };
        canvas.DrawPaint(paint);
    }
}
