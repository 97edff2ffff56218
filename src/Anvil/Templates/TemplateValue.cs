/*
 * Turns attribute text into a value of the member's type. Parse chooses by type and calls itself
 * for each item of a list, while vectors go through Numbers, which checks the count. A type that
 * no branch knows is left to the caller's function, which looks up nodes, components or assets by
 * name.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Anvil;

/// <summary>Turns what is written in a template into the value of a member.</summary>
static class TemplateValue
{
    /// <param name="named">Finds assets, nodes and components by what is written.</param>
    public static object Parse(Type type, string text, Func<Type, string, object>? named = null)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string)) return text;
        if (ComponentType.Part(type) is { } part)
        {
            // Empty entries are dropped: "a; ;b" gives two items, and empty text an empty list.
            var items = text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            var list = type.IsArray ? Array.CreateInstance(part, items.Length) : (IList)Activator.CreateInstance(type)!;
            for (var i = 0; i < items.Length; i++)
                if (type.IsArray) list[i] = Parse(part, items[i], named);
                else list.Add(Parse(part, items[i], named));
            return list;
        }
        // TryParse takes numbers too, so "7" could become a value without a name; text that begins
        // with a digit is turned down. Empty text already fails in TryParse, before text[0] is
        // read.
        if (type.IsEnum) return Enum.TryParse(type, text, ignoreCase: true, out var value) && !char.IsDigit(text[0]) ? value!
            : throw new FormatException($"'{text}' is none of {string.Join(", ", Enum.GetNames(type))}");
        if (type == typeof(Color)) return Color.Parse(text);
        if (type == typeof(Vector2)) return Vector(text);
        if (type == typeof(Vector3)) return Numbers(text, 3) is var n ? new Vector3(n[0], n[1], n[2]) : default;
        if (type == typeof(Vector4)) return Numbers(text, 4) is var n ? new Vector4(n[0], n[1], n[2], n[3]) : default;
        if (type.IsPrimitive)
            try
            {
                // The invariant culture reads "0.5" alike on every machine.
                return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
            }
            catch (Exception exception) when (exception is FormatException or OverflowException)
            {
                throw new FormatException($"'{text}' is no {type.Name}");
            }
        // Only here is the function needed; without it, ask only for types handled above.
        return named!(type, text);
    }

    public static Vector2 Vector(string text) => Numbers(text, 2) is var n ? new(n[0], n[1]) : default;

    public static float Number(string text) => Numbers(text, 1)[0];

    /// <summary>
    /// Spaces around a number are allowed, as in "1, 2", but "NaN" and infinities are refused.
    /// </summary>
    public static float[] Numbers(string text, int count)
    {
        var parts = text.Split(',');
        var numbers = new float[count];
        if (parts.Length != count) throw new FormatException($"'{text}' should have {count} number(s), with commas between");
        for (var i = 0; i < count; i++)
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]) || !float.IsFinite(numbers[i]))
                throw new FormatException($"'{parts[i]}' is no number");
        return numbers;
    }
}
