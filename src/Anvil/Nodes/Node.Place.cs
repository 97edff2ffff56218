using System.Numerics;

namespace Anvil;

/// <summary>Where a node is: places, angles and scales, and the matrix they make, kept until something above changes.</summary>
public sealed partial class Node
{
    Vector3 _scale = Vector3.One, _angles;
    Matrix3x2 _world = Matrix3x2.Identity, _local = Matrix3x2.Identity;
    float _depth;
    bool _stale = true;
    Place _columnPlace;
    Arrangement _arrangement;

    /// <summary>Place in the parent's space. Z is kept for callers who count with it; the screen shows x and y.</summary>
    public Vector3 LocalPosition
    {
        get
        {
            Refresh();
            return new(Rect.AnchorPoint(Parent?.Rect) + Rect.AnchoredPosition, _depth);
        }
        set
        {
            Parent?.Refresh();
            if (_depth != value.Z) { _depth = value.Z; Invalidate(); }
            Rect.AnchoredPosition = value.AsVector2() - Rect.AnchorPoint(Parent?.Rect);
        }
    }

    /// <summary>Place in the world, whose origin is the middle of the screen.</summary>
    public Vector3 Position
    {
        get { Refresh(); return new(_world.Translation, WorldDepth); }
        set
        {
            var depth = value.Z - (Parent?.WorldDepth ?? 0);
            var point = value.AsVector2();
            LocalPosition = new(Parent?.ToLocal(point) ?? point, depth);
        }
    }

    public Vector3 Scale
    {
        get => _scale;
        set { if (_scale != value) { _scale = value; Invalidate(); } }
    }

    /// <summary>Turns about the three axes, in degrees. About x and y a flat thing only gets narrower, as a turned card does.</summary>
    public Vector3 Angles
    {
        get => _angles;
        set { if (_angles != value) { _angles = value; Invalidate(); } }
    }

    /// <summary>The turn in the plane of the screen, counter-clockwise in degrees.</summary>
    public float Angle { get => _angles.Z; set => Angles = _angles with { Z = value }; }

    public float WorldAngle => _angles.Z + (Parent?.WorldAngle ?? 0);

    public Vector2 WorldScale => _scale.AsVector2() * (Parent?.WorldScale ?? Vector2.One);

    float WorldDepth => _depth + (Parent?.WorldDepth ?? 0);

    /// <summary>Takes a point of the node's own space to the world.</summary>
    public Matrix3x2 World { get { Refresh(); return _world; } }

    /// <summary>Takes a point of the node's own space to the parent's.</summary>
    internal Matrix3x2 Local { get { Refresh(); return _local; } }

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, World);

    /// <summary>The point of the node's own space that lies there; the node's origin when it has no size to speak of.</summary>
    public Vector2 ToLocal(Vector2 world) =>
        Matrix3x2.Invert(World, out var inverse) ? Vector2.Transform(world, inverse) : Vector2.Zero;

    /// <summary>
    /// Where it goes while the screen is wide; by default where it is anyhow. Code that moves such a node does so only until the
    /// window changes its shape: what is to move hangs in it.
    /// </summary>
    internal Place? WidePlace { get; set; }

    internal Place Place
    {
        get => new(Rect.AnchorMin, Rect.AnchorMax, Rect.Pivot, Rect.SizeDelta, Rect.AnchoredPosition, Scale);
        set
        {
            (Rect.AnchorMin, Rect.AnchorMax, Rect.Pivot) = (value.AnchorMin, value.AnchorMax, value.Pivot);
            (Rect.SizeDelta, Rect.AnchoredPosition, Scale) = (value.SizeDelta, value.Anchored, value.Scale);
        }
    }

    /// <summary>Takes the places of an arrangement, with all below.</summary>
    internal void Arrange(Arrangement arrangement)
    {
        if (arrangement == _arrangement) return;
        if (WidePlace is { } wide)
        {
            if (_arrangement == Arrangement.Column) _columnPlace = Place;
            Place = arrangement switch { Arrangement.Wide => wide, Arrangement.WideMirrored => wide.Mirrored, _ => _columnPlace };
        }
        _arrangement = arrangement;
        foreach (var child in _children) child.Arrange(arrangement);
    }

    /// <summary>Everything below depends on this node's place: it is worked out anew when next asked for.</summary>
    internal void Invalidate()
    {
        if (_stale) return;
        _stale = true;
        foreach (var child in _children) child.Invalidate();
    }

    internal void Refresh()
    {
        if (!_stale) return;
        Parent?.Refresh();
        Rect.Measure(Parent?.Rect);
        _local = Turned();
        _local.Translation = Rect.AnchorPoint(Parent?.Rect) + Rect.AnchoredPosition;
        _world = Parent is null ? _local : _local * Parent._world;
        _stale = false;
    }

    Matrix3x2 Turned()
    {
        if (_angles == Vector3.Zero) return Matrix3x2.CreateScale(_scale.X, _scale.Y);
        var radians = _angles * (MathF.PI / 180);
        if (_angles is { X: 0, Y: 0 }) return Matrix3x2.CreateScale(_scale.X, _scale.Y) * Matrix3x2.CreateRotation(radians.Z);
        var turn = Matrix4x4.CreateFromYawPitchRoll(radians.Y, radians.X, radians.Z);
        return Matrix3x2.CreateScale(_scale.X, _scale.Y) * new Matrix3x2(turn.M11, turn.M12, turn.M21, turn.M22, 0, 0);
    }
}
