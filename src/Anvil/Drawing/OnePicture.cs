using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Anvil;

/// <summary>
/// Draws the images below its node as one, as long as they lie still against each other. What looks alike shares its picture.
/// Nothing else is to be drawn between them.
/// </summary>
public sealed class OnePicture : Component
{
    /// <summary>An image as it lies in the node's space, y down.</summary>
    internal readonly record struct Part(Picture Picture, Matrix3x2 Place, SKRect Area, SKColor Color);

    internal sealed record Look(Part[] Parts, Picture Picture, SKRect Area);

    const int MostLooks = 300;

    readonly List<Part> _parts = [];
    int _before;
    long _frame;
    bool _still;
    Look? _look;

    internal void Clear() => _parts.Clear();

    /// <summary>Adds an image; false when it can't be a part.</summary>
    internal bool Add(Graphic graphic, float alpha)
    {
        if (graphic is not Image { Picture: { } picture, Fill: 1, KeepAspect: false, Effect: null } || picture.Borders != Vector4.Zero) return false;
        var node = graphic.Node;
        var place = Matrix3x2.Identity;
        for (var at = node; at != Node; at = at.Parent!) place *= at.Local;
        Vector2 low = node.Rect.Min, high = node.Rect.Max;
        _parts.Add(new(picture, Painter.Flipped(place), new(low.X, -high.Y, high.X, -low.Y), graphic.Color.WithAlpha(alpha).ToSkia()));
        return true;
    }

    /// <summary>Draws them as one. False when they have moved or changed since the last time: who moves goes on doing so.</summary>
    /// <param name="looks">What was drawn so before.</param>
    internal bool Draw(Painter painter, Dictionary<int, Look> looks)
    {
        var parts = CollectionsMarshal.AsSpan(_parts);
        var hash = new HashCode();
        foreach (ref readonly var part in parts) hash.Add(part);
        var (now, frame) = (hash.ToHashCode(), Stage.Current.Clock.Frame);
        if (frame != _frame) (_still, _before, _frame) = (now == _before, now, frame);
        if (!_still || now != _before) return false;
        if (_look is null || !parts.SequenceEqual(_look.Parts))
            if (!looks.TryGetValue(now, out _look) || !parts.SequenceEqual(_look.Parts))
            {
                if (looks.Count == MostLooks) looks.Clear();
                looks[now] = _look = Compose(parts);
            }
        painter.Draw(_look.Picture, _look.Area);
        return true;
    }

    static Look Compose(ReadOnlySpan<Part> parts)
    {
        var whole = SKRect.Empty;
        foreach (var part in parts) whole.Union(Painter.ToSkia(part.Place).MapRect(part.Area));
        whole = SKRect.Create(MathF.Floor(whole.Left), MathF.Floor(whole.Top), MathF.Ceiling(whole.Width) + 1, MathF.Ceiling(whole.Height) + 1);
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(whole.Width, whole.Height));
        foreach (var part in parts)
        {
            canvas.SetMatrix(Painter.ToSkia(part.Place * Matrix3x2.CreateTranslation(-whole.Left, -whole.Top)));
            part.Picture.DrawOn(canvas, part.Area, part.Color);
        }
        return new([.. parts], new("", recorder.EndRecording()), whole);
    }
}
