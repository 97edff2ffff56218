using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>Tells a swipe to the right from one to the left.</summary>
public sealed class ScrollInput : Component, IPointerDrag
{
    const int Right = 0, Left = 1, None = 2;
    const float ShortestSwipe = 10;

    public ScrollView? scroll;

    /// <summary>Gets 0 for a swipe to the right, 1 for one to the left and 2 for neither.</summary>
    public Action<int>? endDragAction;

    Vector2 _startPos;

    protected override void OnCreate() => RaycastArea.Ensure(Node);

    public void DragStarted(PointerEvent pointer) => _startPos = pointer.Position;
    public void Dragged(PointerEvent pointer) { }
    public void DragEnded(PointerEvent pointer) => endDragAction?.Invoke(Direction(pointer.Position - _startPos));

    public static int Direction(Vector2 way) =>
        MathF.Abs(way.X) <= ShortestSwipe || MathF.Abs(way.X) <= MathF.Abs(way.Y) ? None : way.X > 0 ? Right : Left;
}
