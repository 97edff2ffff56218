namespace Tilewren.Rules;

/// <summary>The shuffle: tries a number of deals and takes the one that leaves the player safest.</summary>
public static class ShuffleSearch
{
    public const int SequentialShuffleMaxAttempts = 50;

    /// <summary>
    /// The best of up to <see cref="SequentialShuffleMaxAttempts"/> deals; the last one when none could be played to its end.
    /// At least one is made, however little time there is.
    /// </summary>
    public static ShuffleCandidateResult Run(ShuffleSnapshot board, int seed, Func<bool> hasTime)
    {
        var random = new SeededRandom(seed);
        var dealer = new GameShuffleRandom(board.Shape, board.IconIds);
        var simulator = new RuntimeShuffleSimulator(board.Shape);
        ShuffleCandidateResult? best = null, last = null;
        for (var attempt = 0; attempt < SequentialShuffleMaxAttempts && (attempt == 0 || hasTime()); attempt++)
        {
            var assignments = dealer.Deal(random);
            simulator.Deal(assignments, board.HolderIcons);
            last = new(assignments, simulator.Run(random, board.HolderCapacity));
            if (last.IsBetterThan(best))
                best = last;
        }
        return best ?? last!;
    }
}
