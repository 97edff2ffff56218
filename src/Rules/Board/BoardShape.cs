namespace Tilewren.Rules;

/// <summary>
/// The fixed part of a board: which tile lies on which and which stand side by side. Tiles are numbered
/// as the cells were given. Never changes, so any number of threads may share one.
/// </summary>
public sealed class BoardShape
{
    enum Link { Above, Below, Left, Right }

    readonly Cell[] _cells;
    readonly int[] _links;
    readonly int[] _starts;

    public BoardShape(IEnumerable<Cell> cells)
    {
        _cells = [.. cells];
        _starts = new int[_cells.Length * 4 + 1];
        var links = new List<int>();
        for (var i = 0; i < _starts.Length - 1; i++)
        {
            for (var other = 0; other < _cells.Length; other++)
                if (LinkOf(_cells[i / 4], _cells[other]) == (Link)(i % 4))
                    links.Add(other);
            _starts[i + 1] = links.Count;
        }
        _links = [.. links];
    }

    public int Count => _cells.Length;

    public Cell this[int tile] => _cells[tile];

    /// <summary>The tiles of all higher layers that lie on this one.</summary>
    public ReadOnlySpan<int> Above(int tile) => Links(tile, Link.Above);

    /// <summary>The tiles of all lower layers that this one lies on.</summary>
    public ReadOnlySpan<int> Below(int tile) => Links(tile, Link.Below);

    public ReadOnlySpan<int> Left(int tile) => Links(tile, Link.Left);

    public ReadOnlySpan<int> Right(int tile) => Links(tile, Link.Right);

    ReadOnlySpan<int> Links(int tile, Link link)
    {
        var i = tile * 4 + (int)link;
        return _links.AsSpan(_starts[i], _starts[i + 1] - _starts[i]);
    }

    static Link? LinkOf(Cell tile, Cell other)
    {
        if (tile.Layer == other.Layer)
            return !TileGeometry.IsNearbyItem(tile, other) ? null : other.Col < tile.Col ? Link.Left : Link.Right;
        return !TileGeometry.IsTopItem(tile, other) ? null : other.Layer > tile.Layer ? Link.Above : Link.Below;
    }
}
