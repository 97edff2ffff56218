namespace WrynFramework;

/// <summary>The device's ids, and a small store beside the preferences.</summary>
public sealed class VorAndroidNativeHelper : TSingleton<VorAndroidNativeHelper>
{
    public string GetDeviceId() => NativeHelper.GetDeviceId();

    /// <summary>The id for advertisers; desktops have none.</summary>
    public string? GetAdId() => null;

    public void SaveProperty(string key, string value) => StoredPreferences.SetString(KeyOf(key), value);
    public void SaveProperty(string key, int value) => SaveProperty(key, $"{value}");
    public string? GetProperty(string key) => StoredPreferences.HasKey(KeyOf(key)) ? StoredPreferences.GetString(KeyOf(key)) : null;
    public void ClearProperty(string key) => StoredPreferences.DeleteKey(KeyOf(key));

    static string KeyOf(string key) => $"native_{key}";
}
