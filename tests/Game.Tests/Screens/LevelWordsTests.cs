/*
 * Checks the words and effects laid over a level: timed comments, opening phrases, praise, tray
 * sweeps, hard level banners and lesson texts. Open or Level.GoTo brings a test to a level that
 * can be played, while Jump only asks for one, so that the moments before the tiles come can be
 * watched. Tests move the level clock by writing to LevelCache.time instead of waiting for
 * minutes. Count tells how many copies of an effect are visible, where Player.Shown looks for a
 * single node.
 */
using Anvil;
using GameScripts.Core.Enums;
using GameScripts.Enums;
using GameScripts.Manager;
using MainGame;
using MainGame.Manager;
using Tilewren.Testing;
using WrynFramework;

namespace Tilewren.Tests.Screens;

/// <summary>What some groups get to read in a level: comments, a phrase at its start, praise, a warning.</summary>
public sealed class LevelWordsTests : LevelScreenTest
{
    const string Comment = "danmu/comment", Bubble = "danmu/strip", Phrase = "encourage/text";

    /// <summary>
    /// Walks from each visible graphic up to the root, so that a parent without a graphic of its
    /// own is found too. Distinct is needed because a parent of three visible graphics is met three
    /// times but counts once.
    /// </summary>
    int Count(string name) => Player.Stage.DrawList.Visible.SelectMany(Above).Distinct().Count(node => node.Name == name);

    /// <summary>
    /// Begins with the graphic's own node and ends after the root, whose parent is null.
    /// </summary>
    static IEnumerable<Node> Above(Graphic graphic)
    {
        for (var node = graphic.Node; node is not null; node = node.Parent) yield return node;
    }

    /// <summary>Comes to a level without waiting until it can be played.</summary>
    static void Jump(int level)
    {
        (SaveData.GameLevel, SaveData.GuideLevel) = (level, 0);
        LevelMgr.S.CleanLevelCache();
        LevelMgr.S.Init();
        EnumEventSystem.S.Send(GameEvent.DebugChangeLevel);
    }

    [Fact]
    public void A_long_level_gets_two_comments_and_a_pause_repeats_none()
    {
        Open(9, trials: ("IsDanmu", 1));
        // Level 9 shows nothing at 150 s, whereas level 10 does below.
        LevelMgr.S.LevelCache.time = 150;
        Player.Wait(1);
        Assert.Null(Player.Shown(Comment));

        Level.GoTo(10);
        // Who knows the hint is told of it later.
        UserMgr.S.MarkHintPropUsed();
        // Half a second short of 150. After 0.3 s the settings stop the clock, so the comment may
        // come only once they are closed.
        LevelMgr.S.LevelCache.time = 149.5f;
        Player.Wait(0.3);
        Player.Tap("+Settings");
        Player.Until("SettingsPanel", 1);
        Player.Wait(2);
        Assert.Null(Player.Shown(Comment));
        Player.Tap("SettingsPanel/Content/+Close");
        Player.Until(Comment, 2);
        Player.Tap("+Settings");
        // Longer than a comment stays. After the pause, the one that was on the screen must not
        // start again.
        Player.Wait(13);
        Player.Tap("SettingsPanel/Content/+Close");
        Player.Wait(2);
        Assert.Null(Player.Shown(Comment));

        LevelMgr.S.LevelCache.time = 300;
        Player.Until(Comment, 1);
        Player.Wait(8);
        // Words about a booster take its place, and stay as long as ever.
        Panel.DanmuComponent.ShowPropBubble("…", RewardType.Extra);
        Player.Wait(8);
        Assert.NotNull(Player.Shown(Bubble));
        Assert.Null(Player.Shown("danmu/strip/icon"));
        Player.Gone(Bubble, 5);
        // Comments came at 150 and 300; a third at 450 would be one too many.
        LevelMgr.S.LevelCache.time = 450;
        Player.Wait(1);
        Assert.Null(Player.Shown(Comment));
    }

    [Fact]
    public void A_long_level_that_is_won_gets_a_comment_over_its_result()
    {
        Open(12, trials: ("IsDanmu", 1));
        LevelMgr.S.LevelCache.time = 361;
        Level.Win();
        Player.Until("SucceedV2Panel", 4);
        Player.Until("SucceedV2Panel/Content/+Next", 4);
        Assert.NotNull(Player.Shown(Comment));
        Player.Wait(2);
        Player.Tap("SucceedV2Panel/Content/+Next");
        Player.Gone("SucceedV2Panel", 2);
    }

    [Fact]
    public void A_phrase_greets_the_next_level_and_the_first_new_attempt()
    {
        Open(9, trials: ("GetOpenGameEncourageGroup", 3));
        Assert.Null(Player.Shown(Phrase));
        Level.GoTo(10);
        // Only 0.1 s is allowed, so the phrase must be there as soon as the level can be played.
        var first = Player.Until(Phrase, 0.1).Get<Label>()!.Text;
        // It is in nobody's way.
        Assert.True(Level.TapPair());
        Assert.True(Board.HasFlyingCards);
        Player.Gone(Phrase, 3);

        Restart();
        Assert.NotEqual(first, Player.Until(Phrase, 1).Get<Label>()!.Text);
        Player.Gone(Phrase, 3);
        // The second new attempt gets no phrase; only the first one did, and with other words than
        // the level's start.
        Restart();
        Player.Wait(0.2);
        Assert.Null(Player.Shown(Phrase));

        void Restart()
        {
            Level.Lose();
            Player.Tap("+Restart");
            Player.Wait(1);
            Playing();
        }
    }

    [Fact]
    public void Tiles_that_wait_for_the_phrase_come_once_and_not_to_a_player_who_leaves()
    {
        Open(12, trials: ("GetOpenGameEncourageGroup", 5));
        var deals = Deals();
        Jump(13);
        Player.Wait(1);
        Jump(14);
        Player.Wait(1.4);
        // Level 13 was asked for 2.4 s ago and level 14 1.4 s ago. Neither has been dealt: the
        // second jump dropped the first deal, and its own still waits for the phrase.
        Assert.Equal(deals, Deals());
        Player.Wait(1);
        Playing();
        Player.Wait(2);
        // One more start after three further seconds shows that the deal of level 13 didn't come
        // late.
        Assert.Equal(deals + 1, Deals());

        Jump(15);
        Player.Wait(1);
        Player.Tap("+Back");
        Player.Until("HomePanel", 1);
        Player.Wait(3);
        Assert.Equal(deals + 1, Deals());

        int Deals() => Events.Count(line => line.Contains("\"Game_Start\""));
    }

    [Fact]
    public void A_word_at_the_tile_isnt_said_again_in_the_middle()
    {
        Open(12, trials: [("GetEncourageWordGroup", 1), ("IsNewEncouragingLocation", 1)]);
        // A combo of 9 earns no word, one of 10 does.
        Panel.ShowEncourageWordAtPosition(9, default);
        Assert.Equal(0, Count("EncourageWordAnim"));
        Panel.ShowEncourageWordAtPosition(10, new(100, 300, 0));
        Player.Wait(0.3);
        var word = Player.Shown("EncourageWordAnim")!;
        Panel.PlayComboChangeAnim(10, perfect: false);
        Player.Frames(2);
        // The word at the tile is still the same node and the only one, so the middle has stayed
        // silent.
        Assert.Equal((1, true), (Count("EncourageWordAnim"), word.Alive));
        // What a booster merges is praised in the middle.
        Panel.SetUsingProp(true);
        Panel.PlayComboChangeAnim(15, perfect: false);
        Player.Wait(0.3);
        // Again one word, but the old node is dead: the praise in the middle has replaced it.
        Assert.Equal((1, false), (Count("EncourageWordAnim"), word.Alive));
        Player.Gone("EncourageWordAnim", 2);
    }

    [Fact]
    public void A_second_sweep_over_the_tray_takes_the_place_of_the_first()
    {
        Open(12);
        Panel.PlayHolderClearEffect();
        Player.Frames(9);
        Assert.Equal(2, Count("eff_Clear_4"));
        Panel.PlayHolderClearEffect();
        Player.Frames(3);
        // Had the first sweep gone on, its pieces would be counted as well. One piece after 3
        // frames means that the sweep began anew.
        Assert.Equal(1, Count("eff_Clear_4"));
        Player.Wait(0.6);
        Assert.Equal((4, 1), (Count("eff_Clear_4"), Count("eff_AllClear_text")));
        Panel.PlayHolderClearEffect();
        Player.Frames(3);
        Level.GoTo(13);
        // Leaving the level in the middle of a sweep must remove its pieces and its text at once.
        Assert.Equal((0, 0), (Count("eff_Clear_4"), Count("eff_AllClear_text")));
    }

    [Theory]
    [InlineData(1, 20, "superHard")]
    [InlineData(1, 25, "hard")]
    [InlineData(1, 26, null)]
    public void A_hard_level_is_announced_before_its_tiles_come(int group, int level, string? banner)
    {
        Open(12, trials: ("GetTestLevelHardGroup", group));
        // A developer may jump on while a banner still moves.
        Jump(30);
        Player.Wait(0.2);
        Jump(level);
        Player.Wait(0.7);
        // Both banners are looked at, so that a wrong one is noticed too. One counts as shown only
        // within 1 unit of the middle, so a banner still sliding in or out doesn't.
        foreach (var name in new[] { "hard", "superHard" })
            Assert.Equal(name == banner, Player.Shown($"hardLevel/{name}") is { } shown && MathF.Abs(shown.Position.X) < 1);
        // Tiles are held back while a banner stands. Without one, as at level 26, they are there
        // by now.
        Assert.Equal(banner is null, Board.Items.Count > 0);
        Playing();
        Player.Gone("hardLevel", 2);
    }

    [Fact]
    public void A_jump_out_of_a_lesson_takes_its_words_along()
    {
        Open(1, guide: 1);
        Player.Until("+GameGuide", 3);
        Level.GoTo(12);
        Assert.Null(Player.Shown("+GameGuide"));
    }
}
