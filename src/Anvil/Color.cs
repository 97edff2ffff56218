/*
 * Keeps a colour as four floats and converts it from hex text and to Skia's bytes. The parts are
 * not bounded when they are set, only in ToSkia.
 */
using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Anvil;

/// <summary>A colour with parts from 0 to 1, not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color Lerp(Color from, Color to, float t)
    {
        // The share is not clamped, so one outside 0 to 1 leads beyond both colours.
        var mixed = Vector4.Lerp(new(from.R, from.G, from.B, from.A), new(to.R, to.G, to.B, to.A), t);
        return new(mixed.X, mixed.Y, mixed.Z, mixed.W);
    }

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA".</summary>
    public static Color Parse(string text)
    {
        var digits = text.AsSpan().TrimStart('#');
        if (digits.Length is not (6 or 8)) throw new FormatException($"'{text}' is no colour: write #RRGGBB or #RRGGBBAA");
        var value = uint.Parse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        // Six digits get a full alpha behind them, so that both forms are taken apart alike:
        // "#FF8000" becomes FF8000FF, which is 1, 0.502, 0 and 1.
        if (digits.Length == 6) value = value << 8 | 0xFF;
        return new((value >> 24) / 255f, (value >> 16 & 0xFF) / 255f, (value >> 8 & 0xFF) / 255f, (value & 0xFF) / 255f);
    }

    public SKColor ToSkia() => new(Byte(R), Byte(G), Byte(B), Byte(A));

    /// <summary>
    /// Clamped before the cast, because a part beyond 1 would not fit a byte.
    /// </summary>
    static byte Byte(float part) => (byte)MathF.Round(Math.Clamp(part, 0, 1) * 255);
}
