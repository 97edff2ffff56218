/*
 * Reads and writes preferences as text in MMKV, with numbers, flags and JSON records built on
 * GetString and SetString. An encrypted read looks in the cache, then in the store, and keeps what
 * it decrypted; an encrypted write fills the cache before the store. Plain reads and writes go
 * past the cache, so a key has to be used with the same crypto choice throughout. Whatever removes
 * a value must drop its cache entry too.
 */
using System.Globalization;
using Vesko.MMKV;
using WrynFramework;

namespace GameScripts.Core.Utilities;

/// <summary>Single preferences, each kept as a text under its bare key, encrypted when asked. Written at once.</summary>
public static class CPlayerPrefs
{
    // Spares decrypting a value twice; also what a null or empty text reads as until the next start.
    static readonly Dictionary<string, string?> _cache = [];

    /// <summary>
    /// Without this, values cached from a closed player folder would be returned after another is
    /// opened.
    /// </summary>
    static CPlayerPrefs() => PlayerFolder.Closed += _cache.Clear;

    public static bool HasKey(string key) => MMKV.HasKey(key);

    public static void DeleteKey(string key)
    {
        _cache.Remove(key);
        MMKV.RemoveKey(key);
    }

    /// <summary>Empties the whole store, the save records included.</summary>
    public static void DeleteAll()
    {
        _cache.Clear();
        MMKV.CleanAll();
    }

    public static string? GetString(string key, string? defaultValue, bool crypto = Constants.EncryptionPrefs)
    {
        // A cached null counts as known, yet gives the caller's default and not null.
        if (crypto && _cache.TryGetValue(key, out var known)) return known ?? defaultValue;
        var stored = MMKV.GetString(key, "");
        if (string.IsNullOrEmpty(stored)) return defaultValue;
        // DecryptString hands back the stored text when it can't decrypt it, so a value once saved
        // plain can still be read, and is cached as it stands.
        return crypto ? _cache[key] = CryptoUtility.DecryptString(stored, Constants.CryptoKey) : stored;
    }

    public static void SetString(string key, string? value, bool crypto = Constants.EncryptionPrefs)
    {
        if (crypto)
        {
            // The cache gets the plain text, so this must come before value is replaced by its
            // encrypted form.
            _cache[key] = value;
            value = CryptoUtility.EncryptString(value, Constants.CryptoKey);
        }
        MMKV.SaveString(key, value);
    }

    /// <summary>A record kept as JSON; null when there is none or its text is damaged.</summary>
    public static T? GetRecord<T>(string key) where T : class
    {
        if (GetString(key, "") is not { Length: > 0 } text) return null;
        if (JsonHelper.ToObject<T>(text) is { } record) return record;
        // Moves the damaged text out of the way, so the caller can start a new record without
        // overwriting it.
        SetAside(key);
        return null;
    }

    /// <summary>Keeps a record as JSON; null removes it.</summary>
    public static void SetRecord(string key, object? record)
    {
        if (record is null) DeleteKey(key);
        else SetString(key, JsonHelper.ToJson(record));
    }

    public static int GetInt(string key, int defaultValue, bool crypto = Constants.EncryptionPrefs) => Get(key, defaultValue, NumberStyles.Integer, crypto);
    public static long GetLong(string key, long defaultValue, bool crypto = Constants.EncryptionPrefs) => Get(key, defaultValue, NumberStyles.Integer, crypto);
    public static float GetFloat(string key, float defaultValue, bool crypto = Constants.EncryptionPrefs) => Get(key, defaultValue, NumberStyles.Float, crypto);
    public static double GetDouble(string key, double defaultValue, bool crypto = Constants.EncryptionPrefs) => Get(key, defaultValue, NumberStyles.Float, crypto);
    /// <summary>
    /// Just a stored 1 reads as true; 0 or 2 is false, and text that isn't a whole number gives the
    /// default.
    /// </summary>
    public static bool GetBool(string key, bool defaultValue, bool crypto = Constants.EncryptionPrefs) => GetInt(key, defaultValue ? 1 : 0, crypto) == 1;

    public static void SetInt(string key, int value, bool crypto = Constants.EncryptionPrefs) => Set(key, value, crypto);
    public static void SetLong(string key, long value, bool crypto = Constants.EncryptionPrefs) => Set(key, value, crypto);
    public static void SetFloat(string key, float value, bool crypto = Constants.EncryptionPrefs) => Set(key, value, crypto);
    public static void SetDouble(string key, double value, bool crypto = Constants.EncryptionPrefs) => Set(key, value, crypto);
    public static void SetBool(string key, bool value, bool crypto = Constants.EncryptionPrefs) => Set(key, value ? 1 : 0, crypto);

    static T Get<T>(string key, T defaultValue, NumberStyles style, bool crypto) where T : System.Numerics.INumber<T>
    {
        // Asks the store first, so a key that is gone from it gives the default even if the cache
        // still knows it.
        if (!MMKV.HasKey(key) || GetString(key, null, crypto) is not { Length: > 0 } text) return defaultValue;
        // The style decides what passes: "2.5" is read by GetFloat, but GetInt falls back to its
        // default.
        return T.TryParse(text, style, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;
    }

    /// <summary>Keeps a damaged value where the next one doesn't take its place.</summary>
    public static void SetAside(string key)
    {
        // Otherwise the next encrypted read would find the damaged text in the cache again.
        _cache.Remove(key);
        MMKV.SetAside(key);
    }

    /// <summary>
    /// The invariant culture writes 2.5 with a point on a phone set to decimal commas as well,
    /// which is what Get expects.
    /// </summary>
    static void Set<T>(string key, T value, bool crypto) where T : IFormattable =>
        SetString(key, value.ToString(null, CultureInfo.InvariantCulture), crypto);
}
