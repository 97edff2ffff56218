/*
 * Sorts a press by its length, measured on the stage clock. PointerDown resets the state, Update
 * adds up the time and reports a long press once while the finger is still down, and PointerUp
 * reports its end. Subclasses override the three empty hooks.
 */
using Anvil;

namespace GameScripts.UIModule.Components.Base;

/// <summary>Tells a tap from a long press. The latter never is a tap as well.</summary>
public abstract class BaseTouch : Component, IUpdate, IPointerPress, IPointerClick
{
    public const float LongPressThreshold = 0.5f;

    bool _isPointerDown, _longPressTriggered;
    float _pointerDownTimer;

    public void PointerDown(PointerEvent pointer) => (_isPointerDown, _longPressTriggered, _pointerDownTimer) = (true, false, 0);

    public void PointerUp(PointerEvent pointer)
    {
        _isPointerDown = false;
        if (_longPressTriggered) OnLongTouchEnd();
    }

    public void PointerClick(PointerEvent pointer)
    {
        // PointerUp leaves the flag set, so a click that follows a long press is dropped here; the
        // next PointerDown clears it.
        if (!_longPressTriggered) OnTouchClick();
    }

    public void Update()
    {
        if (!_isPointerDown || _longPressTriggered) return;
        _pointerDownTimer += Stage.Current.Clock.Delta;
        if (_pointerDownTimer < LongPressThreshold) return;
        _longPressTriggered = true;
        OnLongTouchClick();
    }

    protected virtual void OnTouchClick() { }
    protected virtual void OnLongTouchClick() { }
    protected virtual void OnLongTouchEnd() { }

    protected override void OnCreate() => RaycastArea.Ensure(Node);
}
