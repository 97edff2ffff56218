namespace Tilewren.Rules;

/// <summary>Tiles of the lowest layer that remove further pairs when they merge: which ones, and how many pairs.</summary>
public static class RemovalCards
{
    public const int RemovalCardUnlockLevel = 7;
    public const int RemovalCardCountPerGame = 3;

    /// <summary>Marks the cards of a fresh board. <paramref name="group"/> 1 gives every card the full count, 0 and less none.</summary>
    public static void AssignRemovalCards(Board board, int level, int group, SeededRandom random)
    {
        if (group > 0 && level >= RemovalCardUnlockLevel)
            Place(board, [.. Enumerable.Range(0, RemovalCardCountPerGame).Select(_ => group == 1 ? 3 : 1 + random.Next(3))], random);
    }

    /// <summary>Moves the cards to other tiles. One that waits in the holder is lost.</summary>
    public static void ReassignRemovalCardsAfterShuffle(Board board, SeededRandom random)
    {
        Tile[] cards = [.. board.Tiles.Where(tile => tile.IsRemovalCard && !tile.Merged)];
        int[] counts = [.. cards.Where(tile => !tile.InHolder).Select(tile => tile.RemovalCardCount)];
        foreach (var card in cards)
            card.RemovalCardCount = 0;
        Place(board, counts, random);
    }

    static void Place(Board board, int[] counts, SeededRandom random)
    {
        var lowest = board.Tiles.Min(tile => tile.Layer);
        Tile[] candidates = [.. board.TilesOnBoard.Where(tile => tile.Layer == lowest && !tile.IsBack)];
        random.Shuffle<Tile>(candidates);
        foreach (var (tile, count) in candidates.DistinctBy(tile => tile.IconId).Zip(counts))
            tile.RemovalCardCount = count;
    }
}
