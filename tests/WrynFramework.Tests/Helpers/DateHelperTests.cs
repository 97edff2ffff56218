/*
 * Holds DateHelper to fixed stamps, dates and remaining seconds, and to the texts and numbers they
 * must give. Two things it touches are shared by the whole process: the static DateHelper.Clock
 * and the TZ variable, which TimeZoneInfo caches. The test that replaces them relies on Dispose,
 * which xUnit calls after each test case, to put both back. The seven-day test builds its keys
 * from GetToday, so it works on whatever day it runs.
 */
namespace WrynFramework.Tests;

public sealed class DateHelperTests : IDisposable
{
    sealed class FixedClock(DateTimeOffset now) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => now;
    }

    /// <summary>
    /// Read while the instance is built, before a test body can change the variable. Null means TZ
    /// was not set, and handing null back to SetZone removes it again.
    /// </summary>
    readonly string? m_Zone = Environment.GetEnvironmentVariable("TZ");

    public void Dispose()
    {
        DateHelper.Clock = TimeProvider.System;
        SetZone(m_Zone);
    }

    static void SetZone(string? zone)
    {
        Environment.SetEnvironmentVariable("TZ", zone);
        // .NET keeps the local zone once it has been read, so without this call a changed TZ would
        // go unnoticed, both when setting and when restoring.
        TimeZoneInfo.ClearCachedData();
    }

    /// <summary>
    /// Berlin leaves summer time at 01:00 UTC on 26 October 2025. So 00:30Z at two hours ahead and
    /// 01:30Z at one hour ahead both read 02:30.
    /// </summary>
    [Theory]
    [InlineData("2025-07-14T22:30:00Z", "2025-07-15 00:30")] // summer: two hours ahead
    [InlineData("2025-01-14T22:30:00Z", "2025-01-14 23:30")]
    [InlineData("2025-10-26T00:30:00Z", "2025-10-26 02:30")] // the hour that comes twice
    [InlineData("2025-10-26T01:30:00Z", "2025-10-26 02:30")]
    public void AStoredMomentComesBackAsTheLocalDayItWas(string moment, string local)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "The zone is set as Linux does it.");
        SetZone("Europe/Berlin");
        var stamp = DateTimeOffset.Parse(moment);
        // The clock stands at the tested moment, so the methods that ask for the present can be
        // checked against the same stamp and date.
        DateHelper.Clock = new FixedClock(stamp);

        var date = DateHelper.GetLocalZoneDateTimeFromStampMil(stamp.ToUnixTimeMilliseconds());
        Assert.Equal(local, $"{date:yyyy-MM-dd HH:mm}");
        Assert.Equal(date, DateHelper.GetLocalZoneDateTimeFromStampSec(stamp.ToUnixTimeSeconds()));
        // In the repeated hour the text 02:30 fits two moments, so the date must also carry which
        // of them it is, or one of the two cases would come back an hour off.
        Assert.Equal(stamp.ToUnixTimeMilliseconds(), DateHelper.GetTimeStampMil(date));
        Assert.Equal((stamp.ToUnixTimeSeconds(), date, date.Date), (DateHelper.GetNowTimeStampSec(), DateHelper.GetNow(), DateHelper.GetToday()));
    }

    [Fact]
    public void StampsCountFrom1970InUtc()
    {
        // DateTime.MinValue lies long before 1970, yet its stamp is expected to be 0 and not a
        // negative count.
        Assert.Equal((0, 0), (DateHelper.GetTimeStampMil(DateTime.UnixEpoch), DateHelper.GetTimeStampSec(DateTime.MinValue)));
        Assert.Equal(new DateTime(1970, 1, 2), DateHelper.GetUTCDateTimeFromStampMil("86400000"));
        Assert.Equal(new DateTime(1970, 1, 2), DateHelper.GetUTCZoneDateTimeFromStampSec(86400));
    }

    /// <summary>
    /// 90061 is one day, one hour, one minute and one second. The clock form drops whole hours
    /// (01:01), the two-unit form stops after the hours, and the brief form folds the day into 25h.
    /// A negative rest is not raised to zero but shows in the seconds.
    /// </summary>
    [Theory]
    [InlineData(-30, "00:-30", "0m -30s", "0min -30s", "0m")]
    [InlineData(59, "00:59", "0m 59s", "0min 59s", "0m")]
    [InlineData(3599, "59:59", "59m 59s", "59min 59s", "59m")]
    [InlineData(3600, "00:00", "1h 0m", "1hr 0min 0s", "1h 0m")]
    [InlineData(86399, "59:59", "23h 59m", "23hr 59min 59s", "23h 59m")]
    [InlineData(90061, "01:01", "1d 1h", "1d 1hr 1min 1s", "25h 1m")]
    public void TimeLeftIsWrittenInSeveralWays(int seconds, string clock, string two, string all, string brief)
    {
        // The fraction is rounded down, not toward zero: -30 plus 0.9 is -29.1 and must still read
        // -30s.
        Assert.Equal(
            (clock, two, two, all, brief),
            (DateHelper.FormatLeftTime(seconds, false), DateHelper.FormatLeftTimeTwo(seconds), DateHelper.FormatLeftTimeTwo(seconds + 0.9f),
                DateHelper.FormatLeftTimeLong(seconds), DateHelper.FormatLeftTimeShort(seconds)));
    }

    [Fact]
    public void TimeLeftHasSomeMoreForms()
    {
        Assert.Equal("25:00:00", DateHelper.FormatLeftTime(90000, true));
        // Minutes run past 59 here, while FormatLeftTime without hours starts again at 00:00 for
        // the same 3600 seconds.
        Assert.Equal("60:00", DateHelper.FormatMinutesAndSeconds(3600));
        Assert.Equal("61m 1s", DateHelper.FormatLeftTimeMinutesSeconds(3661));
        Assert.Equal("1<color=#FF0000>d</color> 1<color=#FF0000>h</color>", DateHelper.FormatLeftTimeTwo(90061, "FF0000"));
    }

    [Fact]
    public void DatesAreWrittenAndRead()
    {
        var sunday = new DateTime(2025, 9, 7);
        // Weekday numbers start with Sunday as 1.
        Assert.Equal(("2025-09-07", "Sun", 1, 'S'), (DateHelper.FormatDate(sunday), DateHelper.GetDayOfWeekStr(sunday), DateHelper.GetDayOfWeekInt(sunday), DateHelper.GetWeekTitle(sunday)));
        Assert.Equal(("September", "Sep", "not a month"), (DateHelper.GetMonthString(9), DateHelper.GetMonthStringShort(9), DateHelper.GetMonthString(13)));
        // 11, 12 and 13 take "th" although their last digits alone would give st, nd and rd.
        Assert.Equal("th st nd rd th th th th st nd rd st", string.Join(' ', new[] { 0, 1, 2, 3, 4, 11, 12, 13, 21, 22, 23, 31 }.Select(DateHelper.GetDaySuffix)));
        Assert.Equal(("Sep 1st", "Nov 13th"), (DateHelper.ConvertToMonthDayFormat("20250901"), DateHelper.ConvertToMonthDayFormat("20251113")));
        Assert.Equal((29, 28, "202509"), (DateHelper.GetMonthDaysByYearMonth("202402"), DateHelper.GetMonthDaysByYearMonth("202502"), DateHelper.GetYearMonthByYearMonthDay("2025-09-01")));
    }

    /// <summary>
    /// Each case breaks a different rule: the separators, the digits of the year, the range of the
    /// month. The whole message is compared, so giving the exception a parameter name would break
    /// the test, because .NET appends it.
    /// </summary>
    [Theory]
    [InlineData("2025/09/01", "date format should be yyyy-MM-dd, e.g. 2025-09-01")]
    [InlineData("x025-09-01", "Invalid year in date: x025-09-01")]
    [InlineData("2025-13-01", "Invalid month in date: 2025-13-01")]
    public void ABrokenDateSaysWhatIsWrong(string date, string message) =>
        Assert.Equal(message, Assert.Throws<ArgumentException>(() => DateHelper.GetYearMonthByYearMonthDay(date)).Message);

    /// <summary>
    /// The amount is the day's place in the week, counted from 1: place 3 has two days before it
    /// and four after. Amounts below 1 act as 1. Above 7 the span grows instead, so 9 gives nine
    /// days ending with the day itself.
    /// </summary>
    [Theory]
    [InlineData(-4, 0, 6)]
    [InlineData(1, 0, 6)]
    [InlineData(3, -2, 4)]
    [InlineData(7, -6, 0)]
    [InlineData(9, -8, 0)]
    public void AWeekHoldsTheDayAtItsPlace(int amount, int first, int last)
    {
        // Noon on the first of March shows that the time of day is kept and that the days before
        // it reach into February.
        var day = new DateTime(2025, 3, 1, 12, 0, 0);
        var week = DateHelper.GetWeekByTimeAndAmount(day, amount);
        Assert.Equal(Enumerable.Range(first, last - first + 1).Select(i => day.AddDays(i)), week);
    }

    [Fact]
    public void TheLastSevenDaysAreCounted()
    {
        var today = DateHelper.GetToday();
        // The window is today and the six days before it, matched by exact midnight keys, so both
        // 99s stay out. The sum is 20 + 4 = 24, divided by seven even though only two days have
        // values; the integer form cuts 3.43 to 3.
        Dictionary<DateTime, int> byDate = new() { [today] = 20, [today.AddDays(-6)] = 4, [today.AddDays(-7)] = 99, [today.AddHours(12)] = 99 };
        Assert.Equal((24 / 7f, 3, 24), (DateHelper.GetLast7DaysAverageFloat(byDate), DateHelper.GetLast7DaysAverageInt(byDate), DateHelper.GetLast7DaysSumInt(byDate)));
        Assert.Equal(0.25f, DateHelper.GetLast7DaysAverageFloat(new Dictionary<DateTime, double> { [today] = 1.75 }));

        // With text keys the average is taken over the entries found, not over seven days: (5 + 8)
        // / 2 is cut to 6. The entry seven days back and the unreadable key "x" are passed over.
        Dictionary<string, int> byText = new() { [$"{today:yyyyMMdd}"] = 5, [$"{today.AddDays(-1):yyyyMMdd}"] = 8, [$"{today.AddDays(-7):yyyyMMdd}"] = 9, ["x"] = 1 };
        Assert.Equal(
            (5, 6, 13, 2),
            (DateHelper.GetMinValueInLast7Days(byText), DateHelper.GetAverageValueInLast7Days(byText), DateHelper.GetSumValueInLast7Days(byText), DateHelper.GetCountInLast7Days(byText)));
        Assert.Equal((0, 0), (DateHelper.GetMinValueInLast7Days(null), DateHelper.GetAverageValueInLast7Days([])));
    }
}
