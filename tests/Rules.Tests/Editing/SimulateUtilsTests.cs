/*
 * Checks which moves the simulated player sees on a small board, shown as pairs of tile indices.
 */
using GameEditorScripts;
using Tilewren.Rules;

namespace Tilewren.RulesTests;

public class SimulateUtilsTests
{
    [Fact]
    public void MovesAreThePairsThatLieFree()
    {
        // The pair 1 lies on a 2 whose partner is free.
        var board = new BoardState(new BoardShape([new(0, 0, 0), new(0, 0, 4), new(0, 0, 8), new(0, 0, 12), new(0, 4, 0), new(1, 0, 0), new(1, 0, 4)]));
        // Tile 5 lies on 0, whose partner 2 is free, and 6 lies on 1, whose partners 3 and 4 are.
        // The pair 3,4 covers nothing, so only the full list has it.
        int[] groups = [2, 3, 2, 3, 3, 1, 1];
        Assert.Equal(["5,6", "3,4"], Show(SimulateUtils.GetAllCanMoveItems(board, groups)).OrderDescending());
        Assert.Equal(["5,6"], Show(SimulateUtils.GetAllCanMoveItems(board, groups, onlyFreeing: true)));
        Assert.Equal(["5,6"], Show(SimulateUtils.GetAllMergeItems(board, groups)));
        Assert.Equal(7, board.Count);
    }

    static IEnumerable<string> Show(IEnumerable<SimulateGroup> moves) => moves.Select(move => string.Join(',', move.Items));
}
