/*
 * Covers the records that SaveDataMgr hands out, among them GameData, DailySignData and
 * IAPSaveData. Their methods change a field and store it at once in MMKV under the type's and the
 * field's name, such as "GameData_rateCount". Restart throws the objects away, and the next access
 * fills new ones from the store, so a test that holds a record has to fetch it again. The other
 * tests cover the rules for days, streaks and histories.
 */
using MainGame;
using SdkAdapter;
using Tilewren.Tests.Reports;
using Vesko.MMKV;
using WrynFramework;

namespace Tilewren.Tests.Data;

public sealed class SaveRecordTests : GameDataTest
{
    /// <summary>
    /// A property, because GameData.S is another object after Restart and a kept reference would
    /// show the old values.
    /// </summary>
    static GameData Data => GameData.S;

    /// <summary>
    /// The local date in the form the records use: Day(0) is today, Day(1) yesterday.
    /// </summary>
    static string Day(int daysAgo) => DateTime.Today.AddDays(-daysAgo).ToString("yyyy-MM-dd");

    [Fact]
    public void A_new_player_has_the_defaults_and_nothing_stored()
    {
        // Picked by the end of the name, so a group field added later is checked too.
        Assert.All(typeof(GameData).GetFields().Where(field => field.Name.EndsWith("TestGroup")), field => Assert.Equal(-1, field.GetValue(Data)));
        Assert.Equal((5, -1L, -1, true, "", null), (Data.nextChestSize, Data.installTimeStamp, Data.lastLevelSkinIndex, Data.vibrationEnable, Data.succeedWinStreakDate, Data.splashPhraseHistory));
        // Fails as soon as a public field is added or removed; change the number together with
        // GameData.
        Assert.Equal(73, typeof(GameData).GetFields().Length);
        // Reading the defaults must not write them.
        Assert.All(typeof(GameData).GetFields(), field => Assert.False(MMKV.HasKey($"GameData_{field.Name}")));
        Assert.NotNull(SaveDataMgr.S.GetData<AnalyseData>());
        // The base type itself is no record, so there is nothing to return.
        Assert.Null(SaveDataMgr.S.GetData<BaseMMKVData>());
    }

    [Fact]
    public void Each_change_lies_under_its_own_key_at_once()
    {
        Data.Set_undoAdTestGroup(1);
        Data.SetInstallTimeStamp(long.MaxValue);
        Data.SetGameState(100003, true);
        // Both calls name the same day and the same 4, so their amounts add up: 2 + 1 is stored as
        // {"4":3}.
        Data.AddDailyTimingBarRecord("2026-01-31", 4, 2);
        Data.AddDailyTimingBarRecord("2026-01-31", 4, 1);
        Data.SetReviveWordHistory([3, 5]);
        SaveDataMgr.S.GetData<DailySignData>()!.AddSignDate("2026-01-31");
        // Looked up before the restart, so the setters alone must have written it. Numbers lie as
        // numbers, lists and dictionaries as JSON text.
        Assert.Equal(1, MMKV.GetInt("GameData_undoAdTestGroup"));
        Assert.Equal("{\"100003\":true}", MMKV.GetString("GameData_gameState"));
        Assert.Equal("{\"2026-01-31\":{\"4\":3}}", MMKV.GetString("GameData_dailyTimingBarRecord"));
        Assert.Equal("[\"2026-01-31\"]", MMKV.GetString("DailySignData_signDates"));
        Restart();
        Assert.Equal((1, long.MaxValue, true, false), (Data.undoAdTestGroup, Data.installTimeStamp, Data.GetGameState(100003), Data.GetGameState(1)));
        Assert.Equal((3, 0), (Data.GetDailyTimingBarRecord("2026-01-31", 4), Data.GetDailyTimingBarRecord("2026-02-01", 4)));
        Assert.Equal([3, 5], Data.GetReviveWordHistory());
    }

    /// <summary>
    /// Each case spoils one entry: an empty text, a JSON null, JSON that breaks off, and a text
    /// that is no date. The field falls back to its default, while the counts of 4 beside it are
    /// still read.
    /// </summary>
    [Theory]
    [InlineData("GameData_gameState", "")]
    [InlineData("GameData_gameState", "null")]
    [InlineData("GameData_gameState", "{\"x")]
    [InlineData("IAPSaveData_lastPurchaseTime", "yesterday")]
    public void An_entry_that_cannot_be_read_costs_only_its_own_field(string key, string stored)
    {
        MMKV.SaveString(key, stored);
        MMKV.SaveInt("GameData_rateCount", 4);
        MMKV.SaveInt("IAPSaveData_totalPurchaseTimes", 4);
        Restart();
        Assert.Empty(Data.gameState);
        Assert.Equal(4, Data.rateCount);
        var purchases = SaveDataMgr.S.GetData<IAPSaveData>()!;
        Assert.Equal((DateTime.MinValue, 4), (purchases.lastPurchaseTime, purchases.totalPurchaseTimes));
    }

    /// <summary>A history that was never set comes back as the text "null", which reads as no numbers.</summary>
    [Fact]
    public void A_new_day_clears_the_day_s_counts_and_keeps_all_else()
    {
        Data.AddDailySession();
        Data.AddRewardAdWaitingCount();
        Data.AddRateCount();
        // Four results of tier 0 in a row force the high tier, and that outlasts both the new day
        // and the restart. A single tier 1 ends it.
        for (var i = 0; i < 4; i++) Data.RecordSlotTier(0);
        // Called directly, so the test needs no change of date.
        SaveDataMgr.S.RefreshDataByDay();
        Restart();
        Assert.Equal((0, 0, 1), (Data.dailySession, Data.rewardAdWaitingCount, Data.rateCount));
        Assert.True(Data.IsSlotForceHighTier());
        Assert.Empty(Data.GetSplashPhraseHistory());
        Data.RecordSlotTier(1);
        Assert.False(Data.IsSlotForceHighTier());
    }

    [Fact]
    public void Histories_skip_what_is_no_number()
    {
        // "x" and the gap between the commas are left out; the order and the repeated 3 stay.
        Data.splashPhraseHistory = "3,x,,5,3";
        Assert.Equal([3, 5, 3], Data.GetSplashPhraseHistory());
        Data.SetSplashPhraseHistory([]);
        Assert.Equal("", Data.splashPhraseHistory);
    }

    /// <summary>
    /// The bound lies between 7 and 8: seven wins leave the size at 5, eight raise it to 10.
    /// </summary>
    [Theory]
    [InlineData(7, 5)]
    [InlineData(8, 10)]
    public void Eight_levels_yesterday_earn_a_bigger_chest(int wins, int size)
    {
        Data.AddDailyClearRecord(Day(1), wins);
        // Today's 20 must not count, or the case with 7 would get the bigger chest as well.
        Data.AddTodayClearRecord(20);
        Data.TryRefreshNextChestSize();
        Assert.Equal(size, Data.GetNextChestSize());
    }

    [Fact]
    public void Counts_of_another_day_start_anew()
    {
        (Data.succeedDailyWinStreak, Data.succeedWinStreakDate) = (5, Day(1));
        (Data.succeedDailyClearCount, Data.succeedClearCountDate) = (5, Day(0));
        // The streak is dated yesterday, so it starts again at 1; that call must also set today's
        // date, or the second would give 1 again. The clear count is dated today and goes on from
        // 5 to 6.
        Assert.Equal((1, 2), (Data.AddSucceedDailyWinStreak(), Data.AddSucceedDailyWinStreak()));
        Assert.Equal(6, Data.AddSucceedDailyClearCount());
    }

    [Fact]
    public void The_last_box_of_the_win_streak_repeats()
    {
        // The index runs 1, 2, 2, 2, and each move sets the progress back to 0.
        for (var i = 1; i <= 4; i++)
        {
            Data.AddWinStreak32Progress();
            Data.NextWinstreak32Index();
            Assert.Equal((Math.Min(i, 2), 0), (Data.winStreak32Index, Data.winStreak32Progress));
        }
    }

    [Fact]
    public void Phrases_are_remembered_for_each_group()
    {
        // Upper and lower case are different groups: the 5 for "c" leaves "C" at 4. A group
        // without a phrase gives 0.
        Data.SetLastEndingPhrase("C", 4);
        Data.SetLastEndingPhrase("c", 5);
        Assert.Equal((4, 0, 0), (Data.GetLastEndingPhrase("C"), Data.GetLastEndingPhrase("A"), Data.GetLastEndingPhrase("F")));
    }

    /// <summary>
    /// A number means that many days ago; null and "someday" are passed on as they are. The gap
    /// counts the days between: signed 9 days ago gives 8, yesterday and today 0, and so does a
    /// date that cannot be read.
    /// </summary>
    [Theory]
    [InlineData(null, 0)]
    [InlineData("0", 0)]
    [InlineData("1", 0)]
    [InlineData("2", 1)]
    [InlineData("9", 8)]
    [InlineData("someday", 0)]
    public void A_broken_row_of_days_reports_the_days_missed(string? lastSign, int gap)
    {
        // Started first, so that the reset's event reaches the file read at the end.
        LogAdapter.Start();
        var sign = SaveDataMgr.S.GetData<DailySignData>()!;
        for (var i = 0; i < 3; i++) sign.AddConsecutiveDays();
        sign.SetLastSignDate(int.TryParse(lastSign, out var daysAgo) ? Day(daysAgo) : lastSign!);
        sign.ResetConsecutiveDays();
        sign.AddConsecutiveDays();
        // Three days, a reset and one more day: the current row is 1, the longest stays 3.
        Assert.Equal((1, 3), (sign.consecutiveDays, sign.maxConsecutiveDays));
        Assert.Contains($"\"last_max_day\":3,\"last_day_gap\":{gap}", File.ReadLines(EventLog.FilePath).Single(line => line.Contains("days7_reset")));
    }

    [Fact]
    public void Purchases_come_back_with_their_time()
    {
        var purchases = SaveDataMgr.S.GetData<IAPSaveData>()!;
        var charge = new ChargeData(7, 0.99f, "id") { time = new(2026, 1, 31, 23, 59, 59, DateTimeKind.Local) };
        purchases.AddChargeData(charge);
        purchases.AddBuyRecord(7, 3);
        purchases.AddBuyRecord(7, 3);
        Restart();
        purchases = SaveDataMgr.S.GetData<IAPSaveData>()!;
        var restored = Assert.Single(purchases.chargeDatas);
        Assert.Equal((7, 0.99f, "id", charge.time), (restored.id, restored.price, restored.transactionID, restored.time));
        // Two records of 3 give 4 and not 6, so the second call does not add its number in full.
        Assert.Equal((4, 0), (purchases.GetBuyCount(7), purchases.GetBuyCount(8)));
    }
}
