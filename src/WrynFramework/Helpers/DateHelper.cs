/*
 * Converts between DateTime and Unix time, and writes and reads calendar dates as text. The
 * current moment comes from Clock, through GetNow, GetToday and the GetNowTimeStamp methods, so
 * replacing Clock shifts them together. Text is mostly handled with the invariant culture, which
 * keeps names and digits the same on every device. The week lists are built by Days, from an
 * offset and a count.
 */
using System.Globalization;

namespace WrynFramework;

/// <summary>Moments as Unix time, the local calendar day, and how both are written.</summary>
public static partial class DateHelper
{
    /// <summary>The device's clock. Tests set another one.</summary>
    public static TimeProvider Clock { get; set; } = TimeProvider.System;

    /// <summary>
    /// LocalDateTime converts with the system's time zone; the LocalTimeZone of a replaced Clock
    /// has no effect here.
    /// </summary>
    public static DateTime GetNow() => Clock.GetUtcNow().LocalDateTime;
    public static DateTime GetToday() => GetNow().Date;

    public static long GetNowTimeStampMil() => GetTimeStampMil(Clock.GetUtcNow().UtcDateTime);
    public static long GetNowTimeStampSec() => GetNowTimeStampMil() / 1000;

    /// <summary>
    /// ToUniversalTime takes a date of unspecified kind for local time, so the kind decides the
    /// result. The division cuts off fractions of a millisecond.
    /// </summary>
    public static long GetTimeStampMil(DateTime date) => (date.ToUniversalTime().Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerMillisecond;
    /// <summary>
    /// DateTime.MinValue stands for "no date" and gives 0 instead of a large negative number.
    /// </summary>
    public static long GetTimeStampSec(DateTime date) => date == DateTime.MinValue ? 0 : GetTimeStampMil(date) / 1000;

    // Not the epoch in local time plus the stamp: the zone's offset has changed since, and changes with the season.
    public static DateTime GetLocalZoneDateTimeFromStampMil(long timestamp) => DateTime.UnixEpoch.AddMilliseconds(timestamp).ToLocalTime();
    public static DateTime GetLocalZoneDateTimeFromStampSec(long timestamp) => DateTime.UnixEpoch.AddSeconds(timestamp).ToLocalTime();

    /// <summary>
    /// The result keeps the UTC kind of UnixEpoch, so GetTimeStampSec turns it back into the same
    /// stamp.
    /// </summary>
    public static DateTime GetUTCZoneDateTimeFromStampSec(long timestamp) => DateTime.UnixEpoch.AddSeconds(timestamp);

    /// <summary>The moment in UTC, of unspecified kind.</summary>
    public static DateTime GetUTCDateTimeFromStampMil(long timestamp) => new DateTime(1970, 1, 1).AddMilliseconds(timestamp);
    /// <summary>
    /// Text that is no whole number throws, unlike in the String2 methods of Helper.
    /// </summary>
    public static DateTime GetUTCDateTimeFromStampMil(string timestamp) => GetUTCDateTimeFromStampMil(long.Parse(timestamp));

    /// <summary>
    /// Compares the calendar dates as they stand, without converting zones, so both should be in
    /// the same one.
    /// </summary>
    public static bool IsSameDay(DateTime date1, DateTime date2) => date1.Date == date2.Date;

    public static string FormatDate(DateTime time) => time.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    public static string GetMonthString(int month) =>
        month is >= 1 and <= 12 ? CultureInfo.InvariantCulture.DateTimeFormat.GetMonthName(month) : "not a month";

    public static string GetMonthStringShort(int month) =>
        month is >= 1 and <= 12 ? CultureInfo.InvariantCulture.DateTimeFormat.GetAbbreviatedMonthName(month) : "not a month";

    public static string GetDayOfWeekStr(DateTime date) => date.ToString("ddd", CultureInfo.InvariantCulture);

    /// <summary>1 for Sunday to 7 for Saturday.</summary>
    public static int GetDayOfWeekInt(DateTime date) => (int)date.DayOfWeek + 1;

    public static char GetWeekTitle(DateTime date) => "SMTWTFS"[(int)date.DayOfWeek];

    /// <summary>
    /// 11 to 13 are tested first, because their last digit would give "11st", "12nd" and "13rd"; 21
    /// still gives "st".
    /// </summary>
    public static string GetDaySuffix(int day) => day is >= 11 and <= 13 ? "th" : (day % 10) switch { 1 => "st", 2 => "nd", 3 => "rd", _ => "th" };

    /// <summary>"20250901" becomes "Sep 1st".</summary>
    public static string ConvertToMonthDayFormat(string dateStr)
    {
        var date = DateTime.ParseExact(dateStr, "yyyyMMdd", CultureInfo.InvariantCulture);
        return date.ToString("MMM d", CultureInfo.InvariantCulture) + GetDaySuffix(date.Day);
    }

    /// <summary>
    /// Gives the day within the month, 15 for 2025-09-15; the length of a month comes from
    /// GetMonthDaysByYearMonth.
    /// </summary>
    public static int GetMonthDays(string date) => DateTime.Parse(date).Day;

    public static int GetMonthDaysByYearMonth(string date)
    {
        // The pattern also turns away null. Only the length is checked here; letters make
        // int.Parse throw, and a month such as 13 makes DaysInMonth throw.
        if (date is not { Length: 6 }) throw new ArgumentException("date format should be yyyyMM, e.g. 202509");
        return DateTime.DaysInMonth(int.Parse(date[..4]), int.Parse(date[4..]));
    }

    /// <summary>"2025-09-01" becomes "202509".</summary>
    public static string GetYearMonthByYearMonthDay(string date)
    {
        // The length is tested first, so that the indexes 4 and 7 exist.
        if (date is not { Length: 10 } || date[4] != '-' || date[7] != '-')
            throw new ArgumentException("date format should be yyyy-MM-dd, e.g. 2025-09-01");
        if (!int.TryParse(date[..4], out var year)) throw new ArgumentException($"Invalid year in date: {date}");
        if (!int.TryParse(date[5..7], out var month) || month is < 1 or > 12) throw new ArgumentException($"Invalid month in date: {date}");
        // The year is written as a number, without padding; the month always gets two digits.
        return $"{year}{month:D2}";
    }

    /// <summary>
    /// Oldest first, with the given day last. SumLast7Days takes its window from here.
    /// </summary>
    public static List<DateTime> GetBeforeWeek(DateTime dateTime) => Days(dateTime, -6, 7);
    public static List<DateTime> GetAfterWeek(DateTime dateTime) => Days(dateTime, 0, 7);

    /// <summary>A week in which the day has this place, counted from 1; or, beyond 7, that many days up to it.</summary>
    public static List<DateTime> GetWeekByTimeAndAmount(DateTime dateTime, int amount) =>
        amount < 1 ? GetAfterWeek(dateTime) : Days(dateTime, 1 - amount, Math.Max(amount, 7));

    /// <summary>
    /// The offset "first" is in days from dateTime, whose time of day is kept.
    /// GetWeekByTimeAndAmount with 3 passes -2 and 7, so the day comes third; with 10 it passes -9
    /// and 10, so the day comes last.
    /// </summary>
    static List<DateTime> Days(DateTime dateTime, int first, int count) =>
        [.. Enumerable.Range(first, count).Select(day => dateTime.AddDays(day))];
}
