using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>
/// Touch: the tile follows the finger and tells what happens; the board's touch controller listens and says which
/// touches count.
/// </summary>
public sealed partial class MahjongItem : IPointerPress, IPointerDrag
{
    /// <summary>How far the finger goes before it drags.</summary>
    public const float DragThreshold = 50;

    /// <summary>The former way to tell a drag: how far the finger goes at once.</summary>
    const float ClassicDragStep = 10;

    /// <summary>How long a tile takes to catch up with the finger that began to drag it.</summary>
    const float CatchUpDuration = 0.08f;

    PointerEvent? _finger;
    Vector2 _grip;
    bool _startMove;

    /// <summary>The tile was pressed.</summary>
    public Action<MahjongItem>? OnTouchMahjongStart;
    /// <summary>An accepted touch became a drag.</summary>
    public Action<MahjongItem>? OnTouchMahjongStartMove;
    /// <summary>An accepted touch ended; the flag tells whether it was a drag.</summary>
    public Action<MahjongItem, bool>? OnTouchMahjongEnd;
    /// <summary>An accepted touch ended without the player letting go: the window lost the focus, or the finger was lost.</summary>
    public Action<MahjongItem>? OnTouchMahjongLost;
    /// <summary>The tile was tapped in the tray.</summary>
    public Action<MahjongItem>? OnHolderClick;

    /// <summary>The touch that is going on was accepted.</summary>
    public bool TouchMove { get; private set; }

    public bool IsMoving() => _startMove;

    /// <summary>Accepts the touch that is going on, or lets go of it.</summary>
    public void UpdateTouchMove(bool touchMove)
    {
        TouchMove = touchMove;
        if (touchMove) Lift();
    }

    /// <summary>Drops all listeners but that of taps in the tray.</summary>
    public void CleanEvents()
    {
        OnTouchMahjongStart = OnTouchMahjongStartMove = OnTouchMahjongLost = null;
        OnTouchMahjongEnd = null;
    }

    void IPointerPress.PointerDown(PointerEvent pointer)
    {
        if (_turnAnim || _finger is not null) return;
        (_finger, _startMove) = (pointer, false);
        _grip = Place2D - pointer.Position;
        OnTouchMahjongStart?.Invoke(this);
    }

    void IPointerDrag.Dragged(PointerEvent pointer)
    {
        if (!TouchMove || pointer != _finger) return;
        if (!_startMove && IsDrag(pointer))
        {
            _startMove = true;
            // It may still be on its way back from the last drag.
            Node.StopTweens(Property.Place);
            OnTouchMahjongStartMove?.Invoke(this);
            CatchUp();
        }
        if (_startMove || !GameVersionMgr.S.IsNewDrag()) Follow();
    }

    void IPointerPress.PointerUp(PointerEvent pointer)
    {
        if (pointer != _finger) return;
        var (accepted, moved) = (TouchMove, _startMove);
        ForgetTouch();
        if (accepted && pointer.Cancelled) OnTouchMahjongLost?.Invoke(this);
        else if (accepted) OnTouchMahjongEnd?.Invoke(this, moved);
        else if (InHolder && !pointer.Cancelled) OnHolderClick?.Invoke(this);
    }

    /// <summary>Flies back to where it was taken from.</summary>
    public async Task BackToOrigin()
    {
        if (Selected) PlaySelectAnim();
        VibrateHelper.TouchVibrate();
        StopSwayAnim();
        _ = content.ScaleTo(1, 0.05f);
        await Node.MoveTo(OriginPosition, 0.2f);
    }

    Vector2 Place2D => new(Node.Position.X, Node.Position.Y);

    static bool IsDrag(PointerEvent pointer) => GameVersionMgr.S.IsNewDrag()
        ? Vector2.Distance(pointer.Position, pointer.PressPosition) > DragThreshold
        : pointer.Delta.Length() > ClassicDragStep;

    /// <summary>The place in the world under a point of the screen, as deep as the tile lies.</summary>
    public Vector3 GetTouchWordPosition(Vector2 pos) => new(pos, Node.Position.Z);

    void Follow() => Node.Position = GetTouchWordPosition(_finger!.Position + _grip);

    /// <summary>The finger is already some way off: the tile closes up to it in a moment instead of a jump.</summary>
    void CatchUp()
    {
        var (behind, grip) = (Place2D - _finger!.Position, _grip);
        _grip = behind;
        new Tween(Node, Property.Place, CatchUpDuration, () => t =>
        {
            if (!_startMove) return;
            _grip = Vector2.Lerp(behind, grip, t);
            Follow();
        });
    }

    void ForgetTouch() => (_finger, _startMove, TouchMove) = (null, false, false);
}
