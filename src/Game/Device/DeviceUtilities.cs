using Anvil;
using WrynFramework;

namespace GameScripts.Core.Utilities;

/// <summary>What the device is like.</summary>
public static class DeviceUtilities
{
    /// <summary>0: this is no such device.</summary>
    public static int GetAndroidVersion() => 0;

    /// <summary>How much larger than usual the player has text drawn.</summary>
    public static float GetSystemFontScale() => Stage.Current.Host.TextScale;

    /// <summary>The most frames that a screen shows in a second.</summary>
    public static int GetDeviceMaxFrameRate() => Stage.Current.Host.MaxFrameRate;

    public static NetworkReachability GetNetworkReachability() =>
        CustomExtensions.GetInternetState() ? NetworkReachability.ReachableViaLocalAreaNetwork : NetworkReachability.NotReachable;

    /// <summary>Both in bytes.</summary>
    public static void GetMemoryInfo(out long totalMem, out long availMem)
    {
        var memory = GC.GetGCMemoryInfo();
        (totalMem, availMem) = (memory.TotalAvailableMemoryBytes, memory.TotalAvailableMemoryBytes - memory.MemoryLoadBytes);
    }
}
