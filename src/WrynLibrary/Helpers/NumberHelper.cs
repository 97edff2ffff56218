using System.Globalization;

namespace WrynFramework;

/// <summary>Large counts as short texts.</summary>
public static class NumberHelper
{
    static readonly (long Threshold, string Unit)[] s_UnitSteps = [(1_000_000_000_000, "T"), (1_000_000_000, "B"), (1_000_000, "M"), (1_000, "K")];

    /// <summary>"1.23K", "12.3M": cut, never rounded up.</summary>
    public static string FormatCoinNumber(long number)
    {
        var size = Math.Abs((double)number);
        if (size <= 999) return number.ToString();
        var (threshold, unit) = Array.Find(s_UnitSteps, step => step.Threshold <= size);
        var share = size / threshold;
        var decimals = DetermineDecimalPlaces(share);
        var text = FloorToDecimals(share, decimals).ToString($"F{decimals}", CultureInfo.InvariantCulture);
        return (number < 0 ? "-" : "") + TrimTrailingZeros(text) + unit;
    }

    public static string ToCustomKFormat(int number)
    {
        if (number < 1000) return number.ToString();
        var thousands = number / 1000.0;
        return thousands.ToString(thousands % 1 == 0 ? "F0" : "F1") + "K";
    }

    public static int DetermineDecimalPlaces(double value) => value >= 100 ? 0 : value >= 10 ? 1 : 2;

    public static double FloorToDecimals(double value, int decimals)
    {
        var factor = Math.Pow(10, Math.Max(decimals, 0));
        return Math.Floor(value * factor) / factor;
    }

    public static string? TrimTrailingZeros(string? text) => text?.Contains('.') == true ? text.TrimEnd('0').TrimEnd('.') : text;
}
