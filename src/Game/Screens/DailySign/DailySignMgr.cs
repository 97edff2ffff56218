using System.Globalization;
using WrynFramework;

namespace GameScripts.Manager;

/// <summary>Counts the days in a row on which the player has won a level. Each full week of them earns a gift.</summary>
public sealed class DailySignMgr : TSingleton<DailySignMgr>
{
    public const int DaysToGift = 7;
    /// <summary>The template of the page that gives it.</summary>
    public const string GiftTemplate = "DailySignRewardPage";

    const string Title = "daily_victories";
    /// <summary>How many of each booster are in it.</summary>
    const int GiftCount = 4;

    DateTime _today;

    static DailySignData Data => DailySignData.S;

    public override void OnSingletonInit()
    {
        _today = DateHelper.GetToday();
        PlinthBehaviour.S.AddUpdateListener(CheckCalendar);
        PlinthBehaviour.S.AddAppPauseListener(OnAppPause);
    }

    /// <summary>Today's first victory counts. Answers whether this was it.</summary>
    public bool TrySignToday()
    {
        if (IsTodaySigned()) return false;
        CheckNewDay();
        Data.AddConsecutiveDays();
        if (Data.consecutiveDays % DaysToGift == 0) OwedGifts.Add(GiftTemplate, GiftCount);
        Data.AddSignDate(TimeUtilities.GetTodayDate());
        Data.SetLastSignDate(TimeUtilities.GetTodayDate());
        return true;
    }

    /// <summary>After a missed day the count begins anew.</summary>
    public void CheckNewDay()
    {
        // A last victory that lies ahead only says that the clock was set back.
        var missed = !IsTodaySigned() && !IsYesterdaySigned() && string.CompareOrdinal(Data.lastSignDate, TimeUtilities.GetYesterdayDate()) < 0;
        if (missed && Data.consecutiveDays > 0) Data.ResetConsecutiveDays();
    }

    public bool IsTodaySigned() => Data.signDates.Contains(TimeUtilities.GetTodayDate());
    public bool IsYesterdaySigned() => Data.signDates.Contains(TimeUtilities.GetYesterdayDate());

    /// <summary>The key of what there is to say about so many days in a row.</summary>
    public static string GetDescKey(int days) => $"qelt_text{Math.Clamp(days, 1, DaysToGift) + 5}";

    /// <summary>Who leaves is reminded of the next victory.</summary>
    void OnAppPause(bool paused)
    {
        if (!paused) return;
        NotificationMgr.S.ClearSpecialNotificationConfig();
        if (!GameUtility.IsDailySign()) return;
        var text = GetDescKey(Data.consecutiveDays % DaysToGift);
        var day = DateHelper.GetToday().AddDays(IsTodaySigned() ? 1 : 0).ToString("yyyyMMdd", CultureInfo.InvariantCulture);
        NotificationMgr.S.SetSpecialNotificationConfigs([(1, 101, Title, text), (2, 102, Title, text), (3, 103, Title, text)], day);
    }

    /// <summary>The game may stay open over midnight.</summary>
    void CheckCalendar()
    {
        if (_today == DateHelper.GetToday()) return;
        _today = DateHelper.GetToday();
        EnumEventSystem.S.Send(GameEvent.OnNewDay);
    }
}
