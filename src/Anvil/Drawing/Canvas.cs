namespace Anvil;

/// <summary>
/// A sheet of the screen. What lies below its node is drawn and hit in its order. A canvas without an order of its own
/// keeps the order of the sheet around it, and only decides about the pointer.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>Authored orders from here on lie above all sheets, whatever place those have.</summary>
    public const int TopOrder = 1000;

    int _order;
    int? _base, _place;
    bool _ownOrder;

    public bool OwnOrder { get => _ownOrder; set => Set(ref _ownOrder, value); }

    public int Order { get => _order; set => Set(ref _order, value); }

    /// <summary>
    /// The order at which the panel around this canvas begins, when that panel gave it its order: only what lies beyond counts
    /// inside the panel.
    /// </summary>
    [NotAuthored] public int? Base { get => _base; set => Set(ref _base, value); }

    /// <summary>The place of a whole panel among the others. What lies below it stays between its neighbours.</summary>
    [NotAuthored] public int? Place { get => _place; set => Set(ref _place, value); }

    /// <summary>Whether the pointer can hit what is drawn on this canvas.</summary>
    public bool CatchesPointer { get; set; }

    /// <summary>Lets nothing on this canvas be hit, as long as another panel has the player's attention.</summary>
    [NotAuthored] public bool Muted { get; set; }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Stage.TreeChanged();
    }
}
