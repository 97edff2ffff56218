using System.Numerics;

namespace Anvil;

/// <summary>
/// The rectangle of a node: its size and where it hangs in its parent's rectangle. Y points up.
/// The node's own origin is the rectangle's pivot.
/// </summary>
public sealed class Rect
{
    static readonly Vector2 Middle = new(0.5f);

    readonly Node _node;
    Vector2 _anchorMin = Middle, _anchorMax = Middle, _pivot = Middle, _sizeDelta = new(100), _anchored;
    Vector2 _size;

    internal Rect(Node node) => _node = node;

    public Node Node => _node;

    /// <summary>Where the lower left corner hangs, as a share of the parent's size.</summary>
    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value); }

    /// <summary>Where the upper right corner hangs, as a share of the parent's size.</summary>
    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value); }

    /// <summary>The point of the rectangle that is the node's position, as a share of its size.</summary>
    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value); }

    /// <summary>What the size has beyond the distance of the anchors.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set => Set(ref _sizeDelta, value); }

    /// <summary>The pivot's place, seen from the anchors.</summary>
    public Vector2 AnchoredPosition { get => _anchored; set => Set(ref _anchored, value); }

    public Vector2 OffsetMin
    {
        get => _anchored - _sizeDelta * _pivot;
        set
        {
            var change = value - OffsetMin;
            Set(ref _sizeDelta, _sizeDelta - change);
            Set(ref _anchored, _anchored + change * (Vector2.One - _pivot));
        }
    }

    public Vector2 OffsetMax
    {
        get => _anchored + _sizeDelta * (Vector2.One - _pivot);
        set
        {
            var change = value - OffsetMax;
            Set(ref _sizeDelta, _sizeDelta + change);
            Set(ref _anchored, _anchored + change * _pivot);
        }
    }

    /// <summary>The size it has now. Setting it keeps the anchors and changes <see cref="SizeDelta"/>.</summary>
    public Vector2 Size
    {
        get { _node.Refresh(); return _size; }
        set => SizeDelta = value - (_anchorMax - _anchorMin) * ParentSize;
    }

    public float Width { get => Size.X; set => Size = new(value, Size.Y); }
    public float Height { get => Size.Y; set => Size = new(Size.X, value); }

    /// <summary>The lower left corner in the node's own space.</summary>
    public Vector2 Min => -_pivot * Size;

    /// <summary>The upper right corner in the node's own space.</summary>
    public Vector2 Max => (Vector2.One - _pivot) * Size;

    public Vector2 Center => (Vector2.One / 2 - _pivot) * Size;

    public bool Contains(Vector2 local)
    {
        Vector2 min = Min, max = Max;
        return local.X >= min.X && local.Y >= min.Y && local.X <= max.X && local.Y <= max.Y;
    }

    /// <summary>Fills the parent's rectangle.</summary>
    public void Stretch()
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        (SizeDelta, AnchoredPosition) = (Vector2.Zero, Vector2.Zero);
    }

    Vector2 ParentSize => _node.Parent?.Rect.Size ?? Vector2.Zero;

    /// <summary>The point of the parent's space from which <see cref="AnchoredPosition"/> counts. The parent is fresh.</summary>
    internal Vector2 AnchorPoint(Rect? parent) =>
        parent is null ? Vector2.Zero : (_anchorMin + (_anchorMax - _anchorMin) * _pivot - parent._pivot) * parent._size;

    internal void Measure(Rect? parent) =>
        _size = parent is null ? _sizeDelta : (_anchorMax - _anchorMin) * parent._size + _sizeDelta;

    internal void CopyFrom(Rect other)
    {
        (_anchorMin, _anchorMax, _pivot) = (other._anchorMin, other._anchorMax, other._pivot);
        (_sizeDelta, _anchored) = (other._sizeDelta, other._anchored);
        _node.Invalidate();
    }

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        _node.Invalidate();
    }
}
