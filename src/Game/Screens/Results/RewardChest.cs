namespace MainGame;

/// <summary>
/// The chest that wins fill, of which the player always has one. For most players each tenth level opens it. In some groups it is
/// won levels in a row: three for the first chest, then six, then always ten.
/// </summary>
public static class RewardChest
{
    static GameData Data => GameData.S;
    static int Group => GameVersionMgr.S.GetWinstreak32Group();

    /// <summary>These players start with an ordinary chest.</summary>
    static bool IsFirstOfGroup1 => Group == 1 && Data.receivedPassReward == 0;

    public static bool IsUsingWinStreakProgress => Group == 2 || (Group == 1 && !IsFirstOfGroup1);

    public static int GetMaxProgress() => IsUsingWinStreakProgress ? GameVersionMgr.S.GetNextWinstreak32Size() : GameVersionMgr.S.GetNextChestSize();

    /// <summary>How much is done once the level is won; all of it when the chest is full.</summary>
    public static int GetProgress(int level)
    {
        var size = GetMaxProgress();
        if (!IsUsingWinStreakProgress) return (level + size - 1) % size + 1;
        return Data.winStreak32Progress == 0 ? 0 : (Data.winStreak32Progress - 1) % size + 1;
    }

    public static RewardType[] GetBoosters() => Group switch
    {
        3 => [RewardType.Shuffle, RewardType.Undo],
        1 or 2 when !IsFirstOfGroup1 => Data.winStreak32Index switch
        {
            0 => [RewardType.Hint, RewardType.Undo],
            1 => [RewardType.Shuffle, RewardType.Hint],
            _ => [RewardType.Shuffle, RewardType.Hint, RewardType.Undo],
        },
        _ => [RewardType.Shuffle, RewardType.Hint],
    };

    public static string Skin => IsUsingWinStreakProgress ? "box2" : "box1";

    /// <summary>The template of the page that hands out what is in it.</summary>
    public static string Page => Group is 1 or 2 ? "SucceedRewardPage_winstreak"
        : Group == 0 && GameVersionMgr.S.GetPassRewardGroup() == 1 ? "SucceedRewardPage2" : "SucceedRewardPage";

    /// <summary>Puts a won level in. Answers whether the win streak moved on.</summary>
    public static bool Add(int level, bool restarted)
    {
        var streak = CountWinStreak(restarted);
        if ((streak || !IsUsingWinStreakProgress) && GetProgress(level) == GetMaxProgress()) OwedGifts.Add(Page, 1);
        return streak;
    }

    /// <summary>The player got what was in it: on to the next one.</summary>
    public static void Collect()
    {
        Data.TryRefreshNextChestSize();
        if (IsUsingWinStreakProgress) Data.NextWinstreak32Index();
        else if (Group > 0)
        {
            Data.AddReceivedPassReward();
            // The streak begins with the next chest.
            Data.ResetWinStreak32Progress();
        }
    }

    static bool CountWinStreak(bool restarted)
    {
        if (Group == 1 && restarted) Data.ResetWinStreak32Progress();
        var counts = Group switch { 1 => restarted || !IsFirstOfGroup1, 2 => !restarted, _ => false };
        if (counts) Data.AddWinStreak32Progress();
        return counts;
    }
}
