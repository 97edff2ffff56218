using GameEditorScripts;
using Tilewren.Rules;

namespace Tilewren.RulesTests;

public class TestPlayTests
{
    [Fact]
    public void AFullTrayLosesUnlessThePartnerWaitsInIt()
    {
        // A row of free tiles, none beside another.
        var play = Play([.. Enumerable.Range(0, 10).Select(i => new Cell(0, i / 4 * 4, i % 4 * 4))], [1, 2, 3, 1, 4, 5, 2, 3, 4, 5]);
        Assert.All((int[])[0, 1, 2], tile => Assert.True(play.TryCollectCard(tile, out _)));
        Assert.True(play.TryCollectCard(3, out var partner));
        Assert.Equal((0, false), (partner, play.IsLost));
        play.TryCollectCard(4, out _);
        Assert.False(play.IsLost);
        play.TryCollectCard(5, out _);
        Assert.True(play.IsLost);
        Assert.Equal([1, 2, 4, 5], play.HolderTiles);

        // A new deal lets the game go on with the same tray; each waiting tile still has a partner.
        play.Shuffle(seed: 3, (3, 5), (1, 2));
        Assert.False(play.IsLost);
        Assert.Equal([2, 3, 4, 5], Enumerable.Range(6, 4).Select(play.IconOf).Order());
        for (var tile = 6; tile < 10; tile++)
            play.TryCollectCard(tile, out _);
        Assert.True(play.IsWon);
    }

    [Fact]
    public void AShuffledPileKeepsItsFaces()
    {
        // A tower has no good places; its single face has its partner in the tray.
        var icons = new[] { 7, 1, 1, 2, 2, 3, 3, 7 };
        var play = Play([new(0, 0, 8), .. Enumerable.Range(0, 7).Select(layer => new Cell(layer, 0, 0))], icons);
        Assert.True(play.TryCollectCard(0, out _));
        play.Shuffle(seed: 1, (3, 5), (1, 2));
        Assert.Equal([1, 1, 2, 2, 3, 3, 7], Enumerable.Range(1, 7).Select(play.IconOf).Order());
    }

    [Theory]
    [InlineData("0", new[] { 1, 2, 2, 1 }, new[] { 3 })] // The partner of what waits, before a pair that lies free.
    [InlineData("", new[] { 5, 1, 5, 2 }, new[] { 0, 2 })]
    [InlineData("", new[] { 1, 2, 3, 4 }, null)]
    public void TheEasiestMoveIsFound(string taken, int[] icons, int[]? expected)
    {
        var play = Play([.. icons.Select((_, i) => new Cell(0, 0, 4 * i))], icons);
        foreach (var tile in taken)
            play.TryCollectCard(tile - '0', out _);
        Assert.Equal((IEnumerable<int>?)expected, play.BuildSolveSequence(new SeededRandom(1)));
    }

    [Fact]
    public void AMoveTakesWhatLiesOnThePartnerFirst()
    {
        var play = Play([new(0, 0, 0), new(0, 0, 4), new(0, 0, 8), new(1, 0, 0)], [1, 1, 3, 2]);
        Assert.Equal([3, 1, 0], play.BuildSolveSequence(new SeededRandom(1))!);
        // The second of these would be the fourth in the tray, before the third could merge.
        play = Play([new(0, 0, 0), new(0, 0, 4), new(0, 0, 8), new(0, 0, 12), new(1, 0, 0)], [1, 1, 3, 4, 2]);
        Assert.All((int[])[2, 3], tile => Assert.True(play.TryCollectCard(tile, out _)));
        Assert.Null(play.BuildSolveSequence(new SeededRandom(1)));
    }

    static TestPlay Play(Cell[] cells, int[] icons) => new(new BoardShape(cells), icons);
}
