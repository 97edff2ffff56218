using Anvil;
using GameScripts.Manager;
using MainGame;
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
                Assert.All(faces.Where(face => face >= 1500), face => Assert.Equal(15 + (level - 1) / 5, face / 100));
                Assert.All(faces, face => Assert.NotNull(MahjongIconHelper.GetIconWithId(face)));
            }
        Assert.Null(MahjongIconHelper.GeneratePatternColorsForLevel(1, 43));
        Assert.Contains(Lines, line => line.Contains("No valid pattern_config for pattern_num=43"));
    }

    [Fact]
    public void Numerals_that_look_alike_come_together()
    {
        SaveDataMgr.S.GetData<GameData>()!.Set_iconNumberTestGroup(1);
        for (var i = 0; i < 50; i++)
        {
            var faces = MahjongIconHelper.GeneratePatternColorsForLevel(1, 12)!;
            var numerals = faces.Count(face => face < 1200);
            if (numerals >= 4) Assert.Empty(new[] { 1103, 1108, 1105, 1106 }.Except(faces));
        }
    }
}
