/*
 * Checks what happens to boosters gained from an offer, above all when they arrive while the board
 * is busy or after the level has ended. Tests empty the stock first, so that the counts they
 * compare come from the offer or from what they add themselves.
 */
using GameScripts.Enums;
using GameScripts.Manager;
using MainGame.Manager;
using Tilewren.Testing;

namespace Tilewren.Tests.Screens;

/// <summary>Boosters for an advertisement, and the way out for who finds no pair.</summary>
public sealed class OfferTests : LevelScreenTest
{
    [Fact]
    public void Boosters_that_were_earned_fly_into_their_button()
    {
        Open(12, trials: ("IsAdReward", 1));
        UserMgr.S.ClearAllProps();
        Player.Tap("+Hint");
        Player.Until("PropPanel_NewAnim", 1);
        Player.Tap("+Collect");
        WatchAd();
        Player.Until("FlyRewardPage/item/count", 2);
        Player.Text("FlyRewardPage/item/count", "x2");
        Player.Wait(0.5);
        Assert.Equal(2, UserMgr.S.Hint);
        Assert.NotNull(Player.Stage.DrawList.HitTest(default));
        Player.Gone("FlyRewardPage", 2);
        Player.Text("+Hint", "2");
        Assert.True(Level.TapPair());
        Assert.True(Board.HasFlyingCards);

        // What comes when the level is over is only counted.
        Level.Lose();
        // The level is lost, so the stock grows but nothing flies, and the pending mark has to be
        // cleared.
        Panel.SetPendingAdRewardFly(RewardType.Undo);
        UserMgr.S.AddProp(RewardType.Undo, 4);
        Player.Wait(0.5);
        Assert.Null(Player.Shown("FlyRewardPage"));
        Assert.False(Panel.HasPendingAdRewardFly());
    }

    [Theory]
    [InlineData(1, 3, 2)]
    [InlineData(1, 0, 0)]
    [InlineData(2, 3, 3)]
    public void Help_that_was_paid_for_waits_until_the_board_has_time(int variant, int shuffles, int left)
    {
        Open(12, trials: ($"IsNewNoMatchPopPanel{variant}", 1));
        UserMgr.S.ClearAllProps();
        if (shuffles > 0) UserMgr.S.AddProp(RewardType.Shuffle, shuffles);
        Panel.TestNoMatch();
        Player.Until("NoMatchPopPanel", 1);
        Player.Wait(0.5);
        // Keeps the board busy at the moment when the help is asked for.
        Board.Shuffle();
        Player.Tap("NoMatchPopPanel/Content/Content/+Collect");
        // An unchanged stock means that the help is paid for with an advertisement. With variant 1
        // and three shuffles one of them is used instead, leaving 2.
        if (left == shuffles) WatchAd();
        Player.Gone("NoMatchPopPanel", 1);
        var tiles = Board.Items.Count;
        Level.Wait(7);
        Assert.Equal(left, UserMgr.S.Shuffle);
        // Variant 1 shuffles, so the level counts 2 with the one begun above and no tile goes.
        // Variant 2 takes four tiles and leaves the count at 1.
        Assert.Equal((variant == 1 ? 2 : 1, variant == 1 ? 0 : 4), (LevelMgr.S.LevelCache.shuffle, tiles - Board.Items.Count));
    }

    [Fact]
    public void Help_that_was_paid_for_and_comes_too_late_is_kept()
    {
        Open(12, trials: ("IsNewNoMatchPopPanel1", 1));
        UserMgr.S.ClearAllProps();
        Panel.TestNoMatch();
        Player.Until("NoMatchPopPanel", 1);
        Player.Wait(0.5);
        Player.Tap("NoMatchPopPanel/Content/Content/+Collect");
        Player.Until("AdCardPanel", 4);
        Player.Frames(240);
        // Begun just before the reward is handed over, so the help can't be used before the level
        // is left. It goes into the stock instead.
        Board.Shuffle();
        Player.Tap("AdCardPanel/+Card/+Close");
        Player.Gone("AdCardPanel", 1);
        Level.GoTo(13);
        Assert.Equal((1, 0), (UserMgr.S.Shuffle, LevelMgr.S.LevelCache.shuffle));
    }
}
