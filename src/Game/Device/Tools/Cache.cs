/*
 * Stores the device's id under one preference key and makes random ones, which aren't stored until
 * the caller, such as DeviceTools.GetDevice, saves them.
 */
using WrynFramework;

namespace Vesko.Tools.Utilities;

/// <summary>Keeps the device's id.</summary>
public static class Cache
{
    public const string SDK_USER_DEVICE_ID = "sdk_user_base_device_id";

    public static string GetCacheDeviceID() => StoredPreferences.GetString(SDK_USER_DEVICE_ID);
    public static void SaveCacheDeviceID(string deviceID) => StoredPreferences.SetString(SDK_USER_DEVICE_ID, deviceID);
    public static string GetRandomDeviceID() => $"{Guid.NewGuid()}";
}
