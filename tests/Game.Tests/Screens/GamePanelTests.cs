/*
 * Plays whole levels through taps and checks what the level screen, its boosters, lessons, offers
 * and counters do. Tests call Open first, since it creates the Player and the Level helper on
 * which the rest depends, and may pass trial answers that switch variants on. They then let game
 * time pass with Wait, Until or Frames, and compare the nodes shown with the state in UserMgr,
 * LevelMgr, SaveData and the board. Waiting times matter: many checks look at a moment while an
 * animation, a pause or an advertisement is still running.
 */
using System.Numerics;
using Anvil;
using GameScripts.Core.Enums;
using GameScripts.Enums;
using GameScripts.Manager;
using MainGame;
using MainGame.Manager;
using SdkAdapter;
using SkiaSharp;
using Tilewren.Testing;
using WrynFramework;

namespace Tilewren.Tests.Screens;

public sealed class GamePanelTests : LevelScreenTest
{
    [Theory]
    [InlineData(0, 2)]
    [InlineData(1, 4)]
    public void A_new_player_taps_through_the_lessons_and_the_first_level(int moreLessons, int lessons)
    {
        // Level 1 with guide 1 is played as the game itself opened it; with other values Open
        // jumps to the level through Level.GoTo.
        Open(1, guide: 1, ("IsNewGuideTestGroup", moreLessons));
        Assert.Null(Player.Shown("+Back"));
        // A round without a tap waits 0.2 s, because lessons and animations leave moments when no
        // pair can be taken. The limit of 600 rounds ends the test if the level is never won.
        for (var i = 0; i < 600 && SaveData.GameLevel == 1; i++)
            if (Panel.gameState != GameState.Gaming || !Level.TapPair()) Player.Wait(0.2);
        Assert.Equal(2, SaveData.GameLevel);
        Assert.Equal(lessons, Events.Count(line => line.Contains("\"Guide_") && line.Contains("_End\"")));
    }

    [Fact]
    public void A_lost_level_goes_on_with_a_revive_or_begins_anew()
    {
        Open(7);
        Level.Lose();
        var revives = UserMgr.S.Revive;
        var tiles = Board.Items.Count;
        Player.Tap("+Revive");
        Playing();
        // A revive costs one from the stock, leaves the tiles on the board as they were, empties
        // the tray and is noted in the level cache.
        Assert.Equal((revives - 1, tiles, 0, 1), (UserMgr.S.Revive, Board.Items.Count, Board.Board.Holder.Items.Count, LevelMgr.S.LevelCache.revive));

        Level.Lose();
        Player.Tap("+Restart");
        Player.Wait(1);
        Playing();
        Assert.Equal((1, 0), (LevelMgr.S.LevelCache.restart, Board.Board.Holder.Items.Count));

        Level.Lose();
        Player.Tap("GameFailedPanel/Content/+Close");
        Player.Gone("GameFailedPanel", 1);
        // Two losses in a row went without a revive: the one that was restarted and the one whose
        // panel was closed.
        Assert.Equal(2, SaveData.ConsecutiveNoReviveCount);
        // What no longer answers looks so.
        Player.Wait(0.4);
        foreach (var (button, answers) in new[] { ("+Settings", false), ("+BottomBtns", false), ("+Back", true) })
            Assert.Equal(answers, Player.Shown($"GamePanel/GameArea/{button}")!.Get<Group>()!.Alpha == 1);
        Player.Tap("+Back");
        Player.Until("HomePanel", 2);
        Player.Gone("GamePanel", 2);
    }

    /// <summary>The levels are the widest one, a high one with many layers, and the one that tells how large tiles are.</summary>
    [Theory]
    [InlineData(720, 1280)]
    [InlineData(1024, 768)]
    [InlineData(1600, 900, 70)]
    [InlineData(3440, 1440)]
    public void The_board_keeps_clear_of_what_lies_around_it(int width, int height, float leastTile = 0)
    {
        Open(15);
        Player.WindowSize = new(width, height);
        foreach (var level in (int[])[15, 100, 40])
        {
            // Level 15 is entered again although Open has shown it, so that it too is laid out for
            // the new window size.
            Level.GoTo(level);
            Player.Wait(1);
            foreach (var part in (string[])["+Back", "+Settings", "+TopOld/plate", "+Shuffle", "+Hint", "+Undo", "+Holder/NewTileHolder"])
            {
                var (min, max) = Corners(Player.Shown(part)!);
                // Two rectangles overlap only if each begins before the other ends, on both axes.
                // Edges that merely touch are allowed: a tile from 0 to 10 and a button from 10 to
                // 20 fail min.X < high.X, as 10 is not below 10.
                Assert.DoesNotContain(Board.Items, item => item.GetWorldCorners() is var (low, high) && low.X < max.X && min.X < high.X && low.Y < max.Y && min.Y < high.Y);
                Assert.True(max.X < Stage.Size.X / 2 && min.X > -Stage.Size.X / 2, $"{part} is cut");
            }
        }
        // The tile belongs to level 40, the last of the loop. Its width is turned into window
        // pixels by its world scale and the fit of the stage, and only the 1600 by 900 case asks
        // for a minimum, 70.
        var tile = Board.Items.First().Node;
        Assert.True(tile.Rect.Width * tile.WorldScale.X * DrawList.Fit(Player.WindowSize) >= leastTile);

        static (Vector2 Min, Vector2 Max) Corners(Node node) => (node.ToWorld(node.Rect.Min), node.ToWorld(node.Rect.Max));
    }

    [Fact]
    public void A_lesson_goes_on_where_the_window_has_put_it()
    {
        Open(1, guide: 1);
        Player.Wait(1);
        // The first size returns at the end, so a position left over from the high window would be
        // noticed.
        foreach (var window in (SKSizeI[])[new(1600, 900), new(720, 1280), new(1600, 900)])
        {
            Player.WindowSize = window;
            Player.Frames(1);
            var hand = Player.Shown("+GameGuide/hand")!.Position;
            // The hand must sit exactly on a tile one frame after the change, so it can't be
            // gliding there from its old place.
            Assert.Contains(Board.Items, item => item.Node.Position == hand);
            var words = Player.Shown("+GameGuide/words/messageContent")!.Position.Y;
            // Measured from the tray rather than from the stage, so that one range fits both
            // window shapes.
            Assert.InRange(words - Panel.Holder.Node.Position.Y, 124, 200);
        }
    }

    [Fact]
    public void The_header_never_counts_backwards_while_pairs_merge_at_once()
    {
        Open(7);
        var header = Player.Shown("+TopOld/score/value")!.Get<Label>()!;
        // Taps fall on frames 0, 5, 10 and so on up to 35, eight in all, so that merges overlap.
        // The remaining 160 frames let the header catch up with the score.
        for (var (frame, last) = (0, 0); frame < 200; frame++)
        {
            if (frame < 40 && frame % 5 == 0) Level.TapPair();
            Player.Frames(1);
            var score = int.Parse(header.Text);
            Assert.True(score >= last, $"{last}, then {score}");
            last = score;
        }
        Assert.Equal($"{Board.Score}", header.Text);
        // Without this a run in which no pair merged would pass, with 0 equal to 0 throughout.
        Assert.NotEqual("0", header.Text);
    }

    [Fact]
    public void A_badge_holds_a_count_of_any_length()
    {
        Open(7);
        foreach (var count in (ReadOnlySpan<int>)[8, 88, 888, 88888])
        {
            Player.Shown("+Undo")!.Get<PropItem>()!.UpdateCount(count);
            Player.Frames(1);
            var text = Player.Shown("+Undo/count/text")!;
            // The lower limit of 1 makes sure that the label has any text at all; the upper one
            // keeps 20 units of the badge free around it.
            Assert.InRange(text.Get<Label>()!.PreferredSize.X, 1, text.Parent!.Rect.Width - 20);
        }
    }

    [Fact]
    public void Boosters_are_paid_for_when_they_help()
    {
        Open(7);
        Player.Tap("+Undo");
        // No tile has been taken yet, so there is nothing to undo and the stock stays at 10.
        Assert.Equal(10, UserMgr.S.Undo);
        Level.Tap(Board.Items.First(item => item.Touchable));
        Player.Wait(1);
        Player.Tap("+Undo");
        Player.Wait(1);
        // Now a tile lay in the tray: the undo costs one and sends it back to the board.
        Assert.Equal((9, 0), (UserMgr.S.Undo, Board.Board.Holder.Items.Count));

        Player.Tap("+Hint");
        Player.Wait(0.5);
        // This tap comes while the first hint still shows, and must not cost another one.
        Player.Tap("+Hint");
        Assert.Equal((2, true), (UserMgr.S.Hint, Board.IsHinting()));

        Player.Tap("+Shuffle");
        Player.Wait(0.3);
        // Tapped again while the tiles are still being shuffled. FinishShuffle then lets the board
        // settle before the stock is read.
        Player.Tap("+Shuffle");
        Level.FinishShuffle();
        Assert.Equal(2, UserMgr.S.Shuffle);
    }

    [Fact]
    public void An_empty_booster_is_offered_for_an_advertisement()
    {
        Open(7);
        UserMgr.S.ClearAllProps();
        Player.Tap("+Hint");
        Player.Until("PropPanel", 1);
        Player.Wait(0.5);
        Player.Tap("+Collect");
        Player.Until("AdCardPanel", 4);
        // The level clock is read with the advertisement open and again 60 frames later, to show
        // that it stands still.
        var time = LevelMgr.S.LevelCache.time;
        Player.Frames(60);
        Assert.Equal(time, LevelMgr.S.LevelCache.time);
        // However often it is tapped, nothing below is hit.
        var close = Player.Shown("AdCardPanel/+Card/+Close")!.Position;
        for (var i = 0; i < 3; i++) Player.Tap(new Vector2(close.X, close.Y));
        Player.Gone("AdCardPanel", 1);
        // The advertisement was closed early, so nothing was earned.
        Assert.Equal(0, UserMgr.S.Hint);

        Player.Tap("+Collect");
        // Counted in frames, since game time stands still meanwhile. This time it has run long
        // enough to earn the two hints.
        Player.Frames(200);
        Player.Tap("AdCardPanel/+Card/+Close");
        Player.Gone("PropPanel", 1);
        Assert.Equal(2, UserMgr.S.Hint);
    }

    [Fact]
    public void A_won_level_is_counted_reported_and_followed_by_the_next()
    {
        Open(2);
        Level.Win();
        Player.Until("SucceedV2Panel", 3);
        var finish = Assert.Single(Events, line => line.Contains("Game_Finish"));
        // The pattern fixes the order of the fields as well as their values. Numbers that depend
        // on the level file or on how it was played, such as Shuffle_Used, are left open.
        Assert.Matches("""\{"Level":2,"Level_File":"[^"]+","Tile_Amount":\d+,"Tile_Start":\d+,.*"Ad_Times":0,"Revive":0,"Undo_Used":0,"Shuffle_Used":\d+,""", finish);
        Assert.Contains(Events, line => line.Contains("\"User_pass_level_1\""));
        Player.Wait(4);
        Player.Tap("SucceedV2Panel/Content/+Next");
        Player.Wait(1);
        Playing();
        // The saved level and the level being played are kept apart, so both have to have moved
        // on.
        Assert.Equal((3, 3), (SaveData.GameLevel, LevelMgr.S.Level));
        Player.Text("+TopOld/level", "Level 3");
    }

    [Fact]
    public void The_level_waits_while_the_settings_and_their_languages_are_open()
    {
        Open(7);
        Player.Tap("+Settings");
        Player.Until("SettingsPanel", 1);
        Player.Wait(1);
        var time = LevelMgr.S.LevelCache.time;
        Player.Tap("+Language");
        Player.Wait(2);
        Assert.Equal(GameState.Pause, Panel.gameState);
        Player.Tap("LanguagePanel/Content/+Close");
        Player.Wait(2);
        // Closing the languages returns to the settings, which still hold the level. Play may go
        // on only when the settings are closed too.
        Assert.Equal((GameState.Pause, time), (Panel.gameState, LevelMgr.S.LevelCache.time));
        Player.Tap("SettingsPanel/Content/+Close");
        Playing();
    }

    [Fact]
    public void Who_hesitates_is_told_of_the_hint_and_later_gets_a_magnet()
    {
        Open(25);
        Player.Wait(13);
        // Nothing may be said in the first 13 s; the words then have 3 s to come, and the magnet
        // another 16.
        Assert.Null(Player.Shown("danmu/strip"));
        Player.Until("danmu/strip", 3);
        Player.Until("+FlyMagnet", 16);
        Player.Wait(1);
        var tiles = Board.Items.Count;
        Player.Tap("+FlyMagnet/+Root");
        Player.Wait(5);
        // The magnet takes two pairs, hence four tiles, and must release the flag that marks a
        // booster in use.
        Assert.Equal((tiles - 4, false), (Board.Items.Count, Panel.m_IsUsingProp));

        // The first was a gift. Another comes only when there is an advertisement to pay with.
        Player.Wait(22);
        Assert.Null(Player.Shown("+FlyMagnet"));
        // Until here no advertisement was loaded, so 22 s passed without a magnet. With one ready
        // it has to come within the same span.
        AdsMgr.S.LoadReward(AdsMgr.WantedSoon);
        Player.Until("+FlyMagnet", 22);

        // Nor does anybody pay once the last tiles are on their way.
        Player.Wait(1);
        // The magnet is already on the screen when the last tiles leave, so the tap itself has to
        // be refused.
        TakeAll();
        Player.Tap("+FlyMagnet/+Root");
        Assert.DoesNotContain(Events, line => line.Contains("game_reward_ad_prepare"));
    }

    /// <summary>
    /// Sends all tiles off at once, pair by pair, without waiting for any to arrive. GroupBy reads
    /// the whole board before it yields the first group, so tiles that leave during the loop don't
    /// disturb it. Each face must occur an even number of times: five tiles would be cut into 2, 2
    /// and 1, and pair[1] would fail on the last.
    /// </summary>
    static void TakeAll()
    {
        foreach (var pair in Board.Board.TilesOnBoard.GroupBy(tile => tile.IconId).SelectMany(icon => icon.Chunk(2)))
            Board.ForceMagnetCollect((pair[0], pair[1])).Forget();
    }

    [Fact]
    public void No_magnet_comes_while_the_last_tiles_fly()
    {
        Open(25);
        // The level clock is brought close to the time when a magnet comes to a player who
        // hesitates. The tiles then fly during the 0.3 s in which it might appear.
        Player.Until(() => LevelMgr.S.LevelCache.time > 29.8, 32);
        TakeAll();
        Player.Wait(0.3);
        Assert.Equal((true, null), (Board.HasFlyingCards, Player.Shown("+FlyMagnet")));
    }

    [Fact]
    public void A_magnet_waits_for_no_hasty_player()
    {
        Open(25);
        Player.Until("+FlyMagnet", 32);
        Player.Wait(1);
        Level.TapPair();
        Player.Tap("+FlyMagnet/+Root");
        // The player goes on taking pairs after the magnet was tapped, so the board is hardly ever
        // at rest. The magnet must still get its turn within 40 rounds.
        for (var taps = 0; Player.Shown("eff_magic") is null; taps++)
        {
            Assert.True(taps < 40, "the magnet is lost");
            Level.TapPair();
        }
    }

    [Fact]
    public void A_level_asked_for_while_another_is_dealt_takes_its_place()
    {
        Open(7);
        // Level 12 is asked for only 10 frames after level 30, while that one is still being
        // dealt.
        foreach (var level in (int[])[30, 12])
        {
            SaveData.GameLevel = level;
            LevelMgr.S.Init();
            EnumEventSystem.S.Send(GameEvent.DebugChangeLevel);
            Player.Frames(10);
        }
        Playing();
        Player.Wait(1);
        // The tile count shows that nothing of level 30 was left on the board; the cache must
        // belong to level 12 as well.
        Assert.Equal((12, 12, LevelMgr.S.LevelInfo!.count), (LevelMgr.S.Level, LevelMgr.S.GetLeveCache()!.level, Board.Items.Count));
    }

    [Fact]
    public void The_boosters_keep_their_places_from_level_to_level()
    {
        Open(7);
        GameData.S.boosterChangeTestGroup = 1;
        Level.GoTo(8);
        var places = Places();
        // The names are listed from left to right, so sorting their X positions must change
        // nothing.
        Assert.Equal(places.Order(), places);
        Level.GoTo(9);
        Assert.Equal(places, Places());

        float[] Places() => [.. new[] { "+Shuffle", "+Undo", "+Hint" }.Select(name => Player.Shown(name)!.Position.X)];
    }

    [Fact]
    public void A_full_tray_in_a_lesson_teaches_the_undo()
    {
        Open(1, guide: 3, ("IsNewGuideTestGroup", 1));
        for (var i = 0; i < 8 && Player.Shown("GuideToUseHintPanel") is null; i++)
        {
            // Takes a face that isn't in the tray yet, so that no pair merges and the tray fills
            // up. When no such tile is free the round only waits.
            if (Free(Panel.Holder.Items.Select(item => item.IconId)) is { } lone) Level.Tap(lone);
            Player.Wait(0.6);
        }
        // Any free tile will do now, as no face is excluded. It brings the tray to four and starts
        // the forced undo, which takes it back to three.
        Level.Tap(Free([])!);
        Player.Wait(0.6);
        Assert.Equal((4, true), (Panel.Holder.Count, Panel.ForceUndoGuideActive));
        Player.Tap("+Undo");
        Player.Gone("GuideToUseHintPanel", 1);
        Player.Wait(1);
        Assert.Equal((3, false, GameState.Gaming), (Panel.Holder.Count, Panel.ForceUndoGuideActive, Panel.gameState));
    }

    [Fact]
    public void A_counter_gets_the_points_as_they_fly_in_and_swells_once_for_several()
    {
        Open(7, trials: [("GetScoreGourp", 1), ("IsScoreV2", 1)]);
        Assert.Null(Player.Shown("+TopOld"));
        Player.Text("score/number", "0");
        for (var i = 0; i < 4; i++) Level.TapPair();
        Player.Until(() => Board.Score > 0, 2);
        Player.Wait(0.5);
        // The board has counted the points already, but the counter has to wait until they have
        // flown in.
        Player.Text("score/number", "0");
        Player.Wait(3);
        Player.Text("score/number", $"{Board.Score}");
        Assert.Equal(1, Panel.ScoreComponent.txtRoot.Scale.X, 0.001f);

        var restored = 0;
        Panel.ScoreComponent.PlayArrivalAnim(500, 19, () => restored++);
        Player.Wait(0.5);
        Panel.ScoreComponent.PlayArrivalAnim(700, 20, () => restored++);
        Player.Wait(0.5);
        // The second arrival comes 0.5 s after the first and keeps the number swollen. One second
        // after the first it still stands at 1.3 and neither callback has run; half a second later
        // just one has.
        Assert.Equal((1.3f, 0), (Panel.ScoreComponent.txtRoot.Scale.X, restored));
        Player.Wait(0.5);
        Assert.Equal(1, restored);
        Player.Text("score/number", "700");
    }

    [Fact]
    public void Some_groups_are_given_a_slot_with_the_first_revive_of_a_level_and_read_all_words_in_turn()
    {
        Open(7, trials: [("GetRevivePageGroup", 3)]);
        Level.Lose();
        Assert.NotNull(Player.Shown("+ExtraDesc"));
        Player.Tap("+Revive");
        Playing();
        Assert.Equal(5, Board.Board.Holder.Capacity);

        Level.Lose();
        Assert.Null(Player.Shown("+ExtraDesc"));
        var words = new List<string>();
        // Round 0 reads the panel of the lost level. Each round then closes and opens it again, so
        // 18 words are read and a nineteenth panel stays open.
        for (var i = 0; i < 18; i++)
        {
            words.Add(Player.Shown("+ReviveWordTxt")!.Get<Label>()!.Text);
            UIMgr.S.ClosePanel<GameFailedPanel>();
            UIMgr.S.OpenPanel<GameFailedPanel>(0, 0, new List<int>());
            Player.Frames(2);
        }
        Assert.Equal(18, words.Distinct().Count());
        // Opened again without being closed. The history must hold one word only, so the turn has
        // begun anew and this call has added none.
        UIMgr.S.OpenPanel<GameFailedPanel>(0, 0, new List<int>());
        Assert.Single(GameData.S.GetReviveWordHistory());
    }

    [Fact]
    public void A_player_with_a_tight_tray_is_shown_the_button_that_widens_it_once()
    {
        Open(12, trials: [("IsExtraProp", 1), ("IsExtraGuide", 1)]);
        // Three different faces go into the tray one by one, and the guide may come only after the
        // third.
        for (var i = 0; i < 3; i++)
        {
            Assert.Null(Player.Shown("GuidePanel_Extra"));
            Level.Tap(Free(Panel.Holder.Items.Select(item => item.IconId))!);
            Player.Wait(0.6);
        }
        Player.Until("GuidePanel_Extra", 1);
        Player.Tap("+Extra");
        Player.Gone("GuidePanel_Extra", 0.5);
        Player.Wait(2);
        // The first one ever is free, and there is one in a level.
        Assert.Equal((5, 2), (Board.Board.Holder.Capacity, UserMgr.S.Extra));
        Player.Tap("+Extra");
        Player.Wait(1);
        // The second tap in the same level changes neither the capacity nor, as the label shows
        // after the restart, the stock of 2.
        Assert.Equal(5, Board.Board.Holder.Capacity);
        Level.Lose();
        Player.Tap("GameFailedPanel/Content/Content/+Column/+Restart");
        Playing();
        Player.Text("+Extra/count", "2");
    }

    [Fact]
    public void Some_players_who_hesitate_only_see_the_hint_button_move()
    {
        Open(25, trials: [("IsBoosterBubbleNew1", 0)]);
        var icon = Player.Shown("+Hint")!.Get<PropItem>()!.anim;
        Player.Wait(6.5);
        Assert.Null(icon.Current);
        Player.Wait(1.5);
        // The button must start to move between 6.5 and 8 s. The last wait goes on to 16 s, by
        // which time other players have been shown the words.
        Assert.Equal("shake", icon.Current?.Name);
        Player.Wait(8);
        Assert.Null(Player.Shown("danmu/strip"));
    }

    [Theory]
    [InlineData(RewardType.Hint, 1)]
    [InlineData(RewardType.MultiReward, 0)]
    public void An_advertisement_is_counted_unless_it_pays_for_several_boosters(RewardType type, int counted)
    {
        Open(7);
        var earned = 0;
        // Registered before the advertisement is shown, so that the event is counted for both
        // reward types, whether or not adTimes goes up.
        EnumEventSystem.S.Register(GameEvent.RewardEarned, (_, _) => earned++);
        AdsMgr.S.LoadReward(AdsMgr.WantedSoon);
        Player.Wait(1.5);
        Assert.True(Panel.ShowRewardAd(type));
        WatchAd();
        Player.Wait(0.2);
        Assert.Equal((1, counted), (earned, LevelMgr.S.LevelCache.adTimes));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    public void Petals_drift_through_the_spring_of_some_groups_alone(int group, bool drift)
    {
        Open(25, trials: ("GetBackgroundOrderTestGroup", group));
        // Petals are decided on when the scene changes, so the event is sent by hand after the
        // trial has been answered.
        EnumEventSystem.S.Send(GameEvent.SceneChange);
        Player.Wait(1);
        Assert.Equal(drift, Player.Shown("Petals") is not null);
        // Another landscape takes them away.
        Level.GoTo(60);
        EnumEventSystem.S.Send(GameEvent.SceneChange);
        Player.Wait(0.1);
        Assert.Null(Player.Shown("Petals"));
    }

    /// <summary>A tile to tap, with none of these faces.</summary>
    static MahjongItem? Free(IEnumerable<int> icons) =>
        Board.Items.FirstOrDefault(item => item.Touchable && !item.IsBack && !item.IsInactiveOnBoard() && !icons.Contains(item.IconId));
}
