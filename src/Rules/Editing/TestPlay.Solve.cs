using Tilewren.Rules;

namespace GameEditorScripts;

// Finds a move for the designer.
public sealed partial class TestPlay
{
    /// <summary>The tiles to take, in order, for a pair to merge; null when none can be reached over at most two others.</summary>
    public int[]? BuildSolveSequence(SeededRandom random)
    {
        var free = FreeTiles.ToLookup(IconOf);
        var plans = TilesOnBoard.Where(tile => !CanTouch(tile)).SelectMany(CollectSolveBlockPlans).ToLookup(plan => plan.Blockers.Length);
        // The easiest kind of move that there is.
        IEnumerable<int[]>[] kinds =
        [
            FreeTiles.Where(HolderContains).Select(tile => (int[])[tile]),
            free.SelectMany(icon => icon.SelectMany((tile, i) => icon.Skip(i + 1).Select(other => (int[])[tile, other]))),
            HolderPlusBlocked(1), DirectPlusBlocked(1), HolderPlusBlocked(2), DirectPlusBlocked(2),
        ];
        foreach (var kind in kinds)
            if (kind.Where(ValidateSolveSequence).ToArray() is { Length: > 0 } moves)
                return moves[random.Next(moves.Length)];
        return null;

        IEnumerable<int[]> HolderPlusBlocked(int blockers) =>
            plans[blockers].Where(plan => HolderContains(plan.Target)).Select(plan => (int[])[.. plan.Blockers, plan.Target]);

        IEnumerable<int[]> DirectPlusBlocked(int blockers) =>
            from plan in plans[blockers]
            from partner in free[IconOf(plan.Target)].Except(plan.Blockers)
            select (int[])[.. plan.Blockers, partner, plan.Target];
    }

    bool HolderContains(int tile) => _holder.Exists(other => _icons[other] == _icons[tile]);

    /// <summary>What must go before the tile can be taken: all that lies on it, or else its neighbours on either side.</summary>
    IEnumerable<(int Target, int[] Blockers)> CollectSolveBlockPlans(int tile)
    {
        var shape = _board.Shape;
        int[][] ways = _board.Covers(tile) > 0 ? [Left(shape.Above(tile))] : [Left(shape.Left(tile)), Left(shape.Right(tile))];
        return ways.Where(blockers => Array.TrueForAll(blockers, CanTouch)).Select(blockers => (tile, blockers));

        int[] Left(ReadOnlySpan<int> tiles) => Array.FindAll(tiles.ToArray(), IsOnBoard);
    }

    /// <summary>Whether no step on the way fills the tray, which would lose.</summary>
    bool ValidateSolveSequence(int[] tiles)
    {
        var waiting = _holder.Select(IconOf).ToHashSet();
        foreach (var icon in tiles.Select(IconOf))
        {
            if (waiting.Remove(icon))
                continue;
            waiting.Add(icon);
            if (waiting.Count >= _capacity)
                return false;
        }
        return true;
    }
}
