using System.Numerics;
using Anvil;
using MainGame;
using SkiaSharp;

namespace Tilewren.Bench.Frames;

/// <summary>
/// What the game shows at one moment, drawn with the least that anybody could do: one prepared picture for each tile, button and
/// text, and the particles of an effect in one call.
/// </summary>
sealed class BareScene
{
    static readonly SKSamplingOptions Linear = new(SKFilterMode.Linear);
    static readonly SKPaint Paint = new() { IsAntialias = true };

    readonly record struct Thing(SKImage Picture, SKMatrix Place, SKRect Area, Swarm? Particles);
    sealed record Swarm(SKRect[] Sources, SKRotationScaleMatrix[] Places, SKColor[] Colors);

    readonly List<Thing> _things = [];

    /// <param name="prepared">The pictures by their looks and sizes, for all scenes.</param>
    public BareScene(Stage stage, SKSizeI size, Dictionary<(object Look, int Width, int Height), SKImage> prepared)
    {
        var scale = DrawList.Fit(size);
        var view = new Matrix3x2(scale, 0, 0, -scale, size.Width / 2f, size.Height / 2f);
        var seen = new HashSet<MahjongItem>();
        foreach (var graphic in stage.DrawList.Visible)
        {
            if (graphic is RaycastArea or Particles { Count: 0 }) continue;
            var particles = graphic as Particles;
            var tile = particles is null ? graphic.Node.GetInParents<MahjongItem>() : null;
            if (tile is not null && !seen.Add(tile)) continue;
            var node = tile?.Node ?? graphic.Node;
            var (low, high, place) = (node.Rect.Min, node.Rect.Max, node.World * view);
            var pixels = particles is null ? Vector2.Min((high - low) * new Vector2(place.M11, place.M12).Length(), new(size.Width, size.Height)) : new(24);
            if (pixels.X < 1 || pixels.Y < 1) continue;
            var key = (tile?.IconId ?? (object)graphic, (int)pixels.X, (int)pixels.Y);
            if (!prepared.TryGetValue(key, out var picture)) picture = prepared[key] = Prepare(key.Item2, key.Item3);
            _things.Add(new(
                picture, new(place.M11, -place.M21, place.M31, place.M12, -place.M22, place.M32, 0, 0, 1), new(low.X, -high.Y, high.X, -low.Y),
                particles is null ? null : Scatter(particles.Count)));
        }
    }

    public void Draw(SKCanvas canvas)
    {
        canvas.ResetMatrix();
        canvas.Clear(SKColors.Black);
        foreach (var (picture, place, area, particles) in _things)
        {
            canvas.SetMatrix(place);
            if (particles is null) canvas.DrawImage(picture, area, Linear, Paint);
            else canvas.DrawAtlas(picture, particles.Sources, particles.Places, particles.Colors, SKBlendMode.Modulate, Linear, Paint);
        }
    }

    static Swarm Scatter(int count) => new(
        [.. Enumerable.Repeat(SKRect.Create(24, 24), count)],
        [.. Enumerable.Range(0, count).Select(i => SKRotationScaleMatrix.CreateTranslation(i * 37 % 200 - 100, i * 53 % 200 - 100))],
        [.. Enumerable.Repeat(SKColors.White, count)]);

    /// <summary>Soft corners, as most of what there is has them: what counts is the number of pixels.</summary>
    static SKImage Prepare(int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height));
        using var paint = new SKPaint { Color = new(0x80, 0xC0, 0xA0), IsAntialias = true };
        surface.Canvas.DrawRoundRect(0, 0, width, height, width / 10f, width / 10f, paint);
        return surface.Snapshot();
    }
}
