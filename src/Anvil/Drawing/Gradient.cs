using System.Numerics;
using SkiaSharp;

namespace Anvil;

public enum GradientDirection { Vertical, Horizontal }

/// <summary>Colours what its node shows from the top to the bottom or from left to right, and can let the lower part fade out.</summary>
public sealed class Gradient : DrawEffect
{
    float _verticalAlphaRatio;

    public GradientDirection Direction { get; set; }
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.Black;

    /// <summary>The share of the height, from below, that can't be seen; above it the drawing comes in gradually.</summary>
    public float VerticalAlphaRatio { get => _verticalAlphaRatio; set => _verticalAlphaRatio = Math.Clamp(value, 0, 1); }

    internal override void Draw(Graphic graphic, Painter painter)
    {
        var bounds = painter.Bounds;
        if (bounds.Width <= 0 || bounds.Height <= 0) return;
        painter.Layer();
        graphic.Draw(painter);
        Vector2 top = new(bounds.Left, bounds.Top), bottom = new(bounds.Left, bounds.Bottom);
        painter.Blend(SKBlendMode.Modulate, top, StartColor, Direction == GradientDirection.Vertical ? bottom : new(bounds.Right, bounds.Top), EndColor);
        if (_verticalAlphaRatio > 0)
            painter.Blend(SKBlendMode.DstIn, bottom with { Y = bounds.Bottom - bounds.Height * _verticalAlphaRatio }, Color.Clear, top, Color.White);
        painter.End();
    }
}
