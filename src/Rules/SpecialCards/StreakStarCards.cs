namespace Tilewren.Rules;

/// <summary>The pair that a win streak earns: merged with each other, its two tiles remove further pairs.</summary>
public static class StreakStarCards
{
    const int MaxSteps = 10;

    /// <summary>A plain pair that the player can reach soon but not at once, or null.</summary>
    public static (Tile First, Tile Second)? FindStreakStarTargetPair(Board board, SeededRandom random)
    {
        Tile[] tiles = [.. board.TilesOnBoard];
        var playout = new PairPlayout(new BoardShape(tiles.Select(tile => tile.Cell)), [.. tiles.Select(tile => tile.IconId)]);
        playout.Play(random, MaxSteps);
        foreach (var (first, second) in playout.Steps.Reverse())
            if (CanCarryStar(tiles[first], tiles) && CanCarryStar(tiles[second], tiles))
                return (tiles[first], tiles[second]);
        return null;
    }

    /// <summary>Gives the two stars one icon again by swapping faces with other tiles, so that no icon's count changes.</summary>
    public static void SyncStreakStarAfterShuffle(Board board)
    {
        Tile[] stars = [.. board.Tiles.Where(tile => tile.IsStreakStarCard && !tile.Merged).OrderBy(tile => !tile.InHolder)];
        if (stars.Length < 2)
            return;
        // A star in the holder keeps its face; a lone tile of an icon has its partner there.
        var wanted = stars[0].InHolder
            ? stars[0].IconId
            : board.TilesOnBoard.CountBy(tile => tile.IconId).Where(icon => icon.Value > 1).Select(icon => icon.Key)
                .OrderBy(icon => icon != stars[0].IconId).FirstOrDefault(stars[0].IconId);
        foreach (var star in stars.Where(star => star.IconId != wanted))
            if (board.TilesOnBoard.FirstOrDefault(tile => tile.IconId == wanted && !tile.IsStreakStarCard) is { } other)
                board.SwapIcons(star, other);
    }

    static bool CanCarryStar(Tile tile, Tile[] tiles) =>
        tile is { IsBack: false, IsUnknownCard: false, IsRemovalCard: false }
        && !Array.Exists(tiles, other => other.Layer > tile.Layer && (other.Row, other.Col) == (tile.Row, tile.Col));
}
