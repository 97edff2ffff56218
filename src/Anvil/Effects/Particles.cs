using System.Numerics;

namespace Anvil;

public enum EmitterShape { Point, Disc, Ring, Box }

/// <summary>
/// Many small pictures that fly and fade. Ranges are "least,most"; what changes over a particle's life is a list of values at
/// even distances. All particles of an effect are drawn in one call.
/// </summary>
public sealed class Particles : Graphic, IUpdate
{
    struct Grain
    {
        public Vector2 Place, Speed;
        public float Age, Life, Size, Angle, Spin;
    }

    const int Most = 2000;

    Grain[] _grains = [];
    int _count;
    float _time, _owed;
    bool _emitting;

    public Picture? Picture { get; set; }

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; }
    /// <summary>Particles at once, at the beginning of each round.</summary>
    public int Burst { get; set; }
    public float Delay { get; set; }
    public float Duration { get; set; } = 1;
    public bool Loop { get; set; }
    /// <summary>Begins whenever it is enabled.</summary>
    public bool PlaysAtOnce { get; set; } = true;

    public EmitterShape Shape { get; set; }
    /// <summary>The width and height of the shape.</summary>
    public Vector2 Area { get; set; } = new(100);
    /// <summary>Where they fly, in degrees from the right, counter-clockwise.</summary>
    public float Direction { get; set; } = 90;
    /// <summary>The whole angle about the direction in which they spread.</summary>
    public float Spread { get; set; } = 360;
    /// <summary>Fly away from the middle, whatever the direction.</summary>
    public bool Outwards { get; set; }

    public Vector2 Life { get; set; } = new(0.5f, 1);
    public Vector2 Speed { get; set; } = new(100, 200);
    public Vector2 Gravity { get; set; }
    /// <summary>The share of its speed that a particle loses in a second.</summary>
    public float Drag { get; set; }
    public Vector2 Diameter { get; set; } = new(40);
    /// <summary>How a particle lies at first, in degrees.</summary>
    public Vector2 Turn { get; set; }
    /// <summary>How fast it turns, in degrees a second.</summary>
    public Vector2 Spin { get; set; }

    /// <summary>Its size over its life, as a share of the diameter.</summary>
    public float[] Sizes { get; set; } = [1];
    /// <summary>Its colour over its life.</summary>
    public Color[] Colors { get; set; } = [Color.White, Color.White.WithAlpha(0)];
    /// <summary>Adds its light to what lies below.</summary>
    public bool Glow { get; set; }
    /// <summary>Particles stay where they are when the node moves on.</summary>
    public bool StaysBehind { get; set; }

    public int Count => _count;

    /// <summary>There is, or will be, something to see.</summary>
    public bool IsPlaying => _emitting || _count > 0;

    public void Play() => (_emitting, _time, _owed) = (true, -Delay, Burst);

    /// <summary>Ends all at once.</summary>
    public void Stop() => (_emitting, _count) = (false, 0);

    /// <summary>Lets those in the air live on.</summary>
    public void StopEmitting() => _emitting = false;

    public void Update()
    {
        var delta = Stage.Current.Clock.Delta;
        for (var i = 0; i < _count; i++)
        {
            ref var grain = ref _grains[i];
            grain.Age += delta;
            if (grain.Age >= grain.Life)
            {
                grain = _grains[--_count];
                i--;
                continue;
            }
            grain.Speed = grain.Speed * MathF.Pow(1 - Math.Clamp(Drag, 0, 0.999f), delta) + Gravity * delta;
            grain.Place += grain.Speed * delta;
            grain.Angle += grain.Spin * delta;
        }
        if (_emitting) Emit(delta);
    }

    protected override void OnEnable()
    {
        if (PlaysAtOnce) Play();
    }

    protected override void OnDisable() => Stop();

    /// <summary>They fly anywhere.</summary>
    protected internal override float Overhang => 3000;

    protected internal override void Draw(Painter painter)
    {
        if (_count == 0 || Picture is null) return;
        var largest = 0f;
        foreach (var size in Sizes) largest = MathF.Max(largest, size);
        var (middle, longer) = (Picture.Size / 2, MathF.Max(Picture.Size.X, Picture.Size.Y));
        for (var i = 0; i < _count; i++)
        {
            ref var grain = ref _grains[i];
            var share = grain.Age / grain.Life;
            var (sin, cos) = MathF.SinCos(-grain.Angle * (MathF.PI / 180));
            var way = new Vector2(cos, sin) * (grain.Size * Along(Sizes, share, static (a, b, t) => a + (b - a) * t) / longer);
            var corner = new Vector2(grain.Place.X - way.X * middle.X + way.Y * middle.Y, -grain.Place.Y - way.Y * middle.X - way.X * middle.Y);
            painter.Sketch.AddDot(new(corner, Along(Colors, share, Color.Lerp).ToSkia(), way));
        }
        var outer = painter.Place;
        if (StaysBehind && Matrix3x2.Invert(Node.World, out var back)) painter.Place = Painter.Flipped(back) * outer;
        painter.DrawSwarm(Picture, _count, largest * Diameter.Y / longer, Glow);
        painter.Place = outer;
    }

    void Emit(float delta)
    {
        _time += delta;
        if (_time < 0) return;
        _owed += Rate * MathF.Min(delta, _time);
        for (; _owed >= 1; _owed--) Add();
        if (_time < Duration) return;
        if (Loop && Duration > 0) (_time, _owed) = (_time % Duration, _owed + Burst);
        else _emitting = false;
    }

    void Add()
    {
        if (_count == _grains.Length)
        {
            if (_count >= Most) return;
            Array.Resize(ref _grains, Math.Max(16, _count * 2));
        }
        var around = Stage.Current.Host.Random.NextSingle() * MathF.Tau;
        var circle = new Vector2(MathF.Cos(around), MathF.Sin(around));
        var place = Area / 2 * Shape switch
        {
            EmitterShape.Disc => circle * MathF.Sqrt(Stage.Current.Host.Random.NextSingle()),
            EmitterShape.Ring => circle,
            EmitterShape.Box => new(Pick(new(-1, 1)), Pick(new(-1, 1))),
            _ => Vector2.Zero,
        };
        var way = (Direction + Spread * (Stage.Current.Host.Random.NextSingle() - 0.5f)) * (MathF.PI / 180);
        var towards = Outwards && place != Vector2.Zero ? Vector2.Normalize(place) : new(MathF.Cos(way), MathF.Sin(way));
        var (speed, size) = (towards * Pick(Speed), Pick(Diameter));
        if (StaysBehind) (place, speed, size) = (Node.ToWorld(place), Vector2.TransformNormal(speed, Node.World), size * MathF.Abs(Node.WorldScale.X));
        _grains[_count++] = new() { Place = place, Speed = speed, Size = size, Life = Pick(Life), Angle = Pick(Turn), Spin = Pick(Spin) };
    }

    static float Pick(Vector2 range) => range.X + (range.Y - range.X) * Stage.Current.Host.Random.NextSingle();

    static T Along<T>(T[] values, float share, Func<T, T, float, T> mix)
    {
        var at = share * (values.Length - 1);
        var before = (int)at;
        return before + 1 < values.Length ? mix(values[before], values[before + 1], at - before) : values[^1];
    }
}
