/*
 * Passes each call to StoredPreferences with the key unchanged, so keys are shared with whatever
 * else uses those preferences. Strings, ints and floats go in as they are, a bool as 1 or 0, and
 * longs and doubles as text. There is nothing to open, close or take over, so those members do
 * nothing and Keep reports success.
 */
using System.Globalization;
using WrynFramework;

namespace Vesko.MMKV;

/// <summary>A store in the preferences file: for authors' tools that keep a few values, and can do without a database.</summary>
public sealed class EditorMMKV : BaseMMKV
{
    /// <summary>
    /// Reads as null whatever is set: this store reports no failure here.
    /// </summary>
    public override string? Failure { get => null; protected set { } }

    public override void Init() { }
    public override void Close() { }
    public override bool Keep() => true;
    public override Task TakeOverLog() => Task.CompletedTask;

    public override bool HasKey(string key) => StoredPreferences.HasKey(key);
    public override void RemoveKey(string key) => StoredPreferences.DeleteKey(key);
    public override void CleanAll() => StoredPreferences.DeleteAll();

    public override bool PutString(string key, string? value) => Put(() => StoredPreferences.SetString(key, value ?? ""));
    public override bool PutBool(string key, bool value) => PutInt(key, value ? 1 : 0);
    public override bool PutInt(string key, int value) => Put(() => StoredPreferences.SetInt(key, value));
    public override bool PutFloat(string key, float value) => Put(() => StoredPreferences.SetFloat(key, value));
    // As text: the preferences have no numbers of this size.
    public override bool PutLong(string key, long value) => PutString(key, value.ToString(CultureInfo.InvariantCulture));
    public override bool PutDouble(string key, double value) => PutString(key, value.ToString(CultureInfo.InvariantCulture));

    public override string? GetString(string key, string? defaultValue) => HasKey(key) ? StoredPreferences.GetString(key) : defaultValue;
    /// <summary>
    /// The default takes the same way as a stored value: true becomes 1 and compares equal. A
    /// stored number other than 1 reads as false.
    /// </summary>
    public override bool GetBool(string key, bool defaultValue) => GetInt(key, defaultValue ? 1 : 0) == 1;
    public override int GetInt(string key, int defaultValue) => StoredPreferences.GetInt(key, defaultValue);
    public override float GetFloat(string key, float defaultValue) => StoredPreferences.GetFloat(key, defaultValue);
    public override long GetLong(string key, long defaultValue) => Parse(key, defaultValue);
    public override double GetDouble(string key, double defaultValue) => Parse(key, defaultValue);

    /// <summary>
    /// Returns true whenever the setter returns; a failure shows only as its exception.
    /// </summary>
    static bool Put(Action set)
    {
        set();
        return true;
    }

    /// <summary>
    /// A missing key or text that isn't a T gives the default. Writing and reading both use the
    /// invariant culture, so 1.5 is kept as "1.5" and read back the same under a system that writes
    /// a decimal comma.
    /// </summary>
    static T Parse<T>(string key, T defaultValue) where T : IParsable<T> =>
        T.TryParse(StoredPreferences.GetString(key), CultureInfo.InvariantCulture, out var value) ? value : defaultValue;
}
