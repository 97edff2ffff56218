using System.Text;
using System.Text.RegularExpressions;

namespace WrynFramework;

/// <summary>Fills placeholders written as "&lt;name&gt;" with what was registered for them. The key includes the brackets.</summary>
public partial class RegexHelper
{
    public delegate string KeyProcess();

    readonly Dictionary<string, KeyProcess> m_KeyProcess = [];

    public void RegisterKeyProcess(string key, KeyProcess process)
    {
        if (!m_KeyProcess.TryAdd(key, process)) Log.w($"Already Register Key Process:{key}");
    }

    public void UnRegisterKeyProcess(string key) => m_KeyProcess.Remove(key);

    public void RemoveAllKeyProcess() => m_KeyProcess.Clear();

    public string Key2Value(string key) => m_KeyProcess.TryGetValue(key, out var process) ? process() : key;

    public string? ProcessString(string? rawValue)
    {
        if (rawValue is null) return null;
        // Each value goes into the text so far, so that it may itself hold a placeholder that comes later.
        var text = new StringBuilder(rawValue);
        foreach (Match match in Placeholder().Matches(rawValue)) text.Replace(match.Value, Key2Value(match.Value));
        return text.ToString();
    }

    /// <summary>All digits of the text as one number.</summary>
    public static int ExtractNumbers(string input) => int.Parse(string.Concat(Digits().Matches(input).Select(match => match.Value)));

    [GeneratedRegex("<([^<]*)>")]
    private static partial Regex Placeholder();

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits();
}
