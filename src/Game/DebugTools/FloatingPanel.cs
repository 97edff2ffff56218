using System.Numerics;
using Anvil;
using WrynFramework;

namespace GameScripts.DebugMode;

/// <summary>A button that can be dragged out of the way; a click opens the <see cref="DebugPanel"/>.</summary>
public sealed class FloatingPanel : Component, IPointerPress, IPointerDrag, IPointerClick
{
    /// <summary>A press that moved the button further is no click.</summary>
    const float ClickReach = 50;

    Vector2 _dragOffset;
    Vector3 _touchPos;
    bool _isDragging, _moved;

    /// <summary>The area in which the pointer is followed.</summary>
    public Node? content;

    public void PointerDown(PointerEvent pointer)
    {
        (_isDragging, _moved) = (true, false);
        _dragOffset = Node.Rect.AnchoredPosition - PointIn(pointer);
        _touchPos = Node.LocalPosition;
    }

    public void PointerUp(PointerEvent pointer) => _isDragging = false;

    public void Dragged(PointerEvent pointer)
    {
        if (!_isDragging) return;
        Node.Rect.AnchoredPosition = PointIn(pointer) + _dragOffset;
        _moved |= Vector3.Distance(_touchPos, Node.LocalPosition) > ClickReach;
    }

    public void PointerClick(PointerEvent pointer)
    {
        if (!_moved && UIMgr.S.FindPanel<DebugPanel>() is null) UIMgr.S.OpenPanel<DebugPanel>();
    }

    protected override void OnCreate() => RaycastArea.Ensure(Node);

    Vector2 PointIn(PointerEvent pointer) => (content ?? Node.Parent!).ToLocal(pointer.Position);
}
