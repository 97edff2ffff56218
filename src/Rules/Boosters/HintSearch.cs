namespace Tilewren.Rules;

/// <summary>
/// Finds a pair that the player can make with the room the holder has. Easy ones come first: a free partner of
/// a waiting tile, then two free tiles, then one that a single free tile buries.
/// </summary>
public static class HintSearch
{
    public static Hint? FindHintTargets(Board board, SeededRandom random)
    {
        int[] waiting = [.. board.Holder.ProjectedIcons];
        Tile[] free = [.. board.FreeTiles];
        (Tile Blocker, Tile Target)[] buried = [.. board.TilesOnBoard.SelectMany(target => Blockers(board, target).Select(blocker => (blocker, target)))];

        // Each sequence is sent into the holder in order; its last tile is the one that gets paired.
        IEnumerable<IEnumerable<Tile[]>> strategies =
        [
            from tile in free
            where waiting.Contains(tile.IconId)
            select new[] { tile },

            from first in free
            from second in free
            where first.IconId == second.IconId && first.Index < second.Index
            select new[] { first, second },

            from plan in buried
            where waiting.Contains(plan.Target.IconId)
            select new[] { plan.Blocker, plan.Target },

            from plan in buried
            where plan.Blocker.IconId == plan.Target.IconId
            select new[] { plan.Blocker, plan.Target },

            from plan in buried
            from partner in free
            where partner.IconId == plan.Target.IconId && partner != plan.Blocker
            select new[] { plan.Blocker, partner, plan.Target },
        ];

        foreach (var candidates in strategies)
        {
            var best = candidates.Where(sequence => FitsHolder(sequence, waiting, board.Holder.Capacity))
                .GroupBy(GetHintPriority).MaxBy(group => group.Key)?.ToArray();
            if (best is not null)
                return ToHint(best[random.Next(best.Length)], board.Holder);
        }
        return null;
    }

    /// <summary>The tile a tutorial should point at first: one on a hinted tile, else one beside it, the left side before the right.</summary>
    public static (Tile Tile, HintGuideType Type)? TryGetHintGuideTarget(Hint hint)
    {
        Tile[] blockers = [.. hint.Blockers.Where(tile => tile.Touchable)];
        Tile[] hinted = [hint.First, hint.Second];
        foreach (var blocker in blockers)
            if (Array.Exists(hinted, tile => tile.Layer < blocker.Layer && TileGeometry.IsTopItem(tile.Cell, blocker.Cell)))
                return (blocker, HintGuideType.Covered);

        var beside = from blocker in blockers
                     let tile = Array.Find(hinted, tile => tile.Layer == blocker.Layer && TileGeometry.IsNearbyItem(tile.Cell, blocker.Cell))
                     where tile is not null
                     orderby blocker.Col > tile.Col
                     select blocker;
        return beside.FirstOrDefault() is { } found ? (found, HintGuideType.Blocker) : null;
    }

    /// <summary>Whether a tile that just came free can be paired at once.</summary>
    public static bool HasUnlockedEliminableAfterCollect(Board board, IReadOnlyCollection<Tile> unlocked)
    {
        int[] waiting = [.. board.Holder.ProjectedIcons];
        var slots = board.Holder.Capacity - waiting.Length;
        return unlocked.Any(tile => tile.Touchable && (slots >= 1 && waiting.Contains(tile.IconId)
            || slots >= 2 && board.FreeTiles.Any(other => other != tile && other.IconId == tile.IconId)));
    }

    /// <summary>The free tiles each of which, taken alone, frees the target.</summary>
    static IEnumerable<Tile> Blockers(Board board, Tile target)
    {
        if (target.Touchable)
            return [];
        Tile[] Present(ReadOnlySpan<int> indices)
        {
            var tiles = new List<Tile>();
            foreach (var index in indices)
                if (board.Tiles[index].State == TileState.OnBoard)
                    tiles.Add(board.Tiles[index]);
            return [.. tiles];
        }
        var (tops, left, right) =
            (Present(board.Shape.Above(target.Index)), Present(board.Shape.Left(target.Index)), Present(board.Shape.Right(target.Index)));
        Tile[][] ways = tops.Length == 0 ? [left, right] : left.Length == 0 || right.Length == 0 ? [tops] : [];
        return ways.Where(way => way is [{ Touchable: true }]).Select(way => way[0]);
    }

    static bool FitsHolder(Tile[] sequence, int[] waiting, int capacity)
    {
        HashSet<int> held = [.. waiting];
        foreach (var tile in sequence)
        {
            if (held.Count >= capacity)
                return false;
            if (!held.Remove(tile.IconId))
                held.Add(tile.IconId);
        }
        return true;
    }

    static int GetHintPriority(Tile[] sequence)
    {
        var last = sequence[^1];
        if (Array.FindLast(sequence, tile => tile != last && tile.IconId == last.IconId) is not { } partner)
            return 0;
        if (last.IsStreakStarCard && partner.IsStreakStarCard)
            return 10;
        if (last.IsUnknownCard || partner.IsUnknownCard)
            return -1;
        static int Open(Tile tile) => !tile.IsBack || tile.IsCoverOpened ? 1 : 0;
        return 1 + Open(last) + Open(partner);
    }

    static Hint ToHint(Tile[] sequence, Holder holder)
    {
        var last = sequence[^1];
        var partner = Array.FindLast(sequence, tile => tile != last && tile.IconId == last.IconId)
            ?? holder.Items.First(tile => tile.IconId == last.IconId);
        return new(last, partner, [.. sequence.Where(tile => tile != last && tile != partner)]);
    }
}
