/*
 * Compares BoardState with a plain statement of the rule for free tiles. The random test keeps a
 * flag for each tile beside the state, changes both in each step and works out the expected free
 * tiles afresh with FreeByRule. The geometry under that rule, overlapping and standing side by
 * side, has its own test.
 */
using Tilewren.Rules;

namespace Tilewren.RulesTests;

public class BoardStateTests
{
    /// <summary>
    /// A tile is two units wide and high: from column 6, column 8 touches it and column 9 leaves a
    /// gap.
    /// </summary>
    [Theory]
    [InlineData(4, 6, 5, 7, true, false)] // half a tile off on both axes
    [InlineData(4, 6, 4, 8, false, true)]
    [InlineData(4, 6, 3, 4, false, true)]
    [InlineData(4, 6, 6, 8, false, false)] // corner to corner
    [InlineData(4, 6, 4, 9, false, false)]
    public void TwoPlacesOverlapOrStandSideBySide(int row, int col, int otherRow, int otherCol, bool overlap, bool beside)
    {
        var (a, b) = (new Cell(0, row, col), new Cell(0, otherRow, otherCol));
        Assert.Equal((overlap, beside), (TileGeometry.IsTopItem(a, b), TileGeometry.IsNearbyItem(a, b)));
        Assert.Equal((overlap, beside), (TileGeometry.IsTopItem(b, a), TileGeometry.IsNearbyItem(b, a)));
    }

    [Theory]
    [MemberData(nameof(RandomBoards.Seeds), MemberType = typeof(RandomBoards))]
    public void FreeTilesFollowTheRuleThroughAnyTakingAndPuttingBack(int seed)
    {
        var random = new SeededRandom(seed);
        var cells = RandomBoards.Cells(random);
        var state = new BoardState(new BoardShape(cells));
        var present = Enumerable.Repeat(true, cells.Length).ToArray();

        for (var step = 0; step < 300; step++)
        {
            var tile = random.Next(cells.Length);
            var before = FreeByRule(cells, present);
            // The tile is picked whether or not it is there, so Remove and Restore also meet tiles
            // already in that state and must then change nothing.
            present[tile] = random.Next(3) == 0;
            int[] freed = [];
            if (present[tile])
                state.Restore(tile);
            else
                freed = [.. state.Remove(tile)];

            var after = FreeByRule(cells, present);
            Assert.Equal(after, Enumerable.Range(0, cells.Length).Where(state.IsFree));
            Assert.Equal(present.Count(p => p), state.Count);
            // Remove must name just the tiles that became free through it; they are sorted because
            // their order doesn't matter here.
            if (!present[tile])
                Assert.Equal(after.Except(before), freed.Order());
        }

        state.Reset();
        Assert.Equal(FreeByRule(cells, [.. cells.Select(_ => true)]), Enumerable.Range(0, cells.Length).Where(state.IsFree));
    }

    static int[] FreeByRule(Cell[] cells, bool[] present)
    {
        bool Any(Func<Cell, bool> blocks) => cells.Where((_, i) => present[i]).Any(blocks);
        // Neighbours block only when they stand on both the left and the right; one in the same
        // column counts for neither side.
        return [.. Enumerable.Range(0, cells.Length).Where(i => present[i]
            && !Any(c => c.Layer > cells[i].Layer && TileGeometry.IsTopItem(c, cells[i]))
            && !(Any(c => c.Layer == cells[i].Layer && TileGeometry.IsNearbyItem(c, cells[i]) && c.Col < cells[i].Col)
                && Any(c => c.Layer == cells[i].Layer && TileGeometry.IsNearbyItem(c, cells[i]) && c.Col > cells[i].Col)))];
    }
}
