/*
 * Keeps editor settings in a dictionary, so managers given the same instance share them without a
 * disk, and Save has nothing to do.
 */
using GameEditorScripts;

namespace Tilewren.RulesTests;

/// <summary>Settings that last as long as a test.</summary>
sealed class Preferences : IEditorPreferences
{
    readonly Dictionary<string, object> _values = [];

    public string GetString(string key, string defaultValue) => Get(key, defaultValue);
    public int GetInt(string key, int defaultValue) => Get(key, defaultValue);
    public float GetFloat(string key, float defaultValue) => Get(key, defaultValue);
    public void SetString(string key, string value) => _values[key] = value;
    public void SetInt(string key, int value) => _values[key] = value;
    public void SetFloat(string key, float value) => _values[key] = value;
    public void Save()
    {
    }

    /// <summary>
    /// An unset key gives the default. Reading an int as a float throws, since a boxed value
    /// unboxes only to its own type.
    /// </summary>
    T Get<T>(string key, T defaultValue) => _values.TryGetValue(key, out var value) ? (T)value : defaultValue;
}
