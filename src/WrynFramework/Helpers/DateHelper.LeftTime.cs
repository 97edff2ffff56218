/*
 * Turns a count of seconds into display text, from clock style to short forms with units. It is
 * integer arithmetic on Minute, Hour and Day: % takes off the larger units, then / counts the
 * wanted one. The FormatLeftTimeTwo overloads share TwoUnits, which picks the units; the others
 * split the seconds themselves.
 */
namespace WrynFramework;

/// <summary>How long something still takes, from a count of seconds.</summary>
public static partial class DateHelper
{
    const int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

    /// <summary>"01:02:05"; without the hours they are dropped, not carried.</summary>
    public static string FormatLeftTime(int seconds, bool showHour)
    {
        // For 3725, % Hour leaves 125, which holds 2 whole minutes, and % Minute leaves 5:
        // "02:05".
        var minutes = $"{seconds % Hour / Minute:D2}:{seconds % Minute:D2}";
        return showHour ? $"{seconds / Hour:D2}:{minutes}" : minutes;
    }

    /// <summary>
    /// The minutes run on past 59: 3725 gives "62:05".
    /// </summary>
    public static string FormatMinutesAndSeconds(int seconds) => $"{seconds / Minute}:{seconds % Minute:D2}";

    public static string FormatLeftTimeTwo(int seconds)
    {
        var (first, firstUnit, second, secondUnit) = TwoUnits(seconds);
        return $"{first}{firstUnit} {second}{secondUnit}";
    }

    public static string FormatLeftTimeTwo(float seconds) => FormatLeftTimeTwo((int)MathF.Floor(seconds));

    /// <summary>The same with coloured units.</summary>
    public static string FormatLeftTimeTwo(int seconds, string color)
    {
        var (first, firstUnit, second, secondUnit) = TwoUnits(seconds);
        return $"{first}<color=#{color}>{firstUnit}</color> {second}<color=#{color}>{secondUnit}</color>";
    }

    public static string FormatLeftTimeLong(int seconds)
    {
        var text = $"{seconds % Hour / Minute}min {seconds % Minute}s";
        // From a day up the hours are written even when they are 0: 86400 gives "1d 0hr 0min 0s".
        if (seconds >= Day || seconds % Day >= Hour) text = $"{seconds % Day / Hour}hr {text}";
        return seconds >= Day ? $"{seconds / Day}d {text}" : text;
    }

    /// <summary>
    /// Seconds are cut off, so 59 gives "0m", and hours don't turn into days: 90000 gives "25h 0m".
    /// </summary>
    public static string FormatLeftTimeShort(int seconds) =>
        seconds <= 0 ? "0m" : seconds < Hour ? $"{seconds / Minute}m" : $"{seconds / Hour}h {seconds % Hour / Minute}m";

    public static string FormatLeftTimeMinutesSeconds(int seconds) => $"{seconds / Minute}m {seconds % Minute}s";

    /// <summary>
    /// What is smaller than the second unit is cut off: 90061 gives 1 d and 1 h. Below a minute the
    /// first number is 0, as in "0m 59s".
    /// </summary>
    static (int First, char FirstUnit, int Second, char SecondUnit) TwoUnits(int seconds) =>
        seconds >= Day ? (seconds / Day, 'd', seconds % Day / Hour, 'h')
        : seconds >= Hour ? (seconds / Hour, 'h', seconds % Hour / Minute, 'm')
        : (seconds % Hour / Minute, 'm', seconds % Minute, 's');
}
