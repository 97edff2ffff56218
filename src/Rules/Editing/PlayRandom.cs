using Tilewren.Rules;

namespace GameEditorScripts;

/// <summary>Deals the faces of a test play anew over the tiles still on the board.</summary>
public sealed class PlayRandom(BoardShape shape, IReadOnlyList<int> icons, int seed) : GameShuffleRandom(shape, icons)
{
    readonly SeededRandom _random = new(seed);
    int[] _ids = [];

    public void Random((int Min, int Max) step1, (int Min, int Max) step2) => _ids = Deal(_random, step1, step2);

    /// <summary>A face for each place of the shape.</summary>
    public List<int> GetIds() => [.. _ids];

    /// <summary>With more than one neighbour a tile counts as shut in, even when both are on one side.</summary>
    protected override bool IsWithinReach(BoardState board, int place) =>
        board.IsPresent(place) && board.Covers(place) == 0 && CountPresent(board, board.Shape.Left(place)) + CountPresent(board, board.Shape.Right(place)) < 2;

    static int CountPresent(BoardState board, ReadOnlySpan<int> tiles)
    {
        var count = 0;
        foreach (var tile in tiles)
            if (board.IsPresent(tile))
                count++;
        return count;
    }
}
