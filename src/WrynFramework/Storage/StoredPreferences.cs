using System.Text.Json;
using Anvil;

namespace WrynFramework;

/// <summary>Plain settings in a small file of their own, readable before the game's store is open. Each change is written at once.</summary>
public static class StoredPreferences
{
    // Values are strings and doubles; a double holds every int and float exactly.
    static Dictionary<string, object>? _values;
    static byte[]? _file;

    static string FilePath => Path.Combine(PlayerFolder.Path, "preferences.json");

    static Dictionary<string, object> Values => _values ??= Load();

    public static bool HasKey(string key) => Values.ContainsKey(key);

    public static int GetInt(string key, int defaultValue = 0) => Values.GetValueOrDefault(key) is double number ? (int)number : defaultValue;
    public static float GetFloat(string key, float defaultValue = 0) => Values.GetValueOrDefault(key) is double number ? (float)number : defaultValue;
    public static string GetString(string key, string defaultValue = "") => Values.GetValueOrDefault(key) as string ?? defaultValue;

    public static void SetInt(string key, int value) => Set(key, (double)value);
    public static void SetFloat(string key, float value) => Set(key, (double)value);
    public static void SetString(string key, string value) => Set(key, value);

    public static void DeleteKey(string key)
    {
        if (Values.Remove(key)) Save();
    }

    public static void DeleteAll()
    {
        Values.Clear();
        Save();
    }

    /// <summary>Reads the file. One that can't be read is set aside, and throws when it can't even be moved: no change would be kept.</summary>
    internal static void Open()
    {
        try
        {
            _file = File.ReadAllBytes(FilePath);
        }
        catch (FileNotFoundException)
        {
            _file = null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            SetAside(e);
        }
    }

    internal static void Close() => (_values, _file) = (null, null);

    static void Set(string key, object value)
    {
        if (Values.TryGetValue(key, out var old) && old.Equals(value)) return;
        Values[key] = value;
        Save();
    }

    static void Save() => IOHelper.WriteFile(FilePath, JsonSerializer.Serialize(Values));

    static Dictionary<string, object> Load()
    {
        if (_file is null) return [];
        try
        {
            var stored = JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(_file) ?? throw new JsonException("no values");
            return stored.ToDictionary(entry => entry.Key,
                entry => entry.Value.ValueKind == JsonValueKind.Number ? entry.Value.GetDouble() : (object)entry.Value.GetString()!);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            SetAside(e);
            return [];
        }
    }

    static void SetAside(Exception damage)
    {
        _file = null;
        Journal.Error($"The preferences can't be read and start afresh; the old file is kept as {PlayerFolder.SetAside(FilePath)}: {damage.Message}");
    }
}
