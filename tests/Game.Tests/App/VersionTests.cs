/*
 * Checks what depends on the first start, the day and the version: trial groups, the count of
 * sessions and whether a player is new. Time comes from a SetClock that takes the place of
 * DateHelper.Clock, and Restart stands for leaving the game and starting it again with the saved
 * data.
 */
using GameScripts.App;
using GameScripts.Core.Utilities;
using MainGame;
using Tilewren.Tests.Data;
using WrynFramework;

namespace Tilewren.Tests;

public sealed class VersionTests : GameDataTest
{
    sealed class SetClock : TimeProvider
    {
        /// <summary>
        /// Ten minutes before midnight in the machine's own zone, so a few minutes are enough to
        /// reach the next day.
        /// </summary>
        public DateTimeOffset Now = new DateTime(2025, 3, 1, 23, 50, 0);
        public override DateTimeOffset GetUtcNow() => Now.ToUniversalTime();
    }

    readonly SetClock _clock = new();

    public VersionTests() => DateHelper.Clock = _clock;

    public override void Dispose()
    {
        // The clock is static, so it has to be put back or later tests would go on with this one.
        DateHelper.Clock = TimeProvider.System;
        base.Dispose();
    }

    static GameData Data => GameData.S;

    [Fact]
    public void A_first_start_draws_the_groups_and_later_ones_count_the_day()
    {
        GameVersionMgr.S.HandlerVersion();
        Assert.Equal((true, 1, new DateTime(2025, 3, 1, 23, 50, 0)), (Data.newUser, Data.dailySession, Data.installTime));
        int[] groups = [Data.undoAdTestGroup, Data.moveAnimTestGroup, Data.dragTestGroup, Data.iconNumberTestGroup];
        Assert.Equal([1, 2, 1, 1], groups);
        Assert.True(Data.newInterCap2TestGroup is 0 or 1 or 3);
        Assert.InRange(Data.zerkPoolTestGroup, 0, 2);

        Restart();
        GameVersionMgr.S.HandlerVersion();
        Assert.Equal(2, Data.dailySession);
        Restart();
        // 23:50 and 20 minutes make 00:10, so the count begins again at 1 while the player stays
        // new.
        _clock.Now = _clock.Now.AddMinutes(20);
        GameVersionMgr.S.HandlerVersion();
        Assert.Equal((true, 1), (Data.newUser, Data.dailySession));
    }

    [Fact]
    public void Levels_draw_their_groups_once()
    {
        // Nobody listens yet. GameVersionMgr takes up the event when it is first asked for, so
        // this one draws nothing.
        EnumEventSystem.S.Send(EventID.LevelPass, 40);
        Assert.Equal(-1, Data.level1103_41_110TestGroup);
        _ = GameVersionMgr.S;
        EnumEventSystem.S.Send(EventID.LevelPass, 39);
        EnumEventSystem.S.Send(EventID.LevelEnter, 2);
        Assert.Equal((-1, -1), (Data.level1103_41_110TestGroup, Data.level1_20_ZUQTestGroup));
        EnumEventSystem.S.Send(EventID.LevelPass, 40);
        EnumEventSystem.S.Send(EventID.LevelEnter, 1);
        Assert.InRange(Data.level1103_41_110TestGroup, 0, 3);
        Assert.True(Data.level1_20_ZUQTestGroup is 0 or 2);
    }

    [Fact]
    public void An_update_makes_the_player_an_old_one_for_good()
    {
        AppVersionMgr.S.Init();
        Assert.Equal(UserState.New, AppVersionMgr.S.State);
        // Version 5 is saved by hand to make the next start an update. The second round has no
        // such change and shows that the state lasts.
        CPlayerPrefs.SetInt("app_version_code", 5, true);
        Data.SetAppVersion(5);
        foreach (var _ in new[] { "update", "later" })
        {
            Restart();
            AppVersionMgr.S.Init();
            Assert.Equal((UserState.Old, false), (AppVersionMgr.S.State, Data.newUser));
        }
    }
}
