/*
 * Records which days were signed, the current row of days and the longest one. The row, the last
 * date and the date list are saved by separate methods, and none of them checks that days follow
 * each other, so the caller decides between AddConsecutiveDays and ResetConsecutiveDays.
 */
using System.Globalization;
using WrynFramework;

namespace MainGame;

/// <summary>The record of daily victories: a day is signed by winning a level.</summary>
[BindMMKVData]
public sealed class DailySignData : BaseMMKVData
{
    public static DailySignData S => SaveDataMgr.S.GetData<DailySignData>()!;

    /// <summary>Days signed in a row up to the last one.</summary>
    public int consecutiveDays;
    /// <summary>
    /// Must be in the form yyyy-MM-dd, or MissedDays can't read it and reports 0.
    /// </summary>
    public string? lastSignDate;
    public List<string> signDates = [];
    public int maxConsecutiveDays;
    public bool hasShownPermissionPopup;

    public void SetLastSignDate(string date) => Save(ref lastSignDate, date);
    public void SetHasShownPermissionPopup(bool value) => Save(ref hasShownPermissionPopup, value);

    public void AddConsecutiveDays()
    {
        consecutiveDays++;
        SetMaxConsecutiveDays(consecutiveDays);
        SaveFieldToMMKV(nameof(consecutiveDays), consecutiveDays);
    }

    /// <summary>The longest row of days only grows.</summary>
    public void SetMaxConsecutiveDays(int days)
    {
        if (days > maxConsecutiveDays) Save(ref maxConsecutiveDays, days);
    }

    public void AddSignDate(string date)
    {
        // Signing a day twice leaves one entry, so a second win on the same day does no harm.
        if (signDates.Contains(date))
        {
            Log.i($"AddSignDate: Sign date already exists: {date}");
            return;
        }
        signDates.Add(date);
        SaveFieldToMMKV(nameof(signDates), signDates);
    }

    public void ResetConsecutiveDays()
    {
        Log.logRed("ResetConsecutiveDays: Reset consecutive days to 0");
        Save(ref consecutiveDays, 0);
        // The longest row and the last date outlive the reset, so the report can still be built
        // after it.
        EventReportMgr.S.ReportEvent(GameReportEvents.days7_reset,
            new() { ["last_max_day"] = maxConsecutiveDays, ["last_day_gap"] = MissedDays() }, EventPlatform.Firebase);
    }

    /// <summary>
    /// Counts the days strictly between: signed on the 3rd and reset on the 6th gives 3 - 1 = 2,
    /// while a last sign yesterday or today gives 0.
    /// </summary>
    int MissedDays() =>
        DateTime.TryParseExact(lastSignDate, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var last)
            ? Math.Max(0, (DateHelper.GetToday() - last).Days - 1)
            : 0;
}
