/*
 * Sums, averages and counts daily numbers over the seven local days that end today. Dictionaries
 * keyed by DateTime go through SumLast7Days, which looks up the seven days one by one; those keyed
 * by text go through InLast7Days, which filters the entries by their parsed key. Both take today
 * from GetToday, so the Clock moves the window.
 */
using System.Globalization;
using System.Numerics;

namespace WrynFramework;

/// <summary>What was counted on the last seven local days, today among them.</summary>
public static partial class DateHelper
{
    /// <summary>
    /// Divides by 7 however many days have an entry: a single day with 14 gives 2.
    /// </summary>
    public static float GetLast7DaysAverageFloat(Dictionary<DateTime, int>? data) => SumLast7Days<int, float>(data) / 7;
    public static float GetLast7DaysAverageFloat(Dictionary<DateTime, double>? data) => (float)(SumLast7Days<double, double>(data) / 7);
    public static int GetLast7DaysAverageInt(Dictionary<DateTime, int>? data) => (int)Math.Round(SumLast7Days<int, int>(data) / 7.0);
    public static int GetLast7DaysSumInt(Dictionary<DateTime, int>? data) => SumLast7Days<int, int>(data);

    // Those with a text as key, "20250901", count only the days that have an entry.
    public static int GetMinValueInLast7Days(Dictionary<string, int>? data) => InLast7Days(data).DefaultIfEmpty().Min();
    /// <summary>
    /// Averages over the entries found: 3 and 4 give 3.5, floored to 3. DefaultIfEmpty supplies a
    /// 0, since Average throws on an empty sequence.
    /// </summary>
    public static int GetAverageValueInLast7Days(Dictionary<string, int>? data) => (int)Math.Floor(InLast7Days(data).DefaultIfEmpty().Average());
    public static int GetSumValueInLast7Days(Dictionary<string, int>? data) => InLast7Days(data).Sum();
    public static int GetCountInLast7Days(Dictionary<string, int>? data) => InLast7Days(data).Count();

    static TSum SumLast7Days<T, TSum>(Dictionary<DateTime, T>? data) where T : INumber<T> where TSum : INumber<TSum>
    {
        var sum = TSum.Zero;
        // A key matches only at exactly midnight, as GetToday gives it; a missing day adds
        // nothing.
        foreach (var day in GetBeforeWeek(GetToday()))
            if (data is not null && data.TryGetValue(day, out var value)) sum += TSum.CreateTruncating(value);
        return sum;
    }

    static IEnumerable<int> InLast7Days(Dictionary<string, int>? data)
    {
        var today = GetToday();
        foreach (var (key, value) in data ?? [])
            if (DateTime.TryParseExact(key, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day)
                && day >= today.AddDays(-6) && day <= today) yield return value;
    }
}
