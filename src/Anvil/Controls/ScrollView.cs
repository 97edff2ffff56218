using System.Numerics;

namespace Anvil;

/// <summary>
/// Shows a part of a larger content, which the pointer drags and the wheel turns; thrown, it glides on. The content is a child of the viewport and
/// never leaves its bounds; a smaller one stays at the top left.
/// </summary>
public class ScrollView : Component, IPointerDrag, IPointerWheel, ILateUpdate
{
    /// <summary>The share of the speed that is left after a second.</summary>
    const float Glide = 0.135f;
    const float WheelStep = 120;

    Vector2 _speed, _dragged, _reported;
    bool _dragging;

    /// <summary>The position changed, to this. Told once a frame.</summary>
    public event Action<Vector2>? Moved;

    public Node? Content { get; set; }
    /// <summary>Where the content is seen; the own node when it isn't set. It clips.</summary>
    public Node? Viewport { get; set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>How far it is scrolled: x from 0 at the left to 1, y from 1 at the top to 0 at the bottom.</summary>
    [NotAuthored]
    public Vector2 Position
    {
        get
        {
            var (start, spare) = Measure();
            return new(spare.X > 0 ? start.X / spare.X : 0, spare.Y > 0 ? start.Y / spare.Y : 1);
        }
        set => ScrollTo(value * Measure().Spare);
    }

    public void Stop() => _speed = Vector2.Zero;

    public void DragStarted(PointerEvent pointer) => _dragging = true;

    public void Dragged(PointerEvent pointer) =>
        _dragged += Node.ToLocal(pointer.Position) - Node.ToLocal(pointer.Position - pointer.Delta);

    public void DragEnded(PointerEvent pointer) => _dragging = false;

    public void PointerWheel(Vector2 notches)
    {
        Stop();
        _dragged -= (Vertical ? notches : new(-notches.Y, 0)) * WheelStep;
    }

    public void LateUpdate()
    {
        var delta = Stage.Current.Clock.RealDelta;
        // A finger on a gliding list holds it.
        if (Stage.Current.Pointers.PressedThisFrame) Stop();
        if (_dragging && delta > 0) _speed = Vector2.Lerp(_speed, _dragged / delta, MathF.Min(1, delta * 20));
        else if (_speed.LengthSquared() < 400) Stop();
        else
        {
            _dragged += _speed * delta;
            _speed *= MathF.Pow(Glide, delta);
        }
        ScrollTo(Measure().Start - _dragged);
        _dragged = Vector2.Zero;
        if (Position is var position && position != _reported) Moved?.Invoke(_reported = position);
    }

    protected override void OnCreate()
    {
        RaycastArea.Ensure(Node);
        (Viewport ?? Node).GetOrAdd<Clip>();
        _reported = Position;
    }

    protected override void OnDisable()
    {
        Stop();
        _dragging = false;
    }

    /// <summary>Where in the content the viewport's lower left corner is, and how much larger the content is.</summary>
    (Vector2 Start, Vector2 Spare) Measure()
    {
        if (Content is null) return default;
        var view = (Viewport ?? Node).Rect;
        var scale = Content.Scale.AsVector2();
        var place = Content.LocalPosition;
        return (view.Min - place.AsVector2() - Content.Rect.Min * scale, Content.Rect.Size * scale - view.Size);
    }

    void ScrollTo(Vector2 start)
    {
        if (Content is null) return;
        var (now, spare) = Measure();
        start = new(
            Horizontal ? Math.Clamp(start.X, 0, MathF.Max(0, spare.X)) : now.X,
            Vertical ? Math.Clamp(start.Y, MathF.Min(0, spare.Y), MathF.Max(spare.Y, MathF.Min(0, spare.Y))) : now.Y);
        Content.Rect.AnchoredPosition += now - start;
    }
}
