using System.Numerics;
using Anvil;
using MainGame;
using SkiaSharp;

namespace Tilewren.Bench.Frames;

/// <summary>
/// What the game shows at one moment, drawn with the least that anybody could do, and only where the game itself drew anew: one
/// prepared picture for each tile, figure, button and text, on whole pixels where it lies still, and the particles of an effect in one call.
/// It keeps no backdrop: what lies still below what moves is drawn anew, so it isn't the fastest that can be.
/// </summary>
sealed class BareScene
{
    /// <summary>What the scenes of one play share: the pictures by their looks and sizes, and where things were in the scene before.</summary>
    public sealed class Stock
    {
        internal readonly Dictionary<(object Look, int Width, int Height), SKImage> Pictures = [];
        internal readonly Dictionary<Node, SKMatrix> Places = [];
    }

    static readonly SKSamplingOptions Linear = new(SKFilterMode.Linear);
    static readonly SKPaint Paint = new() { IsAntialias = true };

    readonly record struct Thing(SKImage Picture, SKMatrix Place, SKRect Area, SKRectI Bounds, bool Still, Swarm? Particles);
    sealed record Swarm(SKRect[] Sources, SKRotationScaleMatrix[] Places, SKColor[] Colors);

    readonly List<Thing> _things = [];
    readonly SKRectI[] _areas;

    public BareScene(DrawList shown, IEnumerable<Graphic> graphics, SKSizeI size, Stock stock)
    {
        _areas = [.. shown.Changes];
        var scale = DrawList.Fit(size);
        var view = new Matrix3x2(scale, 0, 0, -scale, size.Width / 2f, size.Height / 2f);
        var seen = new HashSet<MahjongItem>();
        foreach (var graphic in graphics)
        {
            if (graphic is RaycastArea or Particles { Count: 0 }) continue;
            if (graphic is Skeleton { Idle.Length: > 0 } figure)
            {
                AddParts(figure, figure.Node.World * view, stock);
                continue;
            }
            var particles = graphic as Particles;
            var tile = particles is null ? graphic.Node.GetInParents<MahjongItem>() : null;
            if (tile is not null && !seen.Add(tile)) continue;
            var node = tile?.Node ?? graphic.Node;
            var (low, high) = particles is null ? (node.Rect.Min, node.Rect.Max) : (-Middle(particles) / 2, Middle(particles) / 2);
            var matrix = node.World * view;
            var pixels = Vector2.Min((high - low) * new Vector2(matrix.M11, matrix.M12).Length(), new(size.Width, size.Height));
            if (pixels.X < 1 || pixels.Y < 1) continue;
            var key = (tile?.IconId ?? (object)graphic, (int)pixels.X, (int)pixels.Y);
            if (!stock.Pictures.TryGetValue(key, out var picture)) picture = stock.Pictures[key] = Prepare(key.Item2, key.Item3);
            var place = ToSkia(matrix);
            var still = graphic is not (Particles or Skeleton) && place is { SkewX: 0, SkewY: 0 } && stock.Places.GetValueOrDefault(node) == place;
            stock.Places[node] = place;
            var area = new SKRect(low.X, -high.Y, high.X, -low.Y);
            // Particles lie about.
            var reach = particles is null ? area : new SKRect(area.Left, area.Top, area.Right + 200, area.Bottom + 200);
            _things.Add(new(picture, place, area, SKRectI.Round(place.MapRect(reach)), still, particles is null ? null : Scatter(particles.Count, picture, (high - low).X)));
        }
    }

    /// <summary>A figure that never rests: each of its pictures moves by itself.</summary>
    void AddParts(Skeleton figure, in Matrix3x2 view, Stock stock)
    {
        foreach (var bone in figure.Rig.Bones)
        {
            if (bone.Picture is not { } part || !bone.Rest.Active) continue;
            var place = ToSkia(figure.PlaceOf(bone.Name)!.Value * view);
            var area = SKRect.Create(-bone.Pivot.X * part.Size.X, (bone.Pivot.Y - 1) * part.Size.Y, part.Size.X, part.Size.Y);
            var bounds = place.MapRect(area);
            if (!stock.Pictures.TryGetValue((part, 0, 0), out var picture)) picture = stock.Pictures[(part, 0, 0)] = Prepare((int)bounds.Width, (int)bounds.Height);
            _things.Add(new(picture, place, area, SKRectI.Round(bounds), Still: false, Particles: null));
        }
    }

    static SKMatrix ToSkia(in Matrix3x2 matrix) => new(matrix.M11, -matrix.M21, matrix.M31, matrix.M12, -matrix.M22, matrix.M32, 0, 0, 1);

    public void Show(WindowHost host) => host.Show(surface => Draw(surface.Canvas), _areas);

    void Draw(SKCanvas canvas)
    {
        foreach (var changed in _areas)
        {
            var whole = canvas.Save();
            canvas.ResetMatrix();
            canvas.ClipRect(changed);
            canvas.Clear(SKColors.Black);
            foreach (var (picture, place, area, bounds, still, particles) in _things)
            {
                if (!bounds.IntersectsWith(changed)) continue;
                canvas.SetMatrix(still ? SKMatrix.Identity : place);
                if (particles is not null) canvas.DrawAtlas(picture, particles.Sources, particles.Places, particles.Colors, SKBlendMode.Modulate, Linear, Paint);
                else if (still) canvas.DrawImage(picture, bounds.Left, bounds.Top, SKSamplingOptions.Default);
                else canvas.DrawImage(picture, area, Linear, Paint);
            }
            canvas.RestoreToCount(whole);
        }
    }

    /// <summary>The size of a particle in the middle of its life.</summary>
    static Vector2 Middle(Particles particles) => new((particles.Diameter.X + particles.Diameter.Y) / 2 * particles.Sizes[particles.Sizes.Length / 2]);

    static Swarm Scatter(int count, SKImage picture, float size) => new(
        [.. Enumerable.Repeat(SKRect.Create(picture.Width, picture.Height), count)],
        [.. Enumerable.Range(0, count).Select(i => new SKRotationScaleMatrix(size / picture.Width, 0, i * 37 % 200 - size / 2, i * 53 % 200 - size / 2))],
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
