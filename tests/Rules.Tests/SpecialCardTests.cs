/*
 * Checks the tiles with a special mark (removal, unknown and star cards) and the older shuffle
 * with face-down tiles. The cards are assigned to a board, tiles are collected or shuffled, and
 * then a second call puts the marks or icons right again. That call has to come after the new
 * icons are applied, as it works on the board as it then stands. Random boards come from a seed,
 * and a seed whose board has no pair for the stars passes without a check.
 */
using Tilewren.Rules;

namespace Tilewren.RulesTests;

public class SpecialCardTests
{
    [Theory]
    [InlineData(6, 2, 0)]
    [InlineData(7, 0, 0)]
    [InlineData(7, 2, 3)]
    [InlineData(7, 1, 3)]
    public void RemovalCardsLieOnTheLowestLayerOneForEachIcon(int level, int group, int cards)
    {
        for (var seed = 0; seed < 20; seed++)
        {
            var random = new SeededRandom(seed);
            var board = RandomBoards.Row("AABBCCDD");
            RemovalCards.AssignRemovalCards(board, level, group, random);
            Tile[] marked = [.. board.Tiles.Where(tile => tile.IsRemovalCard)];
            // Counts icons and not tiles, as both tiles of a pair may bear the mark.
            Assert.Equal(cards, marked.DistinctBy(tile => tile.IconId).Count());
            // For group 1 the range shrinks to 3 to 3, so the count is fixed there; other groups
            // may have 1 to 3.
            Assert.All(marked, tile => Assert.InRange(tile.RemovalCardCount, group == 1 ? 3 : 1, 3));
            if (cards == 0)
                continue;

            board.Collect(marked[0]);
            RemovalCards.ReassignRemovalCardsAfterShuffle(board, random);
            // One marked tile has left, so one mark fewer must remain on the board: the lost card
            // isn't dealt again to another tile.
            Assert.Equal(
                marked.Skip(1).Select(tile => tile.RemovalCardCount).Order().Count(),
                board.TilesOnBoard.Count(tile => tile.IsRemovalCard));
            Assert.False(marked[0].IsRemovalCard);
        }
    }

    [Fact]
    public void UnknownCardsHideInTheLowerLayersOfTheirLevels()
    {
        Assert.Equal(
            [51, 52, 53, 56, 59, 63, 66, 69, 73],
            Enumerable.Range(1, 75).Where(UnknownCards.IsUnknownCardLevel));
        // Five tiles lie in one tower on layers 0 to 4. One of them gets hidden, and it must be
        // among the lowest three.
        var board = new Board(RandomBoards.Level([.. Enumerable.Range(0, 5).Select(layer => (new Cell(layer, 0, 0), 1))]));
        UnknownCards.AssignUnknownCards(board, 52, new SeededRandom(1));
        Assert.InRange(Assert.Single(board.Tiles, tile => tile.IsUnknownCard).Layer, 0, 2);
    }

    [Theory]
    [MemberData(nameof(RandomBoards.Seeds), MemberType = typeof(RandomBoards))]
    public void TheStarPairStaysAPairThroughShuffles(int seed)
    {
        var random = new SeededRandom(seed);
        var board = new Board(RandomBoards.Level(random));
        if (StreakStarCards.FindStreakStarTargetPair(board, random) is not var (first, second))
            return;
        Assert.Equal(first.IconId, second.IconId);
        first.IsStreakStarCard = second.IsStreakStarCard = true;
        // For about half of the seeds one star leaves the board first, so its partner has to
        // follow an icon that the shuffle can't change.
        if (random.Next(2) == 0)
            board.Collect(first);

        var snapshot = new ShuffleSnapshot(board);
        // Time is up at the first question, yet the search must still return a full deal.
        board.ApplyShuffleAssignments(snapshot.Tiles, ShuffleSearch.Run(snapshot, seed, () => false).Assignments);
        // Taken after the shuffle and before the sync, which may therefore move icons between
        // tiles but not add or lose any.
        int[] before = [.. board.Tiles.Select(tile => tile.IconId).Order()];
        StreakStarCards.SyncStreakStarAfterShuffle(board);
        Assert.Equal(first.IconId, second.IconId);
        Assert.Equal(before, board.Tiles.Select(tile => tile.IconId).Order());
        Assert.All(MagnetSearch.FindStreakStarEliminationPairs(board, 3, random), pair =>
        {
            Assert.Equal(pair.First.IconId, pair.Second.IconId);
            Assert.False(pair.First.IsStreakStarCard || pair.Second.IsStreakStarCard);
        });
    }

    [Theory]
    [InlineData("AABBCCDDEE", 0, true)]
    [InlineData("AABBCCDDEE", 1, false)] // more merges than pairs that are gone
    [InlineData("AABBCCDD", 0, false)]
    public void APerfectComboIsInReachOnlyWithFivePairsLeft(string tiles, int combo, bool inReach)
    {
        // The letters' codes serve as icons. Ten tiles make five pairs, and the combo found must
        // hold each icon once; four pairs or a combo already begun give null.
        var found = GameComboSimulate.CheckPerfectCombo(RandomBoards.Row(tiles), combo, new SeededRandom(1));
        Assert.Equal(inReach, found is not null);
        if (found is not null)
            Assert.Equal(tiles.Distinct().Select(icon => (int)icon), found.Select(pair => pair.First.IconId).Order());
    }

    [Theory]
    [MemberData(nameof(RandomBoards.Seeds), MemberType = typeof(RandomBoards))]
    public void TheOlderShuffleKeepsFaceDownTilesByIcon(int seed)
    {
        var random = new SeededRandom(seed);
        var level = RandomBoards.Level(random);
        foreach (var slot in level.Values.SelectMany(layer => layer))
            slot.back = random.Next(3) == 0;
        var board = new Board(level);
        board.Collect(board.FreeTiles.First());
        // Collected tiles are left out, so both lists cover the same tiles on the board, by icon
        // and not by place.
        static IEnumerable<int> Backs(Board board) => board.TilesOnBoard.Where(tile => tile.IsBack).Select(tile => tile.IconId).Order();
        int[] before = [.. Backs(board)];

        var snapshot = new ShuffleSnapshot(board);
        var tries = 0;
        var (icons, isBack, attempts, isValid) = GameShuffle.Run(snapshot, seed, () => ++tries < 50);
        // The first attempt is made without asking for time, so attempts is one above the
        // questions: stopped at the 50th, it would report 51.
        Assert.Equal((tries + 1, true), (attempts, isValid));
        board.ApplyShuffleAssignments(snapshot.Tiles, icons, isBack);
        Assert.Equal(before, Backs(board));
    }
}
