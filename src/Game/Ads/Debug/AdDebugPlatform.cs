/*
 * One ad service in a snapshot, with the units the provider found for it.
 */
namespace SdkAdapter.AdDebugViewer;

public sealed class AdDebugPlatform
{
    public string platform = "";
    public string appId = "";
    public bool enable;
    public bool adapterInited;
    public bool adapterReady;
    public List<AdDebugAdUnit> units = [];
}
