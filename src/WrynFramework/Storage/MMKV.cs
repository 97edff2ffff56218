using Anvil;

namespace Vesko.MMKV;

/// <summary>
/// The game's saved state by key. What changes in a frame is kept at its end, in one step: a killed game has all of it or
/// nothing. Without frames every write is kept at once.
/// </summary>
public static class MMKV
{
    /// <summary>A full disk is asked so rarely whether it has room again: each time costs a little.</summary>
    const int FramesBetweenTries = 30;

    static BaseMMKV? _mmkv;

    static MMKV() => Stage.Settled += static () =>
    {
        if (_mmkv?.Failure is null || Stage.Current.Clock.Frame % FramesBetweenTries == 0) _mmkv?.Keep();
    };

    static BaseMMKV Store
    {
        get
        {
            if (_mmkv == null) Init();
            return _mmkv!;
        }
    }

    /// <summary>Opens the store. Calling it again does nothing, except after a failure: then it tries once more.</summary>
    public static void Init() => (_mmkv ??= new SqliteMMKV()).Init();

    /// <summary>Why nothing is kept at present, in the system's words; null when all is well.</summary>
    public static string? Failure => Store.Failure;

    /// <summary>Lets go of the store's file; the next use opens it again.</summary>
    public static void Close()
    {
        _mmkv?.Close();
        _mmkv = null;
    }

    /// <summary>To be called now and then when nothing moves on the screen: the log of writes grows until then.</summary>
    public static Task TakeOverLog() => Store.TakeOverLog();

    public static bool HasKey(string key) => Store.HasKey(key);
    public static void RemoveKey(string key) => Store.RemoveKey(key);
    public static void CleanAll() => Store.CleanAll();

    /// <summary>Keeps a value that can't be understood under another key, where no new value takes its place.</summary>
    public static void SetAside(string key)
    {
        if (GetString(key) is not { Length: > 0 } value) return;
        Journal.Error($"The saved value '{key}' can't be read and is kept as '{key}.damaged'.");
        SaveString(key + ".damaged", value);
        RemoveKey(key);
    }

    public static void SaveString(string key, string? value) => Store.PutString(key, value);
    public static void SaveBool(string key, bool value) => Store.PutBool(key, value);
    public static void SaveInt(string key, int value) => Store.PutInt(key, value);
    public static void SaveLong(string key, long value) => Store.PutLong(key, value);
    public static void SaveFloat(string key, float value) => Store.PutFloat(key, value);
    public static void SaveDouble(string key, double value) => Store.PutDouble(key, value);

    public static string? GetString(string key, string? defaultValue = null) => Store.GetString(key, defaultValue);
    public static bool GetBool(string key, bool defaultValue = false) => Store.GetBool(key, defaultValue);
    public static int GetInt(string key, int defaultValue = 0) => Store.GetInt(key, defaultValue);
    public static long GetLong(string key, long defaultValue = 0) => Store.GetLong(key, defaultValue);
    public static float GetFloat(string key, float defaultValue = 0) => Store.GetFloat(key, defaultValue);
    public static double GetDouble(string key, double defaultValue = 0) => Store.GetDouble(key, defaultValue);
}
