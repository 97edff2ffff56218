namespace Tilewren.Rules;

/// <summary>
/// A tile's place. Rows (downwards) and columns (to the right) count half tiles: a tile covers two of each.
/// A higher layer lies on top. Cells sort by layer, then row, then column.
/// </summary>
public readonly record struct Cell(int Layer, int Row, int Col) : IComparable<Cell>
{
    public int CompareTo(Cell other) => (Layer, Row, Col).CompareTo((other.Layer, other.Row, other.Col));
}
