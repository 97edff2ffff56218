using Tilewren.Rules;

namespace GameEditorScripts;

/// <summary>The moves that a board offers, for who plays it out pair by pair. Tiles are named by their number, their colours by group.</summary>
public static class SimulateUtils
{
    /// <summary>How often a larger move is taken.</summary>
    const int PercentOfNext = 30;

    /// <summary>Every pair of free tiles of one group.</summary>
    /// <param name="onlyFreeing">Leaves out those after which no other pair becomes free.</param>
    public static IEnumerable<SimulateGroup> GetAllCanMoveItems(BoardState board, IReadOnlyList<int> groups, bool onlyFreeing = false) =>
        from tiles in FreeTiles(board).GroupBy(tile => groups[tile])
        from pair in GroupItems([.. tiles])
        where !onlyFreeing || CheckHasNewItem(board, groups, pair)
        select new SimulateGroup(tiles.Key, pair, [], 1);

    /// <summary>The last two tiles of each group that are both free: nothing is lost by taking them.</summary>
    public static IEnumerable<SimulateGroup> GetAllMergeItems(BoardState board, IReadOnlyList<int> groups) =>
        Enumerable.Range(0, groups.Count).Where(board.IsPresent).GroupBy(tile => groups[tile])
            .Where(tiles => tiles.Count() == 2 && tiles.All(board.IsFree))
            .Select(tiles => new SimulateGroup(tiles.Key, [.. tiles], [], 1));

    /// <summary>Each two of the tiles once.</summary>
    public static IEnumerable<int[]> GroupItems(IReadOnlyList<int> tiles) =>
        from first in Enumerable.Range(0, tiles.Count)
        from second in Enumerable.Range(first + 1, tiles.Count - first - 1)
        select (int[])[tiles[first], tiles[second]];

    /// <summary>One of the smallest moves, now and then one of the next larger.</summary>
    public static SimulateGroup? GetRandomMoveItem(IEnumerable<SimulateGroup> moves, SeededRandom random)
    {
        SimulateGroup[][] bySize = [.. moves.GroupBy(move => move.GetCount).OrderBy(size => size.Key).Select(size => size.ToArray())];
        if (bySize.Length == 0)
            return null;
        var chosen = bySize[bySize.Length > 1 && random.Next(100) < PercentOfNext ? 1 : 0];
        return chosen[random.Next(chosen.Length)];
    }

    static bool CheckHasNewItem(BoardState board, IReadOnlyList<int> groups, int[] pair)
    {
        var before = FreeTiles(board).Except(pair).ToHashSet();
        Array.ForEach(pair, tile => board.Remove(tile));
        var isNew = FreeTiles(board).GroupBy(tile => groups[tile]).Any(tiles => tiles.Count() > 1 && !tiles.All(before.Contains));
        Array.ForEach(pair, board.Restore);
        return isNew;
    }

    static IEnumerable<int> FreeTiles(BoardState board) => Enumerable.Range(0, board.Shape.Count).Where(board.IsFree);
}
