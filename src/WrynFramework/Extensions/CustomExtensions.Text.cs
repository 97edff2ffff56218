using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;
using Anvil;

namespace WrynFramework;

public static partial class CustomExtensions
{
    static readonly string[] m_Symbol = ["K", "M", "B", "T", "aa", "ab", "ac", "ad"];

    /// <summary>Reads a number written in any common way; 0 when there is none.</summary>
    public static double StrToDouble(this string? str) =>
        double.TryParse(str?.Trim(), NumberStyles.Any, CultureInfo.InvariantCulture, out var value) ? value : 0;

    public static string DoubleToStr(this double value) => value.ToString(CultureInfo.InvariantCulture);

    /// <summary>Removes leading copies of one character.</summary>
    public static string TrimHeadChar(this string str, string item) => item.Length == 1 ? str.TrimStart(item[0]) : str;

    public static bool HasDuplicateLetters(this string? str) => str is not null && str.Distinct().Count() < str.Length;

    /// <summary>"a=1&amp;b=x"; nothing is escaped.</summary>
    public static string AppendUrlStr(this Dictionary<string, object> dict) => string.Join('&', dict.Select(pair => $"{pair.Key}={pair.Value}"));

    [return: NotNullIfNotNull(nameof(str))]
    public static string? FirstToUpper(this string? str) => string.IsNullOrEmpty(str) ? str : char.ToUpper(str[0]) + str[1..];

    [return: NotNullIfNotNull(nameof(str))]
    public static string? OnlyFirstToUpper(this string? str) => string.IsNullOrEmpty(str) ? str : char.ToUpper(str[0]) + str[1..].ToLower();

    /// <summary>Capitals after spaces only, all else small.</summary>
    [return: NotNullIfNotNull(nameof(str))]
    public static string? AllWordFirstToUpper(this string? str) =>
        str is null ? null : string.Concat(str.Select((c, i) => i == 0 || str[i - 1] == ' ' ? char.ToUpper(c) : char.ToLower(c)));

    /// <summary>A capital at the start of every word; the other letters stay as they are.</summary>
    public static string CapitalFirstAny(this string? str) => WordStart().Replace(str ?? "", match => match.Value.ToUpper());

    /// <summary>Digits as a short magnitude: "12,345", "1,235K", "123M".</summary>
    public static string NumToString(this string num)
    {
        if (num.Length < 7) return Group(num);
        var (thousands, rest) = Math.DivRem(num.Length - 6, 3);
        var shown = 3 + rest;
        var head = int.Parse(num.AsSpan(0, shown), CultureInfo.InvariantCulture) + (num[shown] >= '5' ? 1 : 0);
        return Group(head.ToString(CultureInfo.InvariantCulture)) + m_Symbol[thousands];

        static string Group(string digits) => digits.Length < 4 ? digits : digits.Insert(digits.Length - 3, ",");
    }

    public static List<string> ToSplitList(this string str) => [.. str.Select(c => c.ToString())];

    public static void Reverse(this StringBuilder text)
    {
        for (int i = 0, j = text.Length - 1; i < j; i++, j--) (text[i], text[j]) = (text[j], text[i]);
    }

    public static float Remap(this float value, float oldMin, float oldMax, float outMin, float outMax) =>
        (value - oldMin) * (outMax - outMin) / (oldMax - oldMin) + outMin;

    /// <summary>The week of the year, by the culture's rule for the first one ("en-US" if none is given). Weeks begin on Monday.</summary>
    public static int GetWeekOfYear(this DateTime date, CultureInfo? culture = null)
    {
        culture ??= CultureInfo.GetCultureInfo("en-US");
        return culture.Calendar.GetWeekOfYear(date, culture.DateTimeFormat.CalendarWeekRule, DayOfWeek.Monday);
    }

    /// <summary>The date's place, 0 to 6, in a week that begins on the given day.</summary>
    public static int GetDayOfWeek(this DateTime date, DayOfWeek firstDay) => (date.DayOfWeek - firstDay + 7) % 7;

    public static M GetStringEnum<M>(this string str) where M : struct, Enum => Enum.Parse<M>(str);

    /// <summary>Makes an object from the full name of its class; null when that fails.</summary>
    public static M? CreateHandler<M>(this string? className) where M : class
    {
        if (string.IsNullOrEmpty(className)) return null;
        try
        {
            var type = AppDomain.CurrentDomain.GetAssemblies().Select(assembly => assembly.GetType(className)).FirstOrDefault(found => found is not null);
            if (type is not null) return Activator.CreateInstance(type, nonPublic: true) as M;
            Journal.Error($"Not Find Handler Class:{className}");
        }
        catch (Exception e)
        {
            Journal.Exception(e);
        }
        return null;
    }

    /// <summary>The fields that a type itself declares to be stored: public ones, and private ones marked with <see cref="SerializeFieldAttribute"/>.</summary>
    public static List<string> GetSerializeFieldProperty(this Type type) =>
    [
        .. type.GetFields(BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(field => field.IsPublic || field.IsPrivate && field.IsDefined(typeof(SerializeFieldAttribute)))
            .Select(field => field.Name),
    ];

    [GeneratedRegex(@"\b\w")]
    private static partial Regex WordStart();
}
