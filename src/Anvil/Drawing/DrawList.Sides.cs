using System.Numerics;
using SkiaSharp;

namespace Anvil;

/// <summary>What a window of other proportions shows beside the virtual screen.</summary>
public sealed partial class DrawList
{
    /// <summary>What fills the screen goes on to the window's edges: mirrored, without its details, and darker.</summary>
    void DrawBeside(SKCanvas canvas, SKSizeI window, float scale)
    {
        var (width, height) = (Stage.Size.X * scale, Stage.Size.Y * scale);
        var screen = SKRect.Create((window.Width - width) / 2, (window.Height - height) / 2, width, height);
        // Only the picture's rim is drawn out over each side, or a second sun would rise there.
        const float rim = 0.05f;
        var beside = screen.Left > screen.Top;
        var (across, along) = beside ? (-MathF.Max(1, screen.Left / (rim * width)), 1f) : (1f, -MathF.Max(1, screen.Top / (rim * height)));
        foreach (var edge in (ReadOnlySpan<SKPoint>)[new(screen.Left, screen.Top), new(screen.Right, screen.Bottom)])
        {
            var saved = canvas.Save();
            canvas.ResetMatrix();
            canvas.Scale(across, along, beside ? edge.X : 0, beside ? 0 : edge.Y);
            for (var i = 0; i < _count; i++)
            {
                if (_items[i].Graphic is not Image image || !Fills(image.Node)) continue;
                _painter.Alpha = AlphaOf(_items[i]);
                if (_painter.Alpha >= LeastAlpha) image.DrawSoftly(_painter, screen);
            }
            _painter.Alpha = 0.4f;
            var shade = _painter.Paint();
            shade.Color = BarColor.ToSkia().WithAlpha(shade.Color.Alpha);
            canvas.DrawRect(screen, shade);
            canvas.RestoreToCount(saved);
        }
    }

    static bool Fills(Node node)
    {
        if (node.Rect.Size.X < Stage.Size.X || node.Rect.Size.Y < Stage.Size.Y) return false;
        var (low, high) = (Vector2.Transform(node.Rect.Min, node.World), Vector2.Transform(node.Rect.Max, node.World));
        var half = Stage.Size / 2 - Vector2.One;
        return low.X <= -half.X && low.Y <= -half.Y && high.X >= half.X && high.Y >= half.Y;
    }
}
