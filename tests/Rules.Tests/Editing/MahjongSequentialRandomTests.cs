/*
 * Checks the dealer that turns a seed's groups, colour to number of pairs, into one id per tile.
 * The constructor holds the seed against the layers, Random deals, and GetIds and
 * GetPlacementSequence read the last deal, so they come after it. The same seed number has to give
 * the same deal.
 */
using GameEditorScripts;

namespace Tilewren.RulesTests;

public class MahjongSequentialRandomTests
{
    [Fact]
    public void ADealGivesEveryGroupItsTilesAndCanBeRepeated()
    {
        var level = Layouts.Blocks(12, 8);
        for (var number = 1; number <= 20; number++)
        {
            var seed = new EditorSeed { seed = number, groups = new([new(7, 2), new(3, 1), new(0, 2), new(1, 2), new(9, 2), new(4, 1)]) };
            var ids = Deal(level, seed);
            Assert.Equal(seed.groups.OrderBy(group => group.Key).Select(group => (group.Key, group.Value * 2)),
                ids.CountBy(id => id).Select(group => (group.Key, group.Value)).Order());
            Assert.Equal(ids, Deal(level, seed));
        }
    }

    [Fact]
    public void TilesUnderOneAnotherArePairedFromTheTop()
    {
        var seed = new EditorSeed { groups = new([new(0, 1), new(1, 1)]) };
        for (seed.seed = 1; seed.seed <= 20; seed.seed++)
        {
            // In a tower only the top tile is free, so no two free tiles can be paired. Ids run
            // from the bottom up: 2 and 3, the top two, must match, then 0 and 1.
            var ids = Deal(Layouts.Blocks(1, 1, 1, 1), seed);
            Assert.True(ids[0] == ids[1] && ids[2] == ids[3]);
        }
    }

    /// <summary>
    /// Where two problems meet, the earlier check speaks: 3 tiles with 1 pair also differ in
    /// number, but the odd count is reported. Pairs of 2 and 0 do add up to 4 tiles, and the empty
    /// group is still refused.
    /// </summary>
    [Theory]
    [InlineData(0, new[] { 1 }, "当前地形没有可用的格子。")]
    [InlineData(3, new[] { 1 }, "当前地形总块数(3)不是偶数。")]
    [InlineData(4, new int[0], "种子中没有图案配置。")]
    [InlineData(4, new[] { 2, 0 }, "图案 1 的数量非法(0)。")]
    [InlineData(8, new[] { 1, 2 }, "图案提供的总牌数(6)与地形格子数(8)不匹配。")]
    public void ASeedThatDoesNotFitTheLayoutIsRefused(int tiles, int[] pairs, string problem)
    {
        var level = Layouts.Blocks(tiles);
        var seed = new EditorSeed { groups = new(pairs.Select((count, group) => KeyValuePair.Create(group, count))) };
        var error = Assert.Throws<InvalidOperationException>(() => new MahjongSequentialRandom(level.layers!, seed));
        Assert.Equal("MahjongSequentialRandom: " + problem, error.Message);
    }

    [Fact]
    public void TheImaginedGameCanBeToldPairByPair()
    {
        var deal = new MahjongSequentialRandom(Layouts.Blocks(12, 8).layers!, new EditorSeed { seed = 3, groups = new([new(0, 5), new(1, 5)]) });
        deal.Random();
        // The second deal must start afresh; leftovers of the first would name a tile twice among
        // the 20.
        deal.Random();
        var (ids, pairs) = (deal.GetIds(), deal.GetPlacementSequence());
        Assert.All(pairs, pair => Assert.Equal(ids[pair.First], ids[pair.Second]));
        Assert.Equal(Enumerable.Range(0, 20), pairs.SelectMany(pair => (int[])[pair.First, pair.Second]).Order());
    }

    static List<int> Deal(EditorLevelConfig level, EditorSeed seed)
    {
        var deal = new MahjongSequentialRandom(level.layers!, seed);
        deal.Random();
        return deal.GetIds();
    }
}
