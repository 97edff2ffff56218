/*
 * Checks how LevelSeedConfig finds its entries and picks one for a level. Rows are built in
 * memory, so no game or stage is needed. The choice also depends on a LevelSeedStorage, which
 * remembers used seeds between calls; xUnit makes a new instance of the class for each case, so no
 * case sees another's storage.
 */
using GameScripts.Model;
using MainGame.Manager;

namespace Tilewren.Tests.Levels;

public sealed class LevelSeedConfigTests
{
    readonly LevelSeedStorage _storage = new();

    /// <summary>
    /// The name is the letter and the number together, such as B50, so a result shows which row it
    /// came from.
    /// </summary>
    static LevelMgr.LevelSeedEntry Row(int num, int type, string diff = "B") => new(num, $"{diff}{num}", diff, [], type, 0);

    [Fact]
    public void Entries_are_found_by_what_they_are()
    {
        var config = new LevelMgr.LevelSeedConfig("", [Row(7, 1), Row(3, 1, "a"), Row(90, 2, "A"), Row(3, 2)]);
        // Two rows have the number 3; the earlier one, a3, is found. Names and letters match in
        // either case.
        Assert.Equal("a3", config.GetEntryByNum(3)!.LevelName);
        Assert.Equal("B7", config.GetEntry("b7")!.LevelName);
        Assert.Equal([3, 90], config.GetEntriesByDiff("A").Select(entry => entry.Num));
        Assert.Equal([90, 3], config.GetEntriesByLevelType(2).Select(entry => entry.Num));
        Assert.Equal((7, 90, 2, 0), (config.GetMaxFixedNum(), config.GetMaxConfigNum(), config.GetPoolSize(LevelMgr.LevelSeedPoolType.Rookie), config.GetPoolSize(LevelMgr.LevelSeedPoolType.Hard)));
        Assert.Empty(config.GetEntriesByDiff(""));
    }

    [Theory]
    [InlineData(50, "B50")]
    [InlineData(51, "B100")]
    [InlineData(53, "B200")]
    [InlineData(54, "B100")]
    public void Loops_follow_the_fixed_levels_in_the_order_of_their_numbers(int level, string expected)
    {
        // The loop rows are sorted to 100, 150, 200 and start after the last fixed level, 50:
        // level 51 takes the first, 53 the third, and 54 begins again.
        var config = new LevelMgr.LevelSeedConfig("", [.. Enumerable.Range(1, 50).Select(i => Row(i, 1)), Row(200, 3), Row(100, 3), Row(150, 3)]);
        Assert.Equal(expected, config.SelectLevelEntry(level, _storage)!.LevelName);
    }

    [Theory]
    [InlineData(25, "D")]
    [InlineData(35, "E")]
    [InlineData(40, "F")]
    public void The_tail_is_drawn_by_the_letter_of_the_last_digit(int level, string letter)
    {
        // The X row bears the level's own number and must still not be chosen. Levels 25 and 35
        // end in the same digit but draw D and E, so the digit alone doesn't decide.
        var config = new LevelMgr.LevelSeedConfig("", [Row(level, 2, "X"), Row(1001, 2, "D"), Row(1002, 2, "E"), Row(1003, 2, "F")]);
        Assert.Equal(letter, config.SelectLevelEntry(level, _storage)!.Diff);
    }

    [Fact]
    public void A_pool_brings_nothing_back_until_it_has_to()
    {
        var config = new LevelMgr.LevelSeedConfig("", Enumerable.Range(1000, 6).Select(i => Row(i, 0, "C")));
        List<string> drawn = [];
        for (var i = 0; i < 40; i++)
        {
            var entry = config.SelectLevelEntry(level: 10, _storage)!;
            Assert.DoesNotContain(entry.LevelName, drawn.TakeLast(4));
            drawn.Add(entry.LevelName);
            // The draw itself doesn't mark an entry as used; this does, and without it the storage
            // couldn't hold back repeats. Six entries serve 40 draws, so they must come round
            // again, but not within four.
            config.RegisterSeedUsage(entry, _storage);
        }
        Assert.Null(config.SelectLevelEntry(level: 0, _storage));
    }
}
