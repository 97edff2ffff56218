namespace Tilewren.Rules;

/// <summary>
/// Chooses the pairs that boosters pull off the board, whether free or not. Tiles that wait in the holder get
/// their partners first, the latest before the others. Unknown cards are left for last.
/// </summary>
public static class MagnetSearch
{
    /// <summary>At most so many pairs for the magnet or a removal card.</summary>
    public static List<(Tile First, Tile Second)> FindMagnetPairs(Board board, int count, SeededRandom random) =>
        Fill(board, [], count, random);

    /// <summary>The same for a merged pair of streak stars, which prefers what the player could take too.</summary>
    public static List<(Tile First, Tile Second)> FindStreakStarEliminationPairs(Board board, int count, SeededRandom random)
    {
        var pairs = new List<(Tile First, Tile Second)>();
        foreach (var group in board.CanMergeGroups())
        {
            Tile[] plain = [.. group.Where(tile => tile is { IsBack: false, IsUnknownCard: false, IsRemovalCard: false, IsStreakStarCard: false } && !IsTaken(pairs, tile))];
            if (pairs.Count == count || plain.Length == 0)
                continue;
            if (plain.Length == 2)
                pairs.Add((plain[0], plain[1]));
            else if (board.Holder.Items.LastOrDefault(tile => tile.IconId == plain[0].IconId && !IsTaken(pairs, tile)) is { } held)
                pairs.Add((held, plain[0]));
        }
        return Fill(board, pairs, count, random, fromHolder: false);
    }

    static List<(Tile First, Tile Second)> Fill(
        Board board, List<(Tile First, Tile Second)> pairs, int count, SeededRandom random, bool fromHolder = true)
    {
        // In random order, then by preference: the first tiles of an icon are the ones to take.
        Tile[] shuffled = [.. board.TilesOnBoard.Where(tile => !tile.IsStreakStarCard && !IsTaken(pairs, tile))];
        random.Shuffle<Tile>(shuffled);
        var tiles = shuffled.OrderBy(tile => tile.IsUnknownCard).ThenBy(tile => !tile.Touchable).ToList();

        foreach (var icon in fromHolder ? board.Holder.ProjectedIcons.Reverse() : [])
            if (pairs.Count < count && tiles.Find(tile => tile.IconId == icon) is { } partner)
            {
                pairs.Add((board.Holder.Items.First(tile => tile.IconId == icon), partner));
                tiles.Remove(partner);
            }

        var icons = from tile in tiles
                    group tile by tile.IconId into icon
                    where icon.Count() > 1
                    let known = icon.Count(tile => !tile.IsUnknownCard) > 1
                    orderby !known, icon.Min(tile => tile.Index)
                    select known ? icon : icon.OrderBy(tile => !tile.Touchable).AsEnumerable();
        pairs.AddRange(icons.Take(count - pairs.Count).Select(icon => (icon.First(), icon.ElementAt(1))));
        return pairs;
    }

    static bool IsTaken(List<(Tile First, Tile Second)> pairs, Tile tile) =>
        pairs.Exists(pair => pair.First == tile || pair.Second == tile);
}
