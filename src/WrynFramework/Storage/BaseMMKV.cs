namespace Vesko.MMKV;

/// <summary>
/// A key-value store. A Put answers whether the value is kept, or will be with the frame; a Get answers the default for an absent key.
/// </summary>
public abstract class BaseMMKV
{
    /// <summary>Why nothing is kept at present; null when all is well.</summary>
    public abstract string? Failure { get; protected set; }

    public abstract void Init();
    public abstract void Close();

    /// <summary>Writes what has changed since the last time, all or nothing. What fails is tried again the next time.</summary>
    public abstract bool Keep();

    /// <summary>Makes room where writes pile up, away from the caller's thread. A write in these milliseconds waits.</summary>
    public abstract Task TakeOverLog();

    public abstract bool HasKey(string key);
    public abstract void RemoveKey(string key);
    public abstract void CleanAll();

    public abstract bool PutString(string key, string? value);
    public abstract bool PutBool(string key, bool value);
    public abstract bool PutInt(string key, int value);
    public abstract bool PutLong(string key, long value);
    public abstract bool PutFloat(string key, float value);
    public abstract bool PutDouble(string key, double value);

    public abstract string? GetString(string key, string? defaultValue);
    public abstract bool GetBool(string key, bool defaultValue);
    public abstract int GetInt(string key, int defaultValue);
    public abstract long GetLong(string key, long defaultValue);
    public abstract float GetFloat(string key, float defaultValue);
    public abstract double GetDouble(string key, double defaultValue);
}
