using Anvil;

namespace WrynFramework;

public static class ColorHelper
{
    /// <summary>Reads "#RGB", "#RGBA", "#RRGGBB", "#RRGGBBAA" or a name as HTML has it; clear when it is none of these.</summary>
    public static Color GetColor(string? text)
    {
        if (text is ['#', .. var digits])
        {
            if (!digits.All(char.IsAsciiHexDigit)) return Color.Clear;
            if (digits.Length is 3 or 4) digits = string.Concat(digits.Select(digit => $"{digit}{digit}"));
            return digits.Length is 6 or 8 ? Color.Parse(digits) : Color.Clear;
        }
        var named = System.Drawing.Color.FromName(text ?? "");
        return named.IsKnownColor ? new(named.R / 255f, named.G / 255f, named.B / 255f, named.A / 255f) : Color.Clear;
    }
}
