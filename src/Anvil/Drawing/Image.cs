using System.Numerics;
using SkiaSharp;

namespace Anvil;

public enum FillShape { Horizontal, Vertical, Radial }

/// <summary>Shows a picture in the node's rectangle; a plain coloured rectangle when it has none.</summary>
public class Image : Graphic
{
    SKColorFilter? _tint;
    Color _tinted = Color.White;

    public Picture? Picture { get; set; }

    /// <summary>Keeps the picture's own proportions inside the rectangle.</summary>
    public bool KeepAspect { get; set; }

    /// <summary>The share that is shown, from the left, from below, or clockwise from the top.</summary>
    public float Fill { get; set; } = 1;
    public FillShape FillShape { get; set; }

    public override Vector2 PreferredSize => Picture?.Size ?? Node.Rect.Size;

    /// <summary>Gives the rectangle the picture's own size.</summary>
    public void SetNativeSize()
    {
        if (Picture is not null) Node.Rect.Size = Picture.Size;
    }

    protected internal override void Draw(Painter painter)
    {
        if (Fill <= 0) return;
        var target = KeepAspect && Picture is not null ? Fit(painter.Bounds, Picture.Size) : painter.Bounds;
        var canvas = painter.Canvas;
        var saved = Fill < 1 ? canvas.Save() : -1;
        if (Fill < 1) ClipToFill(canvas, target);

        if (Picture is null) DrawPlain(painter, target);
        else if (Picture.Borders != Vector4.Zero) DrawStretched(painter, Picture, target);
        else if (painter.FillsWindow) DrawWide(painter, Picture, target);
        else painter.Draw(Picture, target, Tint());

        if (saved >= 0) canvas.RestoreToCount(saved);
    }

    void DrawPlain(Painter painter, SKRect target)
    {
        var paint = painter.Paint();
        paint.Color = Color.ToSkia().WithAlpha(paint.Color.Alpha);
        painter.Canvas.DrawRect(target, paint);
    }

    /// <summary>Shows the middle of a landscape that was drawn wider than the screen; one that wasn't is enlarged to cover the window.</summary>
    void DrawWide(Painter painter, Picture picture, SKRect target)
    {
        var enlarged = MathF.Max(1, MathF.Max(target.Width / picture.Size.X, target.Height / picture.Size.Y));
        var shown = new Vector2(target.Width, target.Height) / enlarged;
        painter.Canvas.DrawImage(picture.Middle(shown, painter.PixelScale * enlarged, painter.Gpu), target, Painter.Sampling, painter.Paint(Tint()));
    }

    void DrawStretched(Painter painter, Picture picture, SKRect target)
    {
        var image = picture.At(painter.PixelScale, painter.Gpu);
        var scale = image.Width / picture.Size.X;
        var borders = picture.Borders * scale;
        var middle = new SKRectI((int)borders.X, (int)borders.Y, image.Width - (int)borders.Z, image.Height - (int)borders.W);
        // The borders count in pixels of the image: draw at its scale.
        var saved = painter.Canvas.Save();
        painter.Canvas.Translate(target.Left, target.Top);
        painter.Canvas.Scale(1 / scale);
        painter.Canvas.DrawImageNinePatch(image, middle, new(0, 0, target.Width * scale, target.Height * scale), SKFilterMode.Linear, painter.Paint(Tint()));
        painter.Canvas.RestoreToCount(saved);
    }

    void ClipToFill(SKCanvas canvas, SKRect target)
    {
        switch (FillShape)
        {
            case FillShape.Horizontal: target.Right = target.Left + target.Width * Fill; canvas.ClipRect(target); break;
            case FillShape.Vertical: target.Top = target.Bottom - target.Height * Fill; canvas.ClipRect(target); break;
            case FillShape.Radial:
                using (var path = new SKPathBuilder())
                {
                    var reach = target.Width + target.Height;
                    path.MoveTo(target.MidX, target.MidY);
                    path.ArcTo(new(target.MidX - reach, target.MidY - reach, target.MidX + reach, target.MidY + reach), -90, 360 * Fill, false);
                    path.Close();
                    using var wedge = path.Detach();
                    canvas.ClipPath(wedge, antialias: true);
                }
                break;
        }
    }

    SKColorFilter? Tint()
    {
        var color = Color.WithAlpha(1);
        if (color == _tinted) return _tint;
        _tint?.Dispose();
        (_tinted, _tint) = (color, color == Color.White ? null : SKColorFilter.CreateBlendMode(color.ToSkia(), SKBlendMode.Modulate));
        return _tint;
    }

    static SKRect Fit(SKRect bounds, Vector2 size)
    {
        var scale = MathF.Min(bounds.Width / size.X, bounds.Height / size.Y);
        return SKRect.Create(bounds.MidX - size.X * scale / 2, bounds.MidY - size.Y * scale / 2, size.X * scale, size.Y * scale);
    }
}
