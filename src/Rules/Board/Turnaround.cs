namespace Tilewren.Rules;

/// <summary>Tells whether a taken tile turned the game around. Made before the tile is taken.</summary>
public sealed class Turnaround(Board board, Tile tile)
{
    const int MinTilesLeft = 5;

    readonly bool _hadPairs = board.MergeCount > 0;
    readonly bool _merges = board.Holder.CountWaiting(tile.IconId) > 0;
    readonly int[] _unmatched = [.. board.UnmatchedHolderIcons];

    /// <summary>There was no pair and now there is one, or a tile of the holder has its partner at last; and no new trouble came.</summary>
    /// <param name="unlocked">The tiles that came free.</param>
    public bool Happened(IReadOnlyList<Tile> unlocked) =>
        !IsTight && board.TilesOnBoard.Count() >= MinTilesLeft
        && (!_hadPairs && HintSearch.HasUnlockedEliminableAfterCollect(board, unlocked)
            || !_merges && unlocked.Any(free => _unmatched.Contains(free.IconId)));

    bool IsTight => !board.Holder.HasHolderPotentialMatch && board.Holder.FreeSlots switch
    {
        0 => true,
        1 => !board.HasBoardMatchForHolder,
        _ => false,
    };
}
