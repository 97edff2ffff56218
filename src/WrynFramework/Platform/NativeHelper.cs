namespace WrynFramework;

/// <summary>What tells this installation from all others.</summary>
public static class NativeHelper
{
    const string Key = "device_id";

    /// <summary>Made at the first call, and kept with the player's data.</summary>
    public static string GetDeviceId()
    {
        if (!StoredPreferences.HasKey(Key)) StoredPreferences.SetString(Key, $"{Guid.NewGuid()}");
        return StoredPreferences.GetString(Key);
    }
}
