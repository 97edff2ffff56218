/*
 * Checks batches of simulated plays: wins, losses, danger, and how far a lost play got. The
 * Simulate helper runs 50 plays from a fixed chance, with ids given tile by tile, layer by layer
 * from the bottom. SimulationStat holds what a batch yields and sums it up as a SimulateInfo.
 */
using GameEditorScripts;
using Tilewren.Rules;

namespace Tilewren.RulesTests;

public class SimulateGameTests
{
    [Fact]
    public void PairsInSightAreTakenWithoutDanger()
    {
        var stat = Simulate(Layouts.Level(new(0, 0, 0), new(0, 0, 4), new(0, 4, 0), new(0, 4, 4)), [0, 1, 1, 0]);
        Assert.Equal((50, 0, 2), (stat.succeed, stat.failed, stat.initialPairs));
        Assert.All(stat.dangerFactors, danger => Assert.Equal(0, danger));
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(3, false)] // Digs at most two deep.
    public void ATileIsDugOutFromUnderUpToTwoOthers(int deep, bool cleared)
    {
        // One 0 lies free, the other in the middle of a pile: under so many tiles, and over the partners of these.
        var others = Enumerable.Range(1, deep);
        var pile = Enumerable.Range(0, 2 * deep + 1).Select(layer => new Cell(layer, 0, 6));
        // For a depth of 2 the pile reads 1, 2, 0, 1, 2 from the bottom. The tiles above the 0
        // find no partner before it is out, so they must wait in the tray.
        var stat = Simulate(Layouts.Level([new(0, 0, 0), .. pile]), [0, .. others, 0, .. others]);
        Assert.Equal(cleared ? (50, 0) : (0, 50), (stat.succeed, stat.failed));
    }

    [Fact]
    public void AFullTrayEndsThePlayAtTheShareMergedSoFar()
    {
        // One pair lies open, the other four colours have no partner.
        var stat = Simulate(Layouts.Level(new(0, 0, 0), new(0, 0, 4), new(0, 4, 0), new(0, 4, 4), new(0, 8, 0), new(0, 8, 4)), [5, 5, 1, 2, 3, 4]);
        Assert.Equal(50, stat.failed);
        // Two of six tiles merge whatever the order, and the four singles then fill the tray.
        Assert.All(stat.deadlockProgress, progress => Assert.Equal(2f / 6, progress));
    }

    [Fact]
    public async Task ABatchIsTheSameOnOneCoreAndOnAll()
    {
        var generation = new SeedGeneration(Layouts.Blocks(24, 20, 16, 12), SeedFilter.Default, new(3));
        var level = Layouts.Blocks(24, 20, 16, 12);
        var seed = generation.CreateRandomSeed();
        var alone = new SimulateGame(level, seed, editor: true, chance: 9).SimulateSync(300);
        var together = await new SimulateGame(level, seed, editor: true, chance: 9).Simulate(300);
        // Both wins and losses must occur, or the comparison would say little. The lists are
        // compared in order, so a play's chance may not depend on the core that runs it.
        Assert.True(alone.failed is > 0 and < 300);
        Assert.Equal(alone.dangerFactors, together.dangerFactors);
        Assert.Equal(alone.deadlockProgress, together.deadlockProgress);
    }

    [Fact]
    public void AStatisticSumsUpItsPlays()
    {
        // 6 wins in 8 plays give 0.75, the median of 0.2 and 0.8 is the middle between them, and
        // two covers on four tiles give 0.5.
        var info = new SimulationStat { count = 8, succeed = 6, failed = 2, deadlockProgress = [0.2f, 0.8f], dangerFactors = [1, 2] }
            .CreateSimulateInfo(new EditorSeed { types = [1, 0, 1, 0] });
        Assert.Equal((0.75f, 0.25f, 0.5f, 1.5f, 0.5f, 0), (info.sucRate, info.deadlockRate, info.deadlockProgressMedian, info.dangerFactor, info.backRate, info.initialRemovablePairs));
        Assert.Equal(0.4f, SimulationStat.GetMedian([0.2f, 0.6f, 0.4f]));
        Assert.Equal(0, new SimulationStat().CreateSimulateInfo(null).sucRate);
    }

    static SimulationStat Simulate(EditorLevelConfig level, List<int> ids) =>
        new SimulateGame(level, new EditorSeed { ids = ids }, editor: true, chance: 1).SimulateSync(50);
}
