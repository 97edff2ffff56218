using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Anvil;

namespace WrynFramework;

/// <summary>
/// The text of an exported save: one object of plain values. Strings keep every character but quotes, and the backslashes
/// before a quote or at a string's end, which are doubled.
/// </summary>
public static partial class SaveText
{
    public static string Write(IEnumerable<KeyValuePair<string, object>> values) =>
        $"{{{string.Join(',', values.Select(entry => $"\"{entry.Key}\":{Write(entry.Value)}"))}}}";

    /// <summary>The values by name, of the types string, bool, long and double, or null. Null when the text is no object.</summary>
    public static Dictionary<string, object?>? Read(string text)
    {
        text = text.Trim();
        if (text.Length < 2 || text[0] != '{' || text[^1] != '}')
        {
            Journal.Error("JSON格式无效");
            return null;
        }
        var values = new Dictionary<string, object?>();
        foreach (var pair in Split(text[1..^1]))
            if (pair.Split(':', 2) is [var name, var value]) values[name.Trim().Trim('"')] = ReadValue(value.Trim());
        return values;
    }

    static string Write(object value) => value switch
    {
        string text => $"\"{BeforeQuote().Replace(text, run => run.Groups["run"].Value + run.Value.Replace("\"", "\\\""))}\"",
        bool flag => flag ? "true" : "false",
        int or long or float or double => ((IFormattable)value).ToString(null, CultureInfo.InvariantCulture),
        _ => Write(JsonHelper.ToJson(value)),
    };

    static object? ReadValue(string value)
    {
        if (value == "null") return null;
        if (bool.TryParse(value, out var flag)) return flag;
        if (value.Length > 1 && value[0] == '"' && value[^1] == '"')
            return BeforeQuote().Replace(value[1..^1], run => new string('\\', run.Groups["run"].Length / 2) + (run.Value.EndsWith('"') ? "\"" : ""));
        if (long.TryParse(value, CultureInfo.InvariantCulture, out var whole)) return whole;
        if (double.TryParse(value, CultureInfo.InvariantCulture, out var number)) return number;
        return value;
    }

    /// <summary>Cuts at the commas outside of strings, lists and objects.</summary>
    static IEnumerable<string> Split(string text)
    {
        var part = new StringBuilder();
        var (inString, escaped, depth) = (false, false, 0);
        foreach (var letter in text)
        {
            if (escaped) escaped = false;
            else if (letter == '\\') escaped = true;
            else if (letter == '"') inString = !inString;
            else if (!inString)
            {
                if (letter is '[' or '{') depth++;
                else if (letter is ']' or '}') depth--;
                else if (letter == ',' && depth == 0)
                {
                    yield return part.ToString();
                    part.Clear();
                    continue;
                }
            }
            part.Append(letter);
        }
        if (part.Length > 0) yield return part.ToString();
    }

    [GeneratedRegex("""(?<run>\\*)("|\z)""")]
    private static partial Regex BeforeQuote();
}
