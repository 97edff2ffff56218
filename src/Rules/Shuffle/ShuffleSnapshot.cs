namespace Tilewren.Rules;

/// <summary>
/// What the search for a new deal needs to know of a board, copied: the search may run on a worker while the
/// board is shown. Hand its result to <see cref="Board.ApplyShuffleAssignments"/> with these tiles.
/// </summary>
public sealed class ShuffleSnapshot
{
    public ShuffleSnapshot(Board board)
    {
        Tiles = [.. board.TilesOnBoard];
        Shape = new BoardShape(Tiles.Select(tile => tile.Cell));
        IconIds = [.. Tiles.Select(tile => tile.IconId)];
        BackIcons = [.. Tiles.Where(tile => tile.IsBack).Select(tile => tile.IconId)];
        HolderIcons = [.. board.Holder.ProjectedIcons];
        HolderCapacity = board.Holder.Capacity;
    }

    /// <summary>The tiles to deal to, in the order of every deal.</summary>
    public IReadOnlyList<Tile> Tiles { get; }

    public BoardShape Shape { get; }

    public int[] IconIds { get; }

    /// <summary>The icons of the tiles that lie face-down.</summary>
    public int[] BackIcons { get; }

    public int[] HolderIcons { get; }

    public int HolderCapacity { get; }
}
