namespace SdkAdapter.AdDebugViewer;

/// <summary>The ad layer at one moment, in plain values. Developers copy it as JSON: names and order are what they see.</summary>
public sealed class AdDebugSnapshot
{
    public DateTime capturedAtUtc;
    public bool adsMgrReady;
    public bool newAdEnabled;
    /// <summary>Why the rest is incomplete; null when it isn't.</summary>
    public string? errorMessage;
    public List<AdDebugPlatform> platforms = [];
    public double? injectedDRevInter;
    public double? injectedDRevReward;
    public AdDebugFeatureFlags features = new();
    public AdDebugZerkPoolInfo? zerkPool;
}
