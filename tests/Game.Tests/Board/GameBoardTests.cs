/*
 * Plays small drawn levels on the real level screen and checks the rules of the board together
 * with what is seen of them. Deal or Try opens a BoardScreen, Tap touches tiles by their letter,
 * and Wait or Until lets frames pass, because tiles fly, merge and score over time. Kill stands
 * for a power cut: the game starts again from what it had saved. Most levels have the number 12,
 * so a win shows as SaveData.GameLevel 13.
 */
using System.Numerics;
using Anvil;
using GameScripts.Core.Enums;
using GameScripts.Manager;
using MainGame;
using MainGame.Manager;
using Tilewren.Rules;

namespace Tilewren.Tests.Boards;

public sealed class GameBoardTests : IDisposable
{
    BoardScreen _screen = null!;

    GamePanel Panel => _screen.Panel;
    GameBoard View => _screen.View;
    Holder Tray => _screen.Board.Holder;
    /// <summary>
    /// The letters in the order of the slots, not of the taps: a tile is put beside its match, so
    /// a, b, c, a reads "aabc".
    /// </summary>
    string TrayLetters => string.Concat(Tray.Items.Select(Letter));

    public void Dispose() => _screen.Dispose();

    /// <summary>
    /// Returns only when the tiles can be touched, so that a test can tap at once.
    /// </summary>
    void Deal(int removalCards, params string[] rows)
    {
        _screen = new(DrawnLevel.Create(12, rows), removalCards: removalCards);
        _screen.UntilPlaying();
    }

    void Deal(params string[] rows) => Deal(0, rows);

    /// <summary>
    /// Opens a level with one trial answered by 1. It doesn't wait for play to begin, since a trial
    /// may put a panel before it.
    /// </summary>
    void Try(string question, int level, params string[] rows) => _screen = new(DrawnLevel.Create(level, rows), trials: (question, 1));

    /// <summary>The letter of a tile's group.</summary>
    char Letter(Tile tile) => (char)('a' + LevelMgr.S.LevelInfo!.seeds![0].ids![tile.Index]);

    /// <summary>Taps tiles in a row, each as soon as the last was let go. A letter means the first tile of it that is still on the board.</summary>
    void Tap(string letters)
    {
        // The board is searched again for each letter, so "aa" takes two tiles, as the first has
        // left the board by then. A face-down tile stays there when it is turned up, and the same
        // letter finds it again.
        foreach (var letter in letters) Tap(_screen.Board.TilesOnBoard.First(tile => Letter(tile) == letter));
    }

    void Tap(Tile tile)
    {
        var place = View.FindMahjongItem(tile)!.Node.Position;
        _screen.Player.Tap(new Vector2(place.X, place.Y));
    }

    [Fact]
    public void A_combo_is_worth_more_with_each_pair_until_a_held_tile_is_touched()
    {
        Deal("aa.bb.cc.dd.efe.f");
        Tap("aabb");
        _screen.Wait(2);
        Assert.Equal((350 + 400, 2), (View.Score, View.MaxCombo));
        // The first f lies between two e and can't be taken. Touching it gives no points but ends
        // the combo, so the next pair is worth 350 again and not 450.
        Tap("f");
        Assert.Equal((750, true), (View.Score, View.ComboInterrupted));
        Tap("cc");
        _screen.Wait(2);
        Assert.Equal((750 + 350, 2), (View.Score, View.MaxCombo));
        _screen.Kill();
        _screen.UntilPlaying();
        Assert.Equal(1100, View.Score);
    }

    /// <summary>An effect may take the place of the combo when the tray is emptied, but only where there is one.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void The_combo_is_shown_unless_an_emptied_tray_is_celebrated(int celebrates, bool shown)
    {
        _screen = new(DrawnLevel.Create(12, "a.b.c.d.ee", "a.b.c.d"), trials: (nameof(GameVersionMgr.IsCleanTray), celebrates));
        _screen.UntilPlaying();
        Tap("ab");
        _screen.Wait(1);
        Tap("eea");
        _screen.Wait(3);
        // The second b is the third pair and leaves the tray empty. With the trial on, ComboAnim
        // stays away, but the combo still counts 3.
        Tap("b");
        _screen.Wait(1);
        Assert.Equal((3, shown), (View.MaxCombo, _screen.Player.Shown("ComboAnim") is not null));
    }

    /// <summary>However fast they are tapped, tiles that haven't landed don't fill the tray.</summary>
    [Fact]
    public void Only_what_lies_in_the_tray_counts_as_its_load()
    {
        Deal("a.b.c.d.ee", "a.b.c.d");
        Tap("aabb");
        _screen.Wait(2);
        Tap("c");
        _screen.Wait(1);
        Tap("d");
        var played = LevelMgr.S.LevelCache;
        // Six taps, and a sum of 7: one for each of the four quick taps and for c, then two for d,
        // because c has landed by then.
        Assert.Equal((6, 7), (played.clickOperationCount, played.holderAccumulatedCount));
    }

    [Fact]
    public void A_tile_is_found_by_its_place_whatever_its_layer()
    {
        Deal("aa.bb.cc.dd.efe.f");
        var tile = View.FindMahjongItem(_screen.Board.Tiles[^1])!;
        Assert.Same(tile, View.FindMahjongItem(tile.Layer, tile.Row, tile.Col, tile.IconId));
        // The layer doesn't matter, and -1 accepts whatever icon lies there. A definite icon that
        // differs gives null, as the next line shows.
        Assert.Same(tile, View.FindMahjongItem(99, tile.Row, tile.Col, -1));
        Assert.Null(View.FindMahjongItem(tile.Layer, tile.Row, tile.Col, _screen.Board.Tiles[0].IconId));
        Assert.Equal(tile.Node.LocalPosition, View.GetBoardLocalPosition(tile.Row, tile.Col, tile.Tile.LayerIndex));
    }

    [Fact]
    public void A_pair_on_its_way_saves_a_full_tray()
    {
        Deal("a.b.c.d", "a.b.c.d");
        Tap("abcad");
        // The tray has four slots and is full with the second a, so d is refused. The level isn't
        // lost either, because the pair is about to make room.
        Assert.Equal(("aabc", true), (TrayLetters, Tray.HasFlyingCards));
        _screen.Wait(2);
        Assert.Equal(("bc", GameState.Gaming), (TrayLetters, Panel.gameState));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_lost_board_begins_anew_after_a_power_cut_but_a_revived_one_goes_on(bool revived)
    {
        Deal("a.b.c.d.ee", "a.b.c.d");
        Tap("ee");
        _screen.Wait(2);
        Tap("abcd");
        // The pair of e has merged, and four different tiles now fill the four slots.
        _screen.Player.Until(() => Panel.gameState == GameState.Finished, 2);
        Assert.Equal("abcd", TrayLetters);
        if (revived)
        {
            _screen.Wait(1);
            View.ReviveGameWithExtra();
            _screen.UntilPlaying();
        }
        _screen.Kill();
        // Again, before the new attempt is dealt: it counts once.
        _screen.Kill();
        _screen.UntilPlaying();
        Assert.Equal(("", revived ? 0 : 1), (TrayLetters, LevelMgr.S.LevelCache.restart));
        // Revived, the four tiles are back on the board, which makes 8 of 10 without the pair of
        // e; its 350 points and the fifth slot last too. Otherwise all 10 are dealt again and a
        // restart is counted.
        Assert.Equal(revived ? (8, 350, 5) : (10, 0, 4), (_screen.Board.TilesOnBoard.Count(), View.Score, Tray.Capacity));
        Assert.Equal(Tray.Capacity, View.cardHolder.Capacity);
    }

    [Fact]
    public void Face_down_tiles_turn_up_first_and_two_that_match_go_together()
    {
        Deal("A.B.A.B.cc");
        Tile[] tiles = [.. _screen.Board.Tiles];
        Tap(tiles[0]);
        _screen.Wait(0.5);
        Assert.Equal((true, ""), (View.FindMahjongItem(tiles[0])!.IsCoverOpened, TrayLetters));
        // A face-down tile that doesn't match turns the one before it down again, so only one lies
        // open.
        Tap(tiles[1]);
        _screen.Wait(0.5);
        Assert.Equal((false, true), (View.FindMahjongItem(tiles[0])!.IsCoverOpened, View.FindMahjongItem(tiles[1])!.IsCoverOpened));
        // This one matches the open b, so both go into the tray at once, without a second tap.
        Tap(tiles[3]);
        Assert.Equal("bb", TrayLetters);
        _screen.Wait(2);
        Assert.True(tiles[1].Merged);
    }

    [Fact]
    public void An_undo_takes_the_last_tile_back_as_it_lay_and_costs_no_points()
    {
        Deal("aa.B.B.c.c");
        Tap("aacb");
        _screen.Wait(2);
        // The b of the last row of taps was only turned up; this tap sends it into the tray. While
        // it flies it can't be undone.
        Tap("b");
        Assert.Equal("cb", TrayLetters);
        Assert.False(View.CanUndo());
        _screen.Wait(1);
        View.Undo();
        Assert.Equal(GameState.Pause, Panel.gameState);
        _screen.UntilPlaying();
        var tile = _screen.Board.Tiles[2];
        Assert.Equal(("c", TileState.OnBoard, false), (TrayLetters, tile.State, View.FindMahjongItem(tile)!.IsCoverOpened));
        Assert.Equal((350, 1, 1), (View.Score, View.MaxCombo, LevelMgr.S.LevelCache.undo));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_last_pair_that_merges_while_the_game_is_left_still_wins(bool kill)
    {
        Deal("aa");
        Tap("aa");
        // The rules are done with the board before the win is carried out. The game is left in
        // just this gap.
        _screen.Player.Until(() => _screen.Board.IsFinished, 1);
        if (kill) _screen.Kill();
        else
        {
            // While paused the win has to wait: after three seconds the level is still 12, and it
            // goes on only when play does.
            Panel.UpdateGameState(GameState.Pause);
            _screen.Wait(3);
            Assert.Equal(12, SaveData.GameLevel);
            Panel.UpdateGameState(GameState.Gaming);
        }
        _screen.Player.Until(() => SaveData.GameLevel == 13, 3);
        Assert.Null(LevelMgr.S.GetLeveCache());
    }

    [Fact]
    public void The_magnet_leaves_no_tile_over_when_the_player_breaks_up_its_pair()
    {
        Deal("a.a.a.a");
        View.UseMagnet();
        _screen.Wait(0.5);
        // The magnet is already at work on a pair when the player takes tiles of the same kind
        // away from it.
        Tap("aa");
        _screen.Wait(4);
        Assert.Equal("", TrayLetters);
        Assert.Equal(0, _screen.Board.TilesOnBoard.Count() % 2);
        // A magnet that never came to its end would still keep the shuffle locked.
        Assert.True(View.IsCanShuffle());
    }

    [Fact]
    public void A_removal_card_takes_further_pairs_along_while_nobody_can_play()
    {
        Deal(removalCards: 1, "a.b.c.d.e", "a.b.c.d.e");
        var card = _screen.Board.Tiles.First(tile => tile.IsRemovalCard);
        Assert.Equal((3, 3), (card.RemovalCardCount, _screen.Board.Tiles.Count(tile => tile.IsRemovalCard)));
        // The list is copied before the first tap, as the taps change the tiles that it is drawn
        // from.
        foreach (var tile in _screen.Board.Tiles.Where(tile => tile.IconId == card.IconId).ToArray()) Tap(tile);
        _screen.Player.Until(() => View.IsRemovalCardEliminating, 1);
        Assert.NotNull(_screen.Player.Shown("+touchMask"));
        // Nobody taps again: the four pairs that are left go by themselves, and the mask is gone
        // with them.
        _screen.Player.Until(() => SaveData.GameLevel == 13, 8);
        Assert.Null(_screen.Player.Shown("+touchMask"));
    }

    /// <summary>The power may go when the card has merged, or while the pairs that it takes along are on their way.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(60)]
    public void Pairs_that_go_by_themselves_outlive_the_game_with_their_points(int frames)
    {
        Deal("a.b.c", "a.b.c");
        View.UseMagnet();
        _screen.Player.Frames(frames);
        _screen.Kill();
        _screen.UntilPlaying();
        // The magnet takes two of the three pairs. They and their 350 and 400 points are kept even
        // if the power goes one frame after it was used, long before the tiles have arrived.
        Assert.Equal((2, 350 + 400), (_screen.Board.TilesOnBoard.Count(), View.Score));

        _screen.Dispose();
        Deal(removalCards: 1, "a.b.c.d.e", "a.b.c.d.e");
        var card = _screen.Board.Tiles.First(tile => tile.IsRemovalCard);
        foreach (var tile in _screen.Board.Tiles.Where(tile => tile.IconId == card.IconId).ToArray()) Tap(tile);
        _screen.Player.Until(() => View.IsRemovalCardEliminating, 1);
        _screen.Player.Frames(frames);
        _screen.Kill();
        // The pairs that the card takes along aren't tapped after the restart; the game has to
        // finish them from what it saved.
        _screen.Player.Until(() => SaveData.GameLevel == 13, 12);
    }

    [Fact]
    public void The_last_pairs_of_a_perfect_combo_can_go_by_themselves()
    {
        Deal("a.b.c.d.e.f", "a.b.c.d.e.f");
        Tap("aab");
        _screen.Wait(1);
        View.PlayPerfectComboAnim().Forget();
        Assert.True(View.IsPerfectAnim);
        // Taps do nothing while the pairs go by themselves, so no tile may be on its way to the
        // tray.
        Tap("f");
        Assert.False(Tray.HasFlyingCards);
        _screen.Player.Until(() => SaveData.GameLevel == 13, 5);
        // Each pair is worth 50 more than the last, from 350 to 600. The b that already lay in the
        // tray finds its partner too.
        Assert.Equal((350 + 400 + 450 + 500 + 550 + 600, 6), (View.Score, View.MaxCombo));
    }

    [Fact]
    public void A_board_that_shrinks_may_grow_and_stays_in_the_middle()
    {
        // Without the two a the four other tiles are the corners of a rectangle, so the mean of
        // their places is the middle of the board.
        Try(nameof(GameVersionMgr.IsTestBoardSize), 12, "aa...", ".b..c", ".....", ".....", ".c..b");
        _screen.UntilPlaying();
        var home = View.content.Position;
        Assert.Equal(1, View.content.Scale.X);
        Tap("a");
        _screen.Wait(0.5);
        Tap("a");
        _screen.Wait(1);
        AssertGrown();
        _screen.Kill();
        _screen.UntilPlaying();
        AssertGrown();
        // Taking a tile and putting it back must leave the size and the middle as they were.
        Tap("b");
        _screen.Wait(1);
        View.Undo();
        _screen.UntilPlaying();
        AssertGrown();

        void AssertGrown()
        {
            Vector3[] places = [.. _screen.Board.TilesOnBoard.Select(tile => View.FindMahjongItem(tile)!.Node.Position)];
            var middle = places.Aggregate(Vector3.Add) / places.Length;
            Assert.Equal((1.2f, 4), (View.content.Scale.X, places.Length));
            Assert.True(Vector3.Distance(middle, home) < 1);
        }
    }

    [Fact]
    public void The_tray_glows_while_one_slot_is_left_and_a_word_praises_the_way_out()
    {
        Try(nameof(GameVersionMgr.IsCrunchTime), 12, "a.b.c.d", "a.b.c.d");
        _screen.UntilPlaying();
        Tap("ab");
        _screen.Wait(1);
        Assert.Null(_screen.Player.Shown("breathingLight"));
        // Three of four slots are filled now. The next tap brings the matching c, which makes room
        // again and so puts out the light.
        Tap("c");
        _screen.Wait(1);
        Assert.NotNull(_screen.Player.Shown("breathingLight"));
        Tap("c");
        _screen.Player.Until("TurnaroundWordAnim", 1);
        Assert.Null(_screen.Player.Shown("breathingLight"));
    }

    [Fact]
    public void Help_that_comes_too_late_costs_nothing_and_goes_with_the_level()
    {
        Deal("aa");
        var shuffles = UserMgr.S.Shuffle;
        Tap("aa");
        // The last pair is still on its way here; below, the board is finished but the level
        // hasn't ended. A shuffle must cost nothing in either case.
        _screen.Player.Tap("+Shuffle");
        _screen.Player.Until(() => _screen.Board.IsFinished, 1);
        _screen.Player.Tap("+Shuffle");
        _screen.Player.Tap("+Hint");
        Assert.Equal((shuffles, true), (UserMgr.S.Shuffle, View.IsCanShuffle()));
        _screen.Wait(0.2f);
        Assert.Null(_screen.Player.Shown("FloatMessagePanel"));

        _screen.Dispose();
        Deal("a.b.c.d", "a.b.c.d");
        UserMgr.S.ClearAllProps();
        Tap("abc");
        _screen.Wait(1);
        Tap("d");
        // With no hints left the button opens PropPanel while d is still on its way. When d lands
        // the level is lost, and the panel has to make way.
        _screen.Player.Tap("+Hint");
        _screen.Player.Until("PropPanel", 1);
        _screen.Player.Until("GameFailedPanel", 3);
        Assert.Null(_screen.Player.Shown("PropPanel"));
    }

    [Fact]
    public void A_shuffle_of_equal_tiles_costs_nothing()
    {
        // No order of four equal tiles differs from another, so no shuffle is used up and the next
        // one isn't blocked.
        Deal("a.a.a.a");
        var shuffles = UserMgr.S.Shuffle;
        _screen.Player.Tap("+Shuffle");
        Assert.Equal((shuffles, true), (UserMgr.S.Shuffle, View.IsCanShuffle()));
    }

    [Fact]
    public void A_hint_whose_pair_merges_while_its_sparks_fly_leaves_room_for_the_next()
    {
        // In "bcbc" only the outer b and c are free and don't match, so the hint can only mean the
        // two a, which are then taken away from under it.
        Deal("a.a.bcbc");
        var hint = View.HintWithFlyEffect(default, View.anim);
        View.ForceMagnetCollect((_screen.Board.Tiles[0], _screen.Board.Tiles[1])).Forget();
        _screen.Wait(2);
        Assert.Equal((true, false), (hint.IsCompletedSuccessfully, View.IsHinting()));
    }

    [Fact]
    public void A_hint_still_shows_at_a_tile_that_an_undo_takes_back()
    {
        Deal("a.a");
        View.Hint(recordUsage: true);
        Tap("a");
        _screen.Wait(1);
        View.Undo();
        _screen.UntilPlaying();
        // Both tiles must be marked and moving again, the one that stayed and the one that came
        // back.
        Assert.All(View.Items, item => Assert.True(item.IsHinted() && item.bonework.IsRunning));
    }

    [Fact]
    public void A_hint_without_a_pair_may_offer_a_shuffle()
    {
        // Only the a and d at the ends are free, so there is no pair to show and Hint gives false.
        Try(nameof(GameVersionMgr.IsNewNoMatchPopPanel1), 12, "abcdabcd");
        _screen.UntilPlaying();
        var shuffles = UserMgr.S.Shuffle;
        Assert.False(View.Hint(recordUsage: true));
        _screen.Wait(1);
        _screen.Player.Tap("+Collect");
        _screen.Wait(3);
        // Accepting the offer costs one shuffle and merges a pair as well.
        Assert.Equal((1, shuffles - 1), (_screen.Board.MergeCount, UserMgr.S.Shuffle));
    }

    [Fact]
    public void A_streak_of_won_levels_marks_a_pair_that_takes_others_along()
    {
        Try(nameof(GameVersionMgr.GetStreakStarGroup), 31, "a.b.c.d.e.f", "a.b.c.d.e.f");
        _screen.Player.Until("StreakStarPanel", 3);
        _screen.Wait(0.3);
        _screen.Player.Tap("+GotIt");
        _screen.UntilPlaying();
        // The marks have to be saved, for the two stars are only looked for after the restart.
        _screen.Kill();
        _screen.UntilPlaying();
        Tile[] stars = [.. _screen.Board.Tiles.Where(tile => tile.IsStreakStarCard)];
        Assert.Equal(2, stars.Length);
        foreach (var star in stars) Tap(star);
        _screen.Wait(5);
        // The two stars go and six more tiles with them, so 4 of 12 are left.
        Assert.Equal(12 - 2 - 2 * 3, _screen.Board.TilesOnBoard.Count());
    }

    [Fact]
    public void The_extra_slot_is_made_known_when_the_tray_gets_tight_but_not_when_it_begins_so()
    {
        _screen = new(DrawnLevel.Create(12, "a.b.c.d", "a.b.c.d"), trials: ("IsExtraGuide", 1));
        _screen.UntilPlaying();
        Tap("ab");
        _screen.Wait(1);
        Assert.False(Data().guideExtraShowed);
        Tap("c");
        _screen.Wait(1);
        Assert.True(Data().guideExtraShowed);

        // Cleared by hand, so that a true after the restart could only come from the tray that
        // begins with three tiles, and that must not happen.
        Data().SetGuideExtraShowed(false);
        _screen.Kill();
        _screen.UntilPlaying();
        Assert.Equal(("abc", false), (TrayLetters, Data().guideExtraShowed));

        // Asked for anew each time, because Kill resets the singletons and an object kept from
        // before would be the old one.
        static GameData Data() => GameData.S;
    }

    /// <summary>
    /// Counts lines in the whole log, which goes on over a Kill, so the numbers add up from the
    /// first deal.
    /// </summary>
    static int Count(string name) => File.ReadLines(SdkAdapter.EventLog.FilePath).Count(line => line.Contains($"\"{name}\""));

    [Fact]
    public void A_level_dealt_anew_twice_at_once_begins_once()
    {
        Deal("a.a.b.b.c.c.d.d");
        Tap("ab");
        _screen.Wait(1);
        View.ReCreateGame();
        View.ReCreateGame();
        _screen.Wait(2);
        // The two starts are the first deal and one new one; the second call while the first is at
        // work adds none.
        Assert.Equal((GameState.Gaming, 0, 8, 2), (Panel.gameState, Tray.Items.Count, _screen.Board.TilesOnBoard.Count(), Count("Game_Start")));
    }

    [Fact]
    public void A_fresh_deal_is_reported_and_touches_once_a_minute()
    {
        Deal("a.a.b.b.c.c.d.d");
        Tap("a");
        // The first tap isn't reported. After 35 seconds two taps bring one report between them,
        // and another comes only when a minute more has passed.
        Assert.Equal((1, 0), (Count("Game_Start"), Count("tile_click")));
        _screen.Wait(35);
        Tap("ab");
        Assert.Equal(1, Count("tile_click"));
        _screen.Wait(61);
        Tap("b");
        Assert.Equal(2, Count("tile_click"));
        _screen.Kill();
        _screen.UntilPlaying();
        // Going on with a saved level isn't a fresh deal, so the count stays at 1.
        Assert.Equal(1, Count("Game_Start"));
    }
}
