using System.Numerics;

namespace Anvil;

/// <summary>Something that a node shows, or an area that only catches the pointer.</summary>
public abstract class Graphic : Component
{
    int? _order;

    public Color Color { get; set; } = Color.White;

    /// <summary>Whether the pointer can hit it. What is drawn clear catches too.</summary>
    public bool CatchesPointer { get; set; }

    /// <summary>An order of its own, as if on a canvas of its own; null to lie in tree order.</summary>
    public int? Order
    {
        get => _order;
        set { if (_order != value) { _order = value; Stage.TreeChanged(); } }
    }

    /// <summary>How far the drawing may reach beyond the node's rectangle, so that it isn't left out at the screen's edge.</summary>
    protected internal virtual float Overhang => 0;

    /// <summary>The size the content would like to have; layouts ask for it.</summary>
    public virtual Vector2 PreferredSize => Node.Rect.Size;

    /// <summary>Where it was in what the window showed last.</summary>
    internal int PlaceInSketch { get; set; } = -1;

    /// <summary>Changes how it is drawn.</summary>
    internal DrawEffect? Effect { get; set; }

    /// <summary>Draws in the node's own space, with y down, as the painter has it.</summary>
    protected internal abstract void Draw(Painter painter);
}
