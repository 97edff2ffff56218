namespace Tilewren.Rules;

/// <summary>
/// Looks for a good new deal of the tiles that lie on a board. Copies what it needs, so it may run on a worker
/// while the board is shown; hand the result to <see cref="Board.ApplyShuffleAssignments"/>.
/// </summary>
public sealed class ShuffleSearch
{
    public const int MaxAttempts = 50;

    private readonly BoardShape _shape;
    private readonly int[] _iconIds;
    private readonly int[] _holderIcons;
    private readonly int _holderCapacity;

    public ShuffleSearch(Board board)
    {
        Tiles = [.. board.TilesOnBoard];
        _shape = new BoardShape(Tiles.Select(tile => tile.Cell));
        _iconIds = [.. Tiles.Select(tile => tile.IconId)];
        _holderIcons = [.. board.Holder.ProjectedIcons];
        _holderCapacity = board.Holder.Capacity;
    }

    /// <summary>The tiles to deal to, in the order of the assignments.</summary>
    public IReadOnlyList<Tile> Tiles { get; }

    /// <summary>
    /// The best of up to <see cref="MaxAttempts"/> deals; the last one when none could be played to its end.
    /// At least one is made, however little time there is.
    /// </summary>
    public ShuffleCandidateResult Run(int seed, Func<bool> hasTime)
    {
        var random = new SeededRandom(seed);
        var dealer = new GameShuffleRandom(_shape, _iconIds);
        var simulator = new RuntimeShuffleSimulator(_shape);
        ShuffleCandidateResult? best = null, last = null;
        for (var attempt = 0; attempt < MaxAttempts && (attempt == 0 || hasTime()); attempt++)
        {
            var assignments = dealer.Deal(random);
            simulator.Deal(assignments, _holderIcons);
            last = new(assignments, simulator.Run(random, _holderCapacity));
            if (last.IsBetterThan(best))
                best = last;
        }
        return best ?? last!;
    }
}
