/*
 * Turns configuration-like text into numbers, lists, vectors, colours and pairs, and a list of
 * numbers back into text. The single-value parsers fall back to 0 or false, and the list, vector
 * and decimal colour readers build on them, so a bad piece doesn't stop the rest. Pieces does the
 * splitting for vectors, decimal colours and pairs, and gives an empty array for null or empty
 * text.
 */
using System.Globalization;
using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>Small conversions and utilities. What doesn't parse counts as 0.</summary>
public static partial class Helper
{
    /// <summary>
    /// TryParse returns false for null, for "1.5" and for numbers beyond the range of int, so these
    /// give 0.
    /// </summary>
    public static int String2Int(string? value) => int.TryParse(value, out var number) ? number : 0;
    public static long String2Int64(string? value) => long.TryParse(value, out var number) ? number : 0;
    /// <summary>
    /// The current culture decides which decimal separator is understood.
    /// </summary>
    public static float String2Float(string? value) => float.TryParse(value, out var number) ? number : 0;
    public static double String2Double(string? value) => double.TryParse(value, out var number) ? number : 0;

    /// <summary>A positive whole number or "true".</summary>
    public static bool String2Bool(string? value) => String2Int(value) > 0 || bool.TryParse(value, out var truth) && truth;

    /// <summary>The pieces between the splitter's first character, empty ones included.</summary>
    public static List<string> String2ListString(string? value, string? splitter) =>
        string.IsNullOrEmpty(value) || splitter is null ? [] : [.. value.Split(splitter[0])];

    /// <summary>
    /// Bad or empty pieces keep their place as 0, so positions still match: "1,,x,3" gives 1, 0, 0,
    /// 3.
    /// </summary>
    public static List<int> String2ListInt(string? value, string? splitter) => String2ListString(value, splitter).ConvertAll(String2Int);
    public static List<float> String2ListFloat(string? value, string? splitter) => String2ListString(value, splitter).ConvertAll(String2Float);
    public static List<bool> String2ListBool(string? value, string? splitter) => String2ListString(value, splitter).ConvertAll(String2Bool);
    public static object[] String2ObjectArray(string? value, string? splitter) => [.. String2ListString(value, splitter)];
    /// <summary>
    /// Differs from String2ListInt on empty text: Split gives one empty piece, so the result is a
    /// single 0. Null data throws.
    /// </summary>
    public static int[] String2IntArray(string data, string split) => Array.ConvertAll(data.Split(split[0]), String2Int);

    public static Vector2 String2Vector2(string? pos, char split = ',')
    {
        // A missing piece is read as null and so becomes 0: "3" gives (3, 0).
        var pieces = Pieces(pos, split);
        return new(String2Float(pieces.ElementAtOrDefault(0)), String2Float(pieces.ElementAtOrDefault(1)));
    }

    public static Vector3 String2Vector3(string? pos, char split = ',') =>
        new(String2Vector2(pos, split), String2Float(Pieces(pos, split).ElementAtOrDefault(2)));

    /// <summary>Up to four numbers from 0 to 255; white when there is no text.</summary>
    public static Color String2Color(string? value, char split)
    {
        var pieces = Pieces(value, split);
        // Missing colour parts are 0, but a missing fourth is 1: "255,0" gives opaque red.
        return pieces.Length == 0 ? Color.White : new(Part(0), Part(1), Part(2), pieces.Length > 3 ? Part(3) : 1);

        // Nothing is clamped: 510 gives 2.
        float Part(int i) => String2Int(pieces.ElementAtOrDefault(i)) / 255f;
    }

    /// <summary>Up to four pairs of hexadecimal digits; white when there is no text or it is broken.</summary>
    public static Color String2ColorHex(string? value)
    {
        if (string.IsNullOrEmpty(value)) return Color.White;
        // Parts the text leaves out keep these values, so "ff" is opaque red.
        float[] parts = [0, 0, 0, 1];
        // Digits after the eighth are ignored, and a last digit without a partner is parsed alone:
        // "f" counts as 15.
        foreach (var (i, digits) in value.Chunk(2).Take(4).Index())
        {
            if (!byte.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var part))
            {
                // One bad pair gives up the whole colour; a leading "#" ends here too.
                Journal.Error($"'{value}' is no hexadecimal colour");
                return Color.White;
            }
            parts[i] = part / 255f;
        }
        return new(parts[0], parts[1], parts[2], parts[3]);
    }

    public static string ListInt2String(List<int>? list, char split) => string.Join(split, list ?? []);

    public static string StringClone(string? value) => value ?? "";

    /// <summary>The pairs of "a=1&amp;b=2". A name that comes twice is refused with an exception.</summary>
    public static Dictionary<string, string> GetUrlParmDict(string? parmStr)
    {
        Dictionary<string, string> pairs = [];
        // A piece without exactly one "=" is skipped: "a=1&b&c=1=2" gives only a.
        foreach (var piece in Pieces(parmStr, '&'))
            if (piece.Split('=') is [var name, var value]) pairs.Add(name, value);
        return pairs;
    }

    /// <summary>
    /// Split would give one empty piece for empty text; returning none lets String2Color recognise
    /// it by the length.
    /// </summary>
    static string[] Pieces(string? value, char split) => string.IsNullOrEmpty(value) ? [] : value.Split(split);
}
