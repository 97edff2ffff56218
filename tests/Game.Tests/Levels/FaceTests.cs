/*
 * Checks which faces MahjongIconHelper hands out for a level and a count, on the packaged tables
 * and on rows the tests put in. The constructor opens a stage, lets it read packaged content and
 * starts ResMgr; Dispose closes the stage before the base class cleans up. Tests with rows of
 * their own empty a category table first, then add a pattern_config row that asks for those
 * categories.
 */
using Anvil;
using GameScripts.Manager;
using MainGame;
using TableDataConfig;
using Tilewren.Tests.Data;
using WrynFramework;

namespace Tilewren.Tests.Levels;

public sealed class FaceTests : GameDataTest
{
    readonly Stage _stage = new();

    public FaceTests()
    {
        _stage.Assets.Read = PackagedContent.Read;
        ResMgr.S.Init();
    }

    public override void Dispose()
    {
        _stage.Dispose();
        base.Dispose();
    }

    [Fact]
    public void Every_number_of_faces_can_be_had_at_every_level_and_the_themes_take_turns()
    {
        for (var level = 1; level <= 15; level++)
            for (var count = 1; count <= 42; count++)
            {
                var faces = MahjongIconHelper.GeneratePatternColorsForLevel(level, count, selectionSeed: count)!;
                Assert.Equal(count, faces.Distinct().Count());
                // Faces from 1500 up carry their theme in the hundreds, and it changes every five
                // levels: 15 for levels 1 to 5, 16 for 6 to 10, 17 for 11 to 15.
                Assert.All(faces.Where(face => face >= 1500), face => Assert.Equal(15 + (level - 1) / 5, face / 100));
                Assert.All(faces, face => Assert.NotNull(MahjongIconHelper.GetIconWithId(face)));
            }
        Assert.Null(MahjongIconHelper.GeneratePatternColorsForLevel(1, 43));
        Assert.Contains(Lines, line => line.Contains("No pattern_config found for pattern_num=43"));
    }

    [Fact]
    public void The_first_open_category_of_the_table_gives_the_faces_each_once()
    {
        var categories = TableMgr.S.tableCfg.GetDataConfig<pattern_id_A>().data;
        categories.Clear();
        // Both categories are open at level 1, but this one goes in first; its doubled 21 must
        // come out once.
        categories[2] = new() { types = 2, level = 1, pattern = 1, icons = ["21", "21", "22"], cycle = [1, 5] };
        categories[1] = new() { types = 1, level = 1, pattern = 1, icons = ["11", "12"] };
        TableMgr.S.tableCfg.GetDataConfig<pattern_config>().data[9000] = new() { pattern_num = 2, group = "A", pattern_1 = 2 };
        Assert.Equal([21, 22], MahjongIconHelper.GeneratePatternColorsForLevel(1, 2)!.Order());
    }

    /// <summary>Of the eighth pattern the first to begin sets the turns; before that the last to be reached serves.</summary>
    [Theory]
    [InlineData(19, 3)]
    [InlineData(20, 1)]
    [InlineData(24, 1)]
    [InlineData(25, 2)]
    [InlineData(30, 3)]
    [InlineData(35, 1)]
    public void Other_groups_take_one_category_of_the_last_pattern(int level, int expected)
    {
        GameData.S.pattern127TestGroup = 1;
        SaveData.GameLevel = 50;
        var categories = TableMgr.S.tableCfg.GetDataConfig<pattern_id_B>().data;
        categories.Clear();
        // With GameLevel 50, category 4 stays shut until 60. Level 19 gets 3, the last to open, at
        // 9. From 20, the earliest start among the open ones, turns last five levels: 20 gives 1,
        // 25 gives 2, 30 gives 3, 35 gives 1 again.
        foreach (var (types, start, from) in ((int, int, int)[])[(2, 30, 1), (1, 20, 1), (3, 0, 9), (4, 10, 60)])
            categories[types] = new() { types = types, level = from, pattern = 8, icons = ["?", $"{types}"], cycle = start == 0 ? null : [start, 5] };
        TableMgr.S.tableCfg.GetDataConfig<pattern_config>().data[9000] = new() { pattern_num = 1, group = "b", pattern_8 = 1 };
        Assert.Equal([expected], MahjongIconHelper.GeneratePatternColorsForLevel(level, 1));
    }

    [Fact]
    public void Numerals_that_look_alike_come_together()
    {
        GameData.S.Set_iconNumberTestGroup(1);
        for (var i = 0; i < 50; i++)
        {
            var faces = MahjongIconHelper.GeneratePatternColorsForLevel(1, 12)!;
            var numerals = faces.Count(face => face < 1200);
            // A draw may hold fewer than four numerals, and then nothing is asked of it.
            if (numerals >= 4) Assert.Empty(new[] { 1103, 1108, 1105, 1106 }.Except(faces));
        }
    }
}
