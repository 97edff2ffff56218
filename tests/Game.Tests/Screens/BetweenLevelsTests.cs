/*
 * Drives the real screens from the end of one level to the start of the next: failure, result,
 * chests, advertisements, the landscape screen and home. Most tests open a level, note the
 * player's props, win through a debug event and compare the props after collecting. The level
 * number chooses the path: a tenth level brings a chest, and level 20 also ends a landscape.
 * Trials and test groups are set before the win, so that the result is built with them. Waits
 * between taps let the screens' animations pass.
 */
using Anvil;
using GameScripts.Core.Enums;
using GameScripts.Core.Utilities;
using GameScripts.Manager;
using GameScripts.UIModule.Components.Widgets;
using MainGame;
using MainGame.Manager;
using Tilewren.Testing;
using WrynFramework;

namespace Tilewren.Tests.Screens;

public sealed class BetweenLevelsTests : LevelScreenTest
{
    /// <summary>Leaving it, or pulling the plug, is no way around a second attempt.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_lost_level_that_the_player_leaves_begins_anew_and_ends_a_streak(bool kill)
    {
        Open(34);
        // The streak only counts in this group, so it is chosen before the four wins are added.
        GameVersionMgr.S.Trials["GetStreakStarGroup"] = 1;
        GameData.S.SetStreakStarFirstUnlocked();
        for (var i = 0; i < 4; i++) GameData.S.AddStreakStarCount();
        Level.Lose();
        if (kill) Player.Kill();
        else
        {
            Player.Tap("GameFailedPanel/Content/+Close");
            Player.Gone("GameFailedPanel", 1);
            // Closing the panel doesn't end the streak yet; it falls to 0 only once the level is
            // begun again, as the last line checks.
            Assert.Equal(4, GameData.S.streakStarCount);
            Player.Tap("+Back");
        }
        Player.Until("HomePanel", 10);
        Player.Gone("LogoPanel", 5);
        // Chosen once more, since a kill has started the game anew; the other case shares these
        // lines.
        GameVersionMgr.S.Trials["GetStreakStarGroup"] = 1;
        Player.Wait(1.5);
        Player.Tap("HomePanel/GameArea/+Play");
        Player.Gone("HomePanel", 2);
        Playing();
        Assert.Empty(Board.Board.Holder.Items);
        Assert.Equal((1, 0), (LevelMgr.S.LevelCache.restart, GameData.S.streakStarCount));
    }

    [Fact]
    public void A_new_player_comes_from_the_lessons_over_the_result_to_the_second_level_and_home()
    {
        Open(1, guide: 1);
        // Taps pairs while the level runs and waits 0.2 seconds whenever there is no pair or the
        // lessons hold the game. The limit of 400 rounds ends a run that is stuck, and the next
        // wait then fails.
        for (var i = 0; i < 400 && SaveData.GameLevel == 1; i++)
            if (Panel.gameState != GameState.Gaming || !Level.TapPair()) Player.Wait(0.2);
        Player.Until("+Encourage", 5);
        Player.Wait(2);
        // One of ten levels is done, so nine are left.
        Player.Text("+ProgressText", "Levels to the chest: 9");
        LeaveResult();
        Player.Until(() => LevelMgr.S.Level == 2, 1);
        Playing();

        Player.Tap("+Back");
        Player.Until("HomePanel", 2);
        Player.Gone("GamePanel", 2);
        Player.Wait(1);
        Player.Text("+Play", "Level 2");
        Player.Tap("+Play");
        Player.Gone("HomePanel", 1);
        Playing();
    }

    [Fact]
    public void A_quick_and_tidy_win_is_praised_with_a_number_as_the_language_writes_it()
    {
        Open(12);
        I18NMgr.S.ChangeLanguage(AllLanguage.German);
        Win();
        // German puts a comma before the decimals. The \s also matches a no-break space, so either
        // kind may stand before the percent sign.
        Assert.Matches(@"\d\d,\d\d\s%", Player.Until("+EndWordTxt", 6).Get<Label>()!.Text);
    }

    [Fact]
    public void Every_tenth_win_opens_the_chest_and_it_gives_once()
    {
        Open(10);
        var (shuffles, hints) = (UserMgr.S.Shuffle, UserMgr.S.Hint);
        Win();
        Player.Until("SucceedRewardPage/buttons/collect", 6);
        Player.Wait(1);
        // The node is fetched before the first tap, so that the second can hit the same place even
        // when the page is already closing. One chest must then still give only one of each.
        var collect = Player.Shown("SucceedRewardPage/buttons/collect")!;
        Player.Tap("SucceedRewardPage/buttons/collect");
        Player.Tap(collect.ToWorld(default));
        Player.Wait(1);
        Assert.Equal((shuffles + 1, hints + 1), (UserMgr.S.Shuffle, UserMgr.S.Hint));
        // The count begins at ten again as soon as the chest is opened.
        Player.Text("+ProgressText", "Levels to the chest: 10");
        LeaveResult();
        Player.Until(() => LevelMgr.S.Level == 11, 1);
    }

    /// <summary>
    /// Both cases must pay the same, 1 × 2 of each prop, whichever way the trial lets the reward
    /// arrive.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_advertisement_doubles_what_the_chest_gives(bool flying)
    {
        Open(10);
        if (flying) GameVersionMgr.S.Trials["IsAdReward"] = 1;
        var (shuffles, hints) = (UserMgr.S.Shuffle, UserMgr.S.Hint);
        Win();
        Player.Until("SucceedRewardPage/buttons/collect", 6);
        Player.Wait(1);
        Player.Tap("SucceedRewardPage/buttons/collect2");
        WatchAd();
        Player.Gone("SucceedRewardPage", 4);
        Assert.Equal((shuffles + 2, hints + 2), (UserMgr.S.Shuffle, UserMgr.S.Hint));
    }

    /// <summary>Who had the best multiplier last time can't have it now: the pointer slides on.</summary>
    [Fact]
    public void A_well_timed_press_multiplies_what_the_chest_gives()
    {
        Open(10);
        GameVersionMgr.S.Trials["GetPassRewardGroup"] = 1;
        // Takes the best multiplier away from this round; the last line shows that the mark is
        // cleared again after a ×3.
        GameData.S.SetIsLastTimingBarX4(true);
        var (shuffles, hints) = (UserMgr.S.Shuffle, UserMgr.S.Hint);
        Win();
        var button = Player.Until("SucceedRewardPage2/buttons/collect2", 6).Get<MyButton>()!;
        Player.Wait(1);
        var bar = Player.Shown("SucceedRewardPage2/bar")!.Get<TimingBarControler>()!;
        Player.Until(() => bar.CurrentZoneIndex == 2, 2);
        // Clicked on the button itself right after the wait, before another frame can move the
        // pointer out of its zone.
        button.Click();
        Player.Until("AdCardPanel", 4);
        Player.Frames(40);
        Player.Text("SucceedRewardPage2/buttons/collect2", "Collect ×3");

        // Left early, it pays nothing, and another press shows the next one.
        Player.Tap("AdCardPanel/+Card/+Close");
        Player.Gone("AdCardPanel", 1);
        // The multiplier of the first press holds: this one only shows another advertisement, and
        // the chest still pays 3 × 1.
        Player.Tap("SucceedRewardPage2/buttons/collect2");
        WatchAd();
        Player.Gone("SucceedRewardPage2", 4);
        Assert.Equal((shuffles + 3, hints + 3), (UserMgr.S.Shuffle, UserMgr.S.Hint));
        // Two presses but one payment, so the day's record for ×3 stands at 1.
        Assert.Equal((1, false), (GameData.S.GetDailyTimingBarRecord(TimeUtilities.GetTodayDate(), 3), GameData.S.isLastTimingBarX4));
    }

    /// <summary>Groups 1 and 3 begin with an ordinary chest; only group 1 goes on with a streak, whatever was counted before.</summary>
    [Theory]
    [InlineData(1, "SucceedRewardPage_winstreak", 1, 1, 0, "Wins to the gift: 3")]
    [InlineData(3, "SucceedRewardPage", 1, 0, 1, "Levels to the chest: 10")]
    public void Groups_have_chests_of_their_own(int group, string page, int shuffles, int hints, int undos, string next)
    {
        // Another tenth level, so both groups are due a chest.
        Open(20);
        GameData.S.winStreakBoxTestGroup = group;
        LevelMgr.S.UpdateRestart();
        var before = (UserMgr.S.Shuffle, UserMgr.S.Hint, UserMgr.S.Undo);
        Win();
        Player.Until($"{page}/buttons/collect", 6);
        Player.Wait(1);
        Player.Tap($"{page}/buttons/collect");
        Player.Wait(1);
        // Group 1 gives a shuffle and a hint, group 3 a shuffle and an undo.
        Assert.Equal((before.Shuffle + shuffles, before.Hint + hints, before.Undo + undos), (UserMgr.S.Shuffle, UserMgr.S.Hint, UserMgr.S.Undo));
        Player.Text("+ProgressText", next);
    }

    [Fact]
    public void Whoever_opens_the_streaks_chest_may_say_what_is_in_it()
    {
        Open(7);
        var before = (UserMgr.S.Shuffle, UserMgr.S.Hint, UserMgr.S.Undo);
        // Level 7 would bring no chest, so the page is cloned from its template and told directly:
        // two of each prop that is named, which leaves the shuffles as they were.
        Stage.Current.Assets.Template("SucceedRewardPage_winstreak").Clone(Panel.Node).Get<RewardPage3>()!.ShowRewardPage(2, hasHint: true, hasShuffle: false, hasUndo: true);
        Player.Wait(3);
        Player.Tap("SucceedRewardPage_winstreak/buttons/collect");
        Assert.Equal((before.Shuffle, before.Hint + 2, before.Undo + 2), (UserMgr.S.Shuffle, UserMgr.S.Hint, UserMgr.S.Undo));
    }

    [Fact]
    public void The_slot_machine_is_never_mean_five_times_and_keeps_its_rarest_prizes()
    {
        Open(7);
        var node = Stage.Current.Assets.Template("SucceedSlotBtn_B").Clone(Panel.Node);
        node.Active = true;
        var slot = node.Get<SucceedSlotBtn>()!;
        var button = Player.Shown("SucceedSlotBtn_B/machine")!.Get<MyButton>()!;
        // Counts spins in a row that end in the lowest tier. Four are allowed; a fifth makes it 5
        // and fails.
        var low = 0;
        HashSet<string> won = [];
        for (var i = 0; i < 60; i++)
        {
            slot.Init(items => won.Add(string.Join(' ', items)));
            // Each Init must lock the button until the machine is ready, or a spin could be
            // stopped before it began.
            Assert.False(button.Usable);
            Player.Until(() => button.Usable, 3);
            button.Click();
            low = slot.TierIndex == 0 ? low + 1 : 0;
            Assert.True(low < 5);
        }
        // These two prizes must not come up in 60 spins, while more than five different ones must,
        // which shows that the machine does vary.
        Assert.DoesNotContain("(Shuffle, 2) (Hint, 1)", won);
        Assert.DoesNotContain("(Shuffle, 2) (Hint, 3)", won);
        Assert.True(won.Count > 5);
    }

    [Fact]
    public void The_gift_for_a_week_is_doubled_first_and_then_collected()
    {
        Open(7);
        var (shuffles, hints) = (UserMgr.S.Shuffle, UserMgr.S.Hint);
        // Counts the calls of the page's callback, which must come once, and only for the closing.
        var closed = 0;
        Player.Tap("+Back");
        Player.Until("HomePanel", 2);
        Stage.Current.Assets.Template("DailySignRewardPage").Clone(UIMgr.S.FindPanel<HomePanel>()!.Node).Get<SimpleRewardPage>()!.ShowRewardPage(4, () => closed++);
        Player.Wait(2);
        Player.Tap("DailySignRewardPage/buttons/collect2");
        WatchAd();
        Player.Wait(2);
        Player.Text("DailySignRewardPage/items/item2", "x8");
        Player.Tap("DailySignRewardPage/buttons/collect");
        Player.Gone("DailySignRewardPage", 1);
        // The page was opened with 4, and the advertisement made it 8. A gain of 12 would mean
        // that both amounts had been paid.
        Assert.Equal((shuffles + 8, hints + 8, 1), (UserMgr.S.Shuffle, UserMgr.S.Hint, closed));
    }

    [Fact]
    public void The_last_level_of_a_landscape_leads_to_the_next_one()
    {
        // Level 20 is a tenth level as well as the last of the first landscape, so the chest has
        // to be collected before the result can be left.
        Open(20);
        var picture = Background();
        Win();
        Player.Until("SucceedRewardPage/buttons/collect", 6);
        Player.Wait(1);
        Player.Tap("SucceedRewardPage/buttons/collect");
        Player.Wait(1);
        LeaveResult();
        Player.Until("ScenePanel/Content/+Title", 3);
        Player.Wait(1);
        Player.Text("ScenePanel/Content/Level", "Levels 21 to 50");
        var go = Player.Shown("ScenePanel/Content/+Continue")!.Get<MyButton>()!;
        Player.Tap(go.Node.ToWorld(default));
        // The first tap locks the button, so an impatient second one can't continue twice.
        Assert.False(go.Usable);
        Player.Gone("ScenePanel", 1);
        Playing();
        Assert.Equal(21, LevelMgr.S.Level);
        // Compared by name, because the level screen must really show another landscape and not
        // just the next number.
        Assert.NotEqual(picture, Background());

        static string Background() => Panel.Node.GetBelow<SceneBackground>()[0].Node.Get<Image>()!.Picture!.Name;
    }

    [Fact]
    public void Praise_never_repeats_one_of_the_last_three_words()
    {
        Open(7);
        for (var i = 0; i < 12; i++)
        {
            SucceedPanel.ShowSucceedPanel(100, 50, 1);
            Player.Until("+EndWordTxt", 1);
            UIMgr.S.ClosePanel<SucceedPanel>();
            Player.Frames(3);
        }
        // Takes the single character right behind "ending_word", which is 11 characters long, as
        // the mark of the word shown.
        var words = Events.Where(line => line.Contains("Ending_Suc_Pop_Show")).Select(line => line[line.IndexOf("ending_word", StringComparison.Ordinal) + 11]).ToList();
        Assert.Equal(12, words.Count);
        // Starts at the fourth word, the first with three before it: word 3 is compared with words
        // 0 to 2, counted from zero.
        for (var i = 3; i < words.Count; i++) Assert.DoesNotContain(words[i], words[(i - 3)..i]);
    }

    [Fact]
    public void Results_change_their_look_with_the_wins_of_a_day()
    {
        Open(7);
        GameVersionMgr.S.Trials["GetSucceedPanelGroup"] = 2;
        // One character for each win of the day: three wins share a look, and the thirteenth comes
        // back to the first look.
        foreach (var look in "0001112223330")
        {
            SucceedPanel.ShowSucceedPanel(100, 50, 1);
            var panel = look == '0' ? "SucceedV2Panel" : $"SucceedV2Panel_D{look}";
            Player.Until($"{panel}/Content/Center/+EndWord/+EndWordTxt", 1);
            UIMgr.S.ClosePanel(UIMgr.S.FindOpenPanelInstance<SucceedPanel>());
            Player.Frames(3);
        }

        // The group chosen above has to go, so that only the score trial decides on the panel.
        GameVersionMgr.S.Trials.Clear();
        GameVersionMgr.S.Trials["GetScoreGourp"] = 2;
        SucceedPanel.ShowSucceedPanel(100, 50, 3);
        Player.Until("SucceedPanel_Score/Content/grades/Arrow", 1);
        Assert.Null(Player.Shown("grades/A"));
    }

    /// <summary>
    /// Wins at once, without playing the cards; the tests here are about what follows.
    /// </summary>
    static void Win() => EnumEventSystem.S.Send(GameEvent.DebugPassLevel);

    /// <summary>Taps the button from before it comes until it answers.</summary>
    void LeaveResult()
    {
        var next = Player.Until("SucceedV2Panel/Content/+Next", 6);
        // Tapping stops when the button is gone or the landscape screen has come, which would
        // otherwise receive the taps. The limit is 60 tries.
        for (var i = 0; i < 60 && next.Alive && Player.Shown("ScenePanel") is null; i++) Player.Tap(next.ToWorld(default));
        Player.Gone("SucceedV2Panel", 2);
    }
}
