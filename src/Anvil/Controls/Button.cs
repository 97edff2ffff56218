namespace Anvil;

/// <summary>Something to press. It catches the pointer in the whole rectangle of its node.</summary>
public class Button : Component, IPointerPress, IPointerClick
{
    public event Action? Clicked;

    /// <summary>Whether it may be used. Unlike a disabled one it still keeps the pointer from what lies below.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>It may be used, and so say the groups around it.</summary>
    public bool Usable => Interactable && Group.Allows(Node);

    /// <summary>Is held down now.</summary>
    public bool Pressed { get; private set; }

    public void RemoveListeners() => Clicked = null;

    /// <summary>Does what a click does.</summary>
    public void Click()
    {
        if (Usable) OnClick();
    }

    public virtual void PointerDown(PointerEvent pointer) => Pressed = Usable;
    public virtual void PointerUp(PointerEvent pointer) => Pressed = false;
    public void PointerClick(PointerEvent pointer) => Click();

    protected virtual void OnClick() => Clicked?.Invoke();

    protected override void OnCreate() => RaycastArea.Ensure(Node);
    protected override void OnDisable() => Pressed = false;
}
