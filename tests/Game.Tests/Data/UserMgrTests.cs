/*
 * Takes the player through level numbers and checks the booster counts after each step, and checks
 * that a stored user record which can't be parsed gives way to a fresh one. Reach changes the
 * saved level and tells LevelMgr, then Owned reads the counts back from UserMgr as one tuple, so a
 * step is checked in a single comparison.
 */
using GameScripts.Core.Utilities;
using GameScripts.Enums;
using GameScripts.Manager;
using MainGame;
using MainGame.Manager;
using Tilewren.Tests.Scenes;

namespace Tilewren.Tests.Data;

public sealed class UserMgrTests : SceneTest
{
    static (int Shuffle, int Hint, int Undo, int Revive, int Extra) Owned =>
        (UserMgr.S.Shuffle, UserMgr.S.Hint, UserMgr.S.Undo, UserMgr.S.Revive, UserMgr.S.Extra);

    static void Reach(int level)
    {
        SaveData.GameLevel = level;
        LevelMgr.S.UpdateGameLevel();
    }

    [Fact]
    public void Each_booster_comes_with_a_stock_once()
    {
        foreach (var booster in new[] { RewardType.Shuffle, RewardType.Hint, RewardType.Undo }) UserMgr.S.AddProp(booster, 3);
        Reach(1);
        Assert.Equal((3, 3, 3, 0, 0), Owned);
        UserMgr.S.AddProp(RewardType.Shuffle, -2);
        UserMgr.S.AddProp(RewardType.Hint, 9);
        Reach(2);
        // Undo goes from 3 to 10 and Revive from 0 to 5 here, while Hint keeps its 3 + 9 = 12.
        Assert.Equal((1, 12, 10, 5, 0), Owned);
        // Whatever level is on the screen.
        UserMgr.S.EnsurePropUnlocks(4);
        Assert.Equal((3, 12, 10, 5, 0), Owned);
        Reach(10);
        Assert.Equal((3, 12, 10, 5, 2), Owned);

        UserMgr.S.AddProp(RewardType.Hint, -12);
        UserMgr.S.UseRevive();
        Start();
        Reach(11);
        // Hint was used up and one revive spent, and neither is filled up again after a new start.
        Assert.Equal((3, 0, 10, 4, 2), Owned);
    }

    [Fact]
    public void A_damaged_record_begins_anew_and_is_kept_aside()
    {
        CPlayerPrefs.SetString("user_info", "{\"hint\": 7", Constants.EncryptionPrefs);
        Assert.Equal(0, UserMgr.S.Hint);
        Assert.Equal("{\"hint\": 7", CPlayerPrefs.GetString("user_info_damaged", "", Constants.EncryptionPrefs));
    }
}
