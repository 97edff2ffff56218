/*
 * Keeps the progress that wins make towards rewards. Simple counters are saved as they change, and
 * the two records by date are dictionaries that are updated in place and saved whole. The daily
 * streak and clear count carry their own date: reading one on a later day first sets it to 0 and
 * dates it today, so even a getter can write. Nothing here hands out a reward; callers read the
 * state and move it on.
 */
namespace MainGame;

// What a won level earns: chests, the reward bar, the boxes of the win streak, the streak's stars, the slot button.
public sealed partial class GameData
{
    static readonly int[] BoxSizes = [3, 6, 10];

    /// <summary>
    /// Worked out at each use, so a session that runs past midnight moves on to the new date.
    /// </summary>
    static string Today => TimeUtilities.GetTodayDate();

    public void AddStreakStarCount() => Save(ref streakStarCount, streakStarCount + 1);
    public void ResetStreakStarCount() => Save(ref streakStarCount, 0);
    public void SetStreakStarFirstUnlocked() => Save(ref streakStarFirstUnlocked, true);

    /// <summary>After four poor slot rewards in a row the next is a good one.</summary>
    public bool IsSlotForceHighTier() => slotConsecutiveLowCount > 3;

    /// <summary>
    /// Tier 0 is the poor one and lengthens the row; another tier ends it.
    /// </summary>
    public void RecordSlotTier(int tierIndex) => Save(ref slotConsecutiveLowCount, tierIndex == 0 ? slotConsecutiveLowCount + 1 : 0);

    public int GetDailyClearRecord(string date) => dailyClearRecord.GetValueOrDefault(date);
    public void AddTodayClearRecord(int count) => AddDailyClearRecord(Today, count);

    public void AddDailyClearRecord(string date, int count)
    {
        // A date without an entry counts as 0, so a first call with 2 stores 2 and another with 1
        // stores 3.
        dailyClearRecord[date] = GetDailyClearRecord(date) + count;
        SaveFieldToMMKV(nameof(dailyClearRecord), dailyClearRecord);
    }

    public int GetNextChestSize() => nextChestSize;
    public void SetNextChestSize(int size) => Save(ref nextChestSize, size);

    /// <summary>A bigger chest for whoever won at least eight levels yesterday.</summary>
    public void TryRefreshNextChestSize() =>
        SetNextChestSize(GetDailyClearRecord(TimeUtilities.GetYesterdayDate()) >= 8 ? 10 : 5);

    /// <summary>
    /// Gives 0 both for a day without a record and for a multiplier that didn't come up on that
    /// day.
    /// </summary>
    public int GetDailyTimingBarRecord(string date, int multiplier) =>
        dailyTimingBarRecord.GetValueOrDefault(date)?.GetValueOrDefault(multiplier) ?? 0;

    public void AddTodayTimingBarRecord(int multiplier, int count) => AddDailyTimingBarRecord(Today, multiplier, count);

    public void AddDailyTimingBarRecord(string date, int multiplier, int count)
    {
        // The new day's dictionary goes into the record at once, so the count added below is part
        // of what is saved.
        if (!dailyTimingBarRecord.TryGetValue(date, out var day)) dailyTimingBarRecord[date] = day = [];
        day[multiplier] = day.GetValueOrDefault(multiplier) + count;
        SaveFieldToMMKV(nameof(dailyTimingBarRecord), dailyTimingBarRecord);
    }

    public bool GetIsLastTimingBarX4() => isLastTimingBarX4;
    public void SetIsLastTimingBarX4(bool isX4) => Save(ref isLastTimingBarX4, isX4);

    /// <summary>
    /// Hands out a copy, so a caller that changes the list doesn't change the box sizes.
    /// </summary>
    public List<int> GetWinstreak32Size() => [.. BoxSizes];
    public void SetWinStreak32Opened(bool opened) => Save(ref winStreak32Opened, opened);
    public void AddWinStreak32Progress() => Save(ref winStreak32Progress, winStreak32Progress + 1);
    public void ResetWinStreak32Progress() => Save(ref winStreak32Progress, 0);

    /// <summary>On to the next box, empty; the biggest repeats.</summary>
    public void NextWinstreak32Index()
    {
        ResetWinStreak32Progress();
        // The index goes 0, 1, 2 and then stays at 2, for boxes of 3, 6, 10 and again 10 wins.
        Save(ref winStreak32Index, Math.Min(winStreak32Index + 1, BoxSizes.Length - 1));
    }

    public int GetSucceedDailyWinStreak()
    {
        if (succeedWinStreakDate != Today) ResetSucceedDailyWinStreak();
        return succeedDailyWinStreak;
    }

    public int AddSucceedDailyWinStreak()
    {
        // Goes through the getter so that a streak of 4 from yesterday becomes 1 with today's
        // first win, not 5.
        Save(ref succeedDailyWinStreak, GetSucceedDailyWinStreak() + 1);
        return succeedDailyWinStreak;
    }

    public void ResetSucceedDailyWinStreak()
    {
        Save(ref succeedDailyWinStreak, 0);
        // Dating the zero keeps the next read today from resetting the count again.
        Save(ref succeedWinStreakDate, Today);
    }

    public int GetSucceedDailyClearCount()
    {
        if (succeedClearCountDate != Today)
        {
            // The count and its date are changed together; with the old date left in place, each
            // read would clear the count.
            Save(ref succeedDailyClearCount, 0);
            Save(ref succeedClearCountDate, Today);
        }
        return succeedDailyClearCount;
    }

    public int AddSucceedDailyClearCount()
    {
        // As with the streak, the getter clears yesterday's count before 1 is added.
        Save(ref succeedDailyClearCount, GetSucceedDailyClearCount() + 1);
        return succeedDailyClearCount;
    }
}
