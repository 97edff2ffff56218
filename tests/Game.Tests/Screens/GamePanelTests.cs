using GameScripts.Core.Enums;
using GameScripts.Manager;
using MainGame;
using MainGame.Manager;
using Tilewren.Testing;
using WrynFramework;

namespace Tilewren.Tests.Screens;

public sealed class GamePanelTests : LevelScreenTest
{
    [Fact]
    public void A_new_player_taps_through_the_lessons_and_the_first_level()
    {
        Open(1, guide: 1);
        Assert.Null(Player.Shown("+Back"));
        for (var i = 0; i < 400 && SaveData.GameLevel == 1; i++)
            if (Panel.gameState != GameState.Gaming || !TapPair()) Player.Wait(0.2);
        Assert.Equal(2, SaveData.GameLevel);
    }

    [Fact]
    public void A_lost_level_goes_on_with_a_revive_or_begins_anew()
    {
        Open(7);
        Lose();
        Player.Shot("/tmp/f1.png");
        var revives = UserMgr.S.Revive;
        var tiles = Board.Items.Count;
        Player.Tap("+Revive");
        Playing();
        Assert.Equal((revives - 1, tiles, 0, 1), (UserMgr.S.Revive, Board.Items.Count, Board.Board.Holder.Items.Count, LevelMgr.S.LevelCache.revive));

        Lose();
        Player.Tap("+Restart");
        Player.Wait(1);
        Playing();
        Assert.Equal((1, 0), (LevelMgr.S.LevelCache.restart, Board.Board.Holder.Items.Count));

        Lose();
        Player.Tap("GameFailedPanel/Content/+Close");
        Player.Gone("GameFailedPanel", 1);
        Assert.Equal(2, SaveData.ConsecutiveNoReviveCount);
        Player.Tap("+Back");
        Player.Until("HomePanel", 2);
        Player.Gone("GamePanel", 2);
    }

    [Fact]
    public void Boosters_are_paid_for_when_they_help()
    {
        Open(7);
        Player.Tap("+Undo");
        Assert.Equal(10, UserMgr.S.Undo);
        Tap(Board.Items.First(item => item.Touchable));
        Player.Wait(1);
        Player.Tap("+Undo");
        Player.Wait(1);
        Assert.Equal((9, 0), (UserMgr.S.Undo, Board.Board.Holder.Items.Count));

        Player.Tap("+Hint");
        Player.Wait(0.5);
        Player.Tap("+Hint");
        Assert.Equal((2, true), (UserMgr.S.Hint, Board.IsHinting()));

        Player.Tap("+Shuffle");
        Player.Wait(0.3);
        Player.Tap("+Shuffle");
        FinishShuffle();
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
        Player.Shot("/tmp/pp.png");
        Player.Tap("+Collect");
        Player.Until("RewardAdPanel", 1);
        var time = LevelMgr.S.LevelCache.time;
        Player.Tap("RewardAdPanel/card/+Close");
        Player.Gone("RewardAdPanel", 1);
        Assert.Equal(0, UserMgr.S.Hint);

        Player.Tap("+Collect");
        Player.Frames(60);
        Player.Shot("/tmp/ad.png");
        Player.Frames(150);
        Player.Shot("/tmp/ad2.png");
        Player.Tap("RewardAdPanel/card/+Close");
        Player.Gone("PropPanel", 1);
        Assert.Equal(2, UserMgr.S.Hint);
    }
}
