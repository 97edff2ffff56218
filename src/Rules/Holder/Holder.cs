namespace Tilewren.Rules;

/// <summary>
/// The tray where taken tiles wait for their partner. A tile has its slot from the moment it is taken, so
/// every answer counts the tiles still flying.
/// </summary>
public sealed class Holder
{
    public const int StartCapacity = 4;

    readonly List<Tile> _items = [];

    public int Capacity { get; private set; } = StartCapacity;

    /// <summary>The tiles in slot order, flying ones included.</summary>
    public IReadOnlyList<Tile> Items => _items;

    public int FreeSlots => Math.Max(0, Capacity - _items.Count);

    public bool HasFlyingCards => _items.Exists(t => t.State == TileState.Flying);

    public int LandedCount => _items.Count(t => t.State == TileState.Held);

    /// <summary>Pairs that are there or on their way, and haven't merged yet.</summary>
    public int PendingMatchCount => _items.CountBy(t => t.IconId).Sum(icon => icon.Value / 2);

    /// <summary>A pair has merged since the last tile was taken.</summary>
    public bool AutoMerged { get; private set; }

    /// <summary>Some icon is there twice, so a pair is about to merge.</summary>
    public bool HasHolderPotentialMatch => _items.Exists(t => Count(t.IconId) > 1);

    /// <summary>At least two tiles, and none of them match.</summary>
    public bool IsHolderAllDifferent => _items.Count > 1 && !HasHolderPotentialMatch;

    /// <summary>
    /// No slot is left and no two tiles match. With nothing flying the level is lost; until then no further
    /// tile may be taken.
    /// </summary>
    public bool IsDeadlocked => FreeSlots == 0 && !HasHolderPotentialMatch;

    /// <summary>The icons that will stay once every pair on its way has merged, in slot order.</summary>
    public IEnumerable<int> ProjectedIcons =>
        _items.Select(t => t.IconId).Distinct().Where(icon => Count(icon) % 2 == 1);

    /// <summary>Three tiles at rest, none of which match: the moment to explain that the tray can fill.</summary>
    public bool HasStableHolderTriple => _items.Count == 3 && !AutoMerged && !HasFlyingCards && !HasHolderPotentialMatch;

    /// <summary>How many landed tiles of the icon no flying tile is going to pair with.</summary>
    public int CountWaiting(int iconId)
    {
        var waiting = 0;
        foreach (var tile in _items)
            if (tile.IconId == iconId)
                waiting += tile.State == TileState.Held ? 1 : -1;
        return Math.Max(0, waiting);
    }

    /// <summary>The first two landed tiles that match, or null. They merge as soon as the level is being played.</summary>
    public (Tile First, Tile Second)? FindPair()
    {
        for (var i = 0; i < _items.Count; i++)
            for (var j = i + 1; j < _items.Count; j++)
                if (_items[i].IconId == _items[j].IconId && _items[i].State == TileState.Held && _items[j].State == TileState.Held)
                    return (_items[i], _items[j]);
        return null;
    }

    /// <summary>Adds slots. The holder never shrinks during a level.</summary>
    public void Expand(int capacity) => Capacity = Math.Max(Capacity, capacity);

    internal int Count(int iconId) => _items.Count(t => t.IconId == iconId);

    /// <summary>Promises a slot: behind the last tile of the same icon, else at the end.</summary>
    internal void Add(Tile tile)
    {
        var last = _items.FindLastIndex(t => t.IconId == tile.IconId);
        _items.Insert(last < 0 ? _items.Count : last + 1, tile);
        AutoMerged = false;
    }

    internal void Remove(Tile tile) => _items.Remove(tile);

    internal void RemovePair(Tile first, Tile second)
    {
        _items.Remove(first);
        _items.Remove(second);
        AutoMerged = true;
    }
}
