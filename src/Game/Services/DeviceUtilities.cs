namespace GameScripts.Core.Utilities;

/// <summary>What the device is like.</summary>
public static class DeviceUtilities
{
    /// <summary>0: this is no such device.</summary>
    public static int GetAndroidVersion() => 0;

    /// <summary>Both in bytes.</summary>
    public static void GetMemoryInfo(out long totalMem, out long availMem)
    {
        var memory = GC.GetGCMemoryInfo();
        (totalMem, availMem) = (memory.TotalAvailableMemoryBytes, memory.TotalAvailableMemoryBytes - memory.MemoryLoadBytes);
    }
}
