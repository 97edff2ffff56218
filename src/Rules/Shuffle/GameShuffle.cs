namespace Tilewren.Rules;

/// <summary>
/// The older shuffle, kept for when <see cref="ShuffleSearch"/> fails: takes the first deal that random pairing
/// clears, and moves the face-down marks to other tiles of their icons.
/// </summary>
public static class GameShuffle
{
    const int Playouts = 20;

    /// <summary>The new icons and which tiles lie face-down. When time runs out, the last deal serves as it is.</summary>
    public static (int[] IconIds, bool[] IsBack, int Attempts, bool IsValid) Run(ShuffleSnapshot board, int seed, Func<bool> hasTime)
    {
        var random = new SeededRandom(seed);
        var dealer = new GameShuffleRandom(board.Shape, board.IconIds);
        for (var attempts = 1; ; attempts++)
        {
            var dealt = dealer.Deal(random);
            var isValid = CanBeCleared(board, dealt, random);
            if (isValid || !hasTime())
                return (dealt, GetBackPosition(board, dealt, random), attempts, isValid);
        }
    }

    static bool CanBeCleared(ShuffleSnapshot board, int[] dealt, SeededRandom random)
    {
        var playout = new PairPlayout(board.Shape, dealt, board.HolderIcons);
        for (var i = 0; i < Playouts; i++)
            if (playout.Play(random))
                return true;
        return false;
    }

    static bool[] GetBackPosition(ShuffleSnapshot board, int[] dealt, SeededRandom random)
    {
        int[] places = [.. Enumerable.Range(0, dealt.Length)];
        random.Shuffle<int>(places);
        var isBack = new bool[dealt.Length];
        foreach (var icon in board.BackIcons)
            isBack[Array.Find(places, place => dealt[place] == icon && !isBack[place])] = true;
        return isBack;
    }
}
