namespace Tilewren.Rules;

/// <summary>
/// Finds places for pairs in an order in which a player can take them again: two tiles that are free at that moment, or
/// would be once one other free tile, the helper, was lifted.
/// </summary>
internal sealed class PairPlaces(BoardState board, SeededRandom random)
{
    const int None = -1;

    readonly List<(int Slot, int Helper)> _candidates = [];

    /// <summary>Looks at the board as it stands. Returns how many places there are.</summary>
    public int Collect()
    {
        _candidates.Clear();
        for (var slot = 0; slot < board.Shape.Count; slot++)
            if (board.IsFree(slot))
                _candidates.Add((slot, None));
        for (var slot = 0; slot < board.Shape.Count; slot++)
            if (board.IsPresent(slot) && !board.IsFree(slot) && FindHelper(slot) is var helper and not None)
                _candidates.Add((slot, helper));
        return _candidates.Count;
    }

    /// <summary>Draws two of the places. False when the first leaves no second: the next draw may do better.</summary>
    public bool TryPick(out int first, out int second)
    {
        (first, var helper) = Pick();
        if (helper != None)
            _candidates.RemoveAll(other => other.Slot == helper || other.Helper == helper);
        second = _candidates.Count == 0 ? None : Pick().Slot;
        return second != None;
    }

    (int Slot, int Helper) Pick()
    {
        var index = random.Next(_candidates.Count);
        var picked = _candidates[index];
        _candidates.RemoveAt(index);
        return picked;
    }

    /// <summary>The one free tile whose going would free this one.</summary>
    int FindHelper(int slot) => (board.Covers(slot), board.IsHemmedIn(slot)) switch
    {
        (1, false) => FirstFree(board.Shape.Above(slot)),
        (0, true) => FirstFree(board.Shape.Left(slot)) is var left and not None ? left : FirstFree(board.Shape.Right(slot)),
        _ => None,
    };

    int FirstFree(ReadOnlySpan<int> tiles)
    {
        foreach (var tile in tiles)
            if (board.IsFree(tile))
                return tile;
        return None;
    }
}
