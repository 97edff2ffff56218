using System.Numerics;

namespace Anvil;

/// <summary>One pointer as it stands: a finger or the left mouse button.</summary>
public sealed class PointerEvent
{
    public int Id { get; internal init; }

    /// <summary>In the world, where one unit is one pixel of the virtual screen.</summary>
    public Vector2 Position { get; internal set; }
    public Vector2 Delta { get; internal set; }
    public Vector2 PressPosition { get; internal set; }
    /// <summary>Ended without the player letting go there: by another node's drag, a lost focus or a node switched off.</summary>
    public bool Cancelled { get; internal set; }
    public bool Dragging { get; internal set; }
}

public interface IPointerPress
{
    void PointerDown(PointerEvent pointer);
    void PointerUp(PointerEvent pointer);
}

public interface IPointerClick
{
    void PointerClick(PointerEvent pointer);
}

public interface IPointerDrag
{
    void DragStarted(PointerEvent pointer) { }
    void Dragged(PointerEvent pointer);
    void DragEnded(PointerEvent pointer) { }
}

public interface IPointerWheel
{
    /// <param name="notches">How far the wheel was turned: y away from the player, x to the right.</param>
    void PointerWheel(Vector2 notches);
}
