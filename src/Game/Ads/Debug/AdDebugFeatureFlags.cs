namespace SdkAdapter.AdDebugViewer;

/// <summary>What the ad layer could do in other versions of the game.</summary>
public sealed class AdDebugFeatureFlags
{
    public bool hasNewAdSwitch;
    public bool hasDRevInjector;
    public bool hasSingleLoader;
}
