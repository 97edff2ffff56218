/*
 * Checks the daily victories against a calendar that the tests turn by hand. OpenIn2026 puts the
 * calendar in place before the game starts, GoTo changes the day, and the tests then sign through
 * DailySignMgr or win a level and follow the panels. Some set the signed days directly to begin in
 * the middle of a week. Two kinds of trouble recur: a clock that jumps, and a kill between earning
 * a gift and receiving it.
 */
using System.Numerics;
using GameScripts.Core.Enums;
using GameScripts.Manager;
using MainGame;
using SdkAdapter;
using Tilewren.Playtest;
using Vesko.Tools;
using WrynFramework;

namespace Tilewren.Tests.Screens;

/// <summary>A player of the daily victories, installed some days ago.</summary>
public sealed class DailySignTests : LevelScreenTest
{
    sealed class Calendar : TimeProvider
    {
        public DateTime Now { get; set; }
        /// <summary>
        /// Now carries no kind, so it is converted as local time: noon in a test is noon on the
        /// local calendar, whatever the time zone.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => Now.ToUniversalTime();
    }

    readonly Calendar _calendar = new();

    public override void Dispose()
    {
        base.Dispose();
        // The clock is static and would stay in January 2026 for the tests that follow. It is put
        // back last, after the game has ended.
        DateHelper.Clock = TimeProvider.System;
    }

    /// <summary>Comes to a day of January 2026, which began on a Thursday.</summary>
    void GoTo(int day) => _calendar.Now = new(2026, 1, day, 12, 0, 0);

    void OpenIn2026()
    {
        // Has to come before Open, or the game would start on the real date.
        DateHelper.Clock = _calendar;
        GoTo(1);
        Open(7);
        GameData.S.LoginReward123TestGroup = 1;
        // Saved as well as set, so that the group is still there after a kill.
        GameData.S.SaveFieldToMMKV(nameof(GameData.LoginReward123TestGroup), 1);
    }

    [Fact]
    public void Days_count_in_a_row_and_none_counts_twice()
    {
        OpenIn2026();
        (int Day, bool Signs, int Count)[] course =
        [
            (5, true, 1), (6, true, 2), (6, false, 2), (7, true, 3),
            // A missed day begins anew.
            (9, true, 1), (10, true, 2),
            // The clock is set back, to a day that was signed and to the missed one, and right again.
            (7, false, 2), (8, true, 3), (10, false, 3), (11, true, 4),
        ];
        // The day stands on both sides of the comparison only to name the failing step. Going back
        // to the 7th changes nothing, as it was signed; the missed 8th still counts and makes 3,
        // and the 11th then makes 4.
        foreach (var (day, signs, count) in course)
        {
            GoTo(day);
            DailySignMgr.S.CheckNewDay();
            Assert.Equal((day, signs, count), (day, DailySignMgr.S.TrySignToday(), DailySignData.S.consecutiveDays));
        }
        // One day lies between the 7th and the 9th. That is the only reset: setting the clock back
        // must not cause another.
        Assert.Single(Events, line => line.Contains("days7_reset") && line.Contains("\"last_day_gap\":1"));
    }

    /// <summary>
    /// The row shown holds seven days. With 3 signed before, it begins on Sunday the 11th and today
    /// is the fourth; with 0 or 7 it begins today, so the eighth victory opens a new row.
    /// </summary>
    [Theory]
    [InlineData(0, "Wed Thu Fri Sat Sun Mon Tue", 1)]
    [InlineData(3, "Sun Mon Tue Wed Thu Fri Sat", 4)]
    [InlineData(7, "Wed Thu Fri Sat Sun Mon Tue", 1)]
    public void The_first_victory_of_a_day_stamps_it_before_the_result(int before, string week, int stamped)
    {
        OpenIn2026();
        // A Wednesday.
        GoTo(14);
        (DailySignData.S.consecutiveDays, DailySignData.S.lastSignDate) = (before, "2026-01-13");
        EnumEventSystem.S.Send(GameEvent.DebugPassLevel);
        var panel = Player.Until("DailySignPanel", 2).Get<DailySignPanel>()!;
        Player.Wait(0.5);
        // Half a second in, today's stamp is still missing; it must land while the player watches.
        Assert.Equal(stamped - 1, Stamped());
        // The button isn't there yet.
        Player.Tap(panel.Node.ToWorld(new(0, -640)));
        Player.Wait(1);
        Assert.Equal(week, string.Join(' ', panel.dailySignItems.Select(day => day.title.Text)));
        Assert.Equal(stamped, Stamped());
        // The number goes on past a week: after 7 it reads 8, although only one day of the new row
        // is stamped.
        Player.Text("DailySignPanel/GameArea/Image", $"{before + 1}");
        Player.Tap("DailySignPanel/GameArea/+btn");
        Player.Gone("DailySignPanel", 1);
        Player.Until("SucceedV2Panel", 1);

        int Stamped() => panel.dailySignItems.Count(day => day.got.Node.Active);
    }

    [Fact]
    public void The_gift_for_a_week_outlives_a_kill_and_is_paid_once()
    {
        OpenIn2026();
        GoTo(14);
        (DailySignData.S.consecutiveDays, DailySignData.S.lastSignDate) = (6, "2026-01-13");
        var before = (UserMgr.S.Shuffle, UserMgr.S.Hint);
        EnumEventSystem.S.Send(GameEvent.DebugPassLevel);
        Player.Until("DailySignPanel", 2);
        // Time enough to sign the seventh day, but not to be shown the gift.
        Player.Wait(0.1);

        // The gift waits at home.
        Player.Kill();
        Player.Until("DailySignRewardPage/buttons/collect2", 15);
        Player.Wait(1);
        Player.Tap("DailySignRewardPage/buttons/collect2");
        WatchAd();
        // The second kill comes right after the advertisement. The doubled gift, 2 × 4 of each
        // prop, must be saved by then and must not be offered again.
        Player.Wait(0.1);

        Player.Kill();
        Player.Until("HomePanel", 15);
        Player.Wait(3);
        Assert.Null(Player.Shown("DailySignRewardPage"));
        Assert.Equal((before.Shuffle + 8, before.Hint + 8), (UserMgr.S.Shuffle, UserMgr.S.Hint));
        Player.Text("HomePanel/GameArea/+dailySignBtn", "x7");
    }

    [Fact]
    public void Who_gets_no_reminders_is_offered_them_once()
    {
        OpenIn2026();
        OutsideServices.S.NotificationPermission = new Phone();
        var results = 0;
        foreach (var day in new[] { 14, 15 })
        {
            GoTo(day);
            DailySignMgr.S.TrySignToday();
            DailySignPanel.Show(DailySignPanel.AfterVictory, () => results++);
            Player.Until("DailySignPanel", 1);
            Player.Wait(2);
            Player.Tap("DailySignPanel/GameArea/+btn");
            // Only on the first day does the button lead to the offer. The callback waits until
            // that is closed and the button pressed again; on the second day one press is enough.
            if (day == 14)
            {
                Player.Tap(new Vector2(0, -640));
                Player.Until("OpenPermissionPanel", 1);
                Player.Wait(0.5);
                Assert.Equal(0, results);
                Player.Tap("OpenPermissionPanel/Content/+Close");
                Player.Gone("OpenPermissionPanel", 1);
                Player.Tap("DailySignPanel/GameArea/+btn");
            }
            Player.Gone("DailySignPanel", 1);
            Player.Wait(0.1);
        }
        // One call for each day, so the detour over the offer neither loses nor repeats it.
        Assert.Equal(2, results);
    }

    /// <summary>
    /// Whoever has signed on the 14th is reminded from the 15th on, whoever hasn't from the same
    /// day on.
    /// </summary>
    [Theory]
    [InlineData(9, true, "20260115", "You're finding your rhythm.")]
    [InlineData(3, false, "20260114", "It's becoming a lovely habit.")]
    public void Who_leaves_is_reminded_of_the_next_victory(int days, bool signed, string from, string text)
    {
        OpenIn2026();
        GoTo(14);
        (DailySignData.S.consecutiveDays, DailySignData.S.signDates) = (days, signed ? ["2026-01-14"] : ["2026-01-13"]);
        Assert.Equal(signed, DailySignMgr.S.IsTodaySigned());
        Player.Stage.SetPaused(true);
        // Pausing the game hands the plan to the plugins; the last call counts, as there may have
        // been earlier ones.
        var plan = $"{((DesktopPlugins)OutsideServices.S.Plugins).Calls.Last(call => call.Method == "setSpecialNotificationConfig").Args[0]}";
        Assert.Contains($"\"{from}\"", plan);
        // Splitting at the text gives one piece more than it occurs, so this asks for three
        // reminders with it.
        Assert.Equal(3, plan.Split(text).Length - 1);
    }

    [Fact]
    public void Home_leads_to_the_day_s_victory_and_sees_midnight_go_by()
    {
        OpenIn2026();
        GoTo(14);
        DailySignMgr.S.TrySignToday();
        Player.Tap("+Back");
        Player.Until("HomePanel/GameArea/+dailySignBtn/+dailySignImg2", 2);
        // Midnight passes while home stays open; the button has to change without the screen being
        // entered again.
        GoTo(15);
        Player.Until("HomePanel/GameArea/+dailySignBtn/+dailySignImg1", 1);
        Player.Wait(1);
        Player.Tap("HomePanel/GameArea/+dailySignBtn");
        Player.Until("DailySignPanel", 1);
        Player.Wait(2);
        Player.Text("DailySignPanel/GameArea/+btn", "Play");
        Player.Tap("DailySignPanel/GameArea/+btn");
        Player.Gone("HomePanel", 2);
        Playing();
    }
}
