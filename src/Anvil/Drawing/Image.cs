using System.Numerics;
using SkiaSharp;

namespace Anvil;

public enum FillShape { Horizontal, Vertical, Radial }

/// <summary>Shows a picture in the node's rectangle; a plain coloured rectangle when it has none.</summary>
public class Image : Graphic
{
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
        var area = KeepAspect && Picture is not null ? Fit(painter.Bounds, Picture.Size) : painter.Bounds;
        if (Fill < 1) ShowShare(painter, area);
        if (Picture is null) painter.Fill(area, Color);
        else if (Picture.Borders != Vector4.Zero) painter.DrawStretched(Picture, area, Color);
        else if (painter.FillsWindow) DrawWide(painter, Picture, area);
        else painter.Draw(Picture, area, Color);
        if (Fill < 1) painter.End();
    }

    /// <summary>Shows the middle of a landscape that was drawn wider than the screen; one that wasn't is enlarged to cover the window.</summary>
    void DrawWide(Painter painter, Picture picture, SKRect area)
    {
        var enlarged = MathF.Max(1, MathF.Max(area.Width / picture.Size.X, area.Height / picture.Size.Y));
        painter.DrawMiddle(picture, new Vector2(area.Width, area.Height) / enlarged, area, Color);
    }

    void ShowShare(Painter painter, SKRect area)
    {
        switch (FillShape)
        {
            case FillShape.Horizontal: painter.Inside(area with { Right = area.Left + area.Width * Fill }); break;
            case FillShape.Vertical: painter.Inside(area with { Top = area.Bottom - area.Height * Fill }); break;
            case FillShape.Radial: painter.InsideWedge(area, Fill); break;
        }
    }

    static SKRect Fit(SKRect bounds, Vector2 size)
    {
        var scale = MathF.Min(bounds.Width / size.X, bounds.Height / size.Y);
        return SKRect.Create(bounds.MidX - size.X * scale / 2, bounds.MidY - size.Y * scale / 2, size.X * scale, size.Y * scale);
    }
}
