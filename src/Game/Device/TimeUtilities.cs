using System.Globalization;
using WrynFramework;

namespace GameScripts.Core.Utilities;

/// <summary>Dates as the daily records name them, in the device's time zone.</summary>
public static class TimeUtilities
{
    const string InstallKey = "app_install_date", InstallFormat = "yyyyMMddHHmmss";

    public static string GetTodayDate() => DateHelper.FormatDate(DateHelper.GetToday());
    public static string GetYesterdayDate() => DateHelper.FormatDate(DateHelper.GetToday().AddDays(-1));
    public static string GetYesterdayData() => GetYesterdayDate();
    public static int GetWeekOfYear() => DateHelper.GetNow().GetWeekOfYear();
    public static long CurrentTimeMillis() => DateHelper.GetNowTimeStampMil();

    /// <summary>The game is started for the first time.</summary>
    public static void SetInstallTime() =>
        CPlayerPrefs.SetString(InstallKey, DateHelper.GetNow().ToString(InstallFormat, CultureInfo.InvariantCulture));

    /// <summary>When the game was first started, such as "20260131180500"; empty when that isn't known.</summary>
    public static string GetInstallTime() => CPlayerPrefs.GetString(InstallKey, "")!;

    public static bool IsFirstDay() => InstallDays() == 0;

    /// <summary>Days since the game was first started; 0 when that isn't known.</summary>
    public static int InstallDays() =>
        DateTime.TryParseExact(GetInstallTime(), InstallFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var installed)
            ? (DateHelper.GetToday() - installed.Date).Days : 0;
}
