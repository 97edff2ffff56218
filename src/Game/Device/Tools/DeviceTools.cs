namespace Vesko.Tools.Utilities;

public static class DeviceTools
{
    /// <summary>The device's id at the maker's own services. The first one holds for as long as the game is installed.</summary>
    public static string GetDevice()
    {
        if (Cache.GetCacheDeviceID() is { Length: > 0 } known) return known;
        var id = AndroidNativeHelpter.getDeviceID() is { Length: > 0 } given ? given : Cache.GetRandomDeviceID();
        Cache.SaveCacheDeviceID(id);
        return id;
    }
}
