/*
 * Checks how stored test groups turn into game settings: the pause between advertisements, the
 * card pattern and a few switches. The tests write the groups into GameData and ask GameVersionMgr
 * for the outcome.
 */
using Anvil;
using MainGame;
using MainGame.Manager;
using Tilewren.Tests.Data;

namespace Tilewren.Tests.Experiments;

public sealed class FlagTests : GameDataTest
{
    static GameData Data => GameData.S;

    /// <summary>
    /// Group 0 drops from 120 to 60 seconds between levels 20 and 21. In group 1 the pause grows
    /// with the advertisements already shown, 60, 100 and 120 for 0, 2 and 9. Group 3 goes by the
    /// days since installation.
    /// </summary>
    [Theory]
    [InlineData(0, 300, 20, 0, 120)]
    [InlineData(0, 300, 21, 0, 60)]
    [InlineData(1, 300, 21, 0, 60)]
    [InlineData(1, 300, 21, 2, 100)]
    [InlineData(1, 300, 21, 9, 120)]
    [InlineData(3, 0, 21, 0, 150)]
    [InlineData(3, 3, 21, 0, 90)]
    [InlineData(3, 4, 21, 0, 120)]
    [InlineData(3, 8, 21, 0, 150)]
    public void The_gap_between_advertisements_follows_group_age_and_session(int group, int days, int level, int shown, int seconds)
    {
        using var stage = new Stage(new());
        Data.Set_newInterCap2TestGroup(group);
        // Nine in the morning of a local day, so the age is a matter of dates and not of full 24
        // hours.
        Data.SetInstallTimeStamp(new DateTimeOffset(DateTime.Today.AddDays(-days).AddHours(9)).ToUnixTimeMilliseconds());
        SaveData.GameLevel = level;
        LevelMgr.S.UpdateGameLevel();
        for (var i = 0; i < shown; i++) GameVersionMgr.S.OnSessionLevelInterShown();
        Assert.Equal(seconds, GameVersionMgr.S.GetInterCap());
    }

    [Fact]
    public void A_player_of_an_older_version_keeps_its_groups()
    {
        Assert.Equal(("A", true, false, 0), (GameVersionMgr.S.GetPatternGroup(), GameVersionMgr.S.IsNewCardUI(), GameVersionMgr.S.IsNewDrag(), GameVersionMgr.S.GetWinstreak32Group()));
        Data.Pattern210TestGroup = 2;
        Data.winStreakBoxTestGroup = 3;
        Assert.Equal(("C", true, 3), (GameVersionMgr.S.GetPatternGroup(), GameVersionMgr.S.IsNewCardUI(), GameVersionMgr.S.GetWinstreak32Group()));
        // With Pattern210TestGroup back at 0, the group of pattern127TestGroup decides and gives
        // B.
        Data.pattern127TestGroup = 1;
        Data.Pattern210TestGroup = 0;
        Assert.Equal(("B", false), (GameVersionMgr.S.GetPatternGroup(), GameVersionMgr.S.IsNewCardUI()));
    }
}
