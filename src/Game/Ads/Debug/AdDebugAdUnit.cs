/*
 * Holds what is known of one ad unit as plain values. The snapshot provider fills it, then stores
 * the result of ComputeStatus in status, and the debug window filters, counts and draws by these
 * fields.
 */
namespace SdkAdapter.AdDebugViewer;

public sealed class AdDebugAdUnit
{
    public string platform = "?";
    public string adType = "?";
    public string scene = "";
    public string adUnit = "";
    public int priority;
    public int layer;
    public bool isZerk;
    public AdDebugSource source = AdDebugSource.Legacy;
    public AdDebugStatus status;
    public bool initialized;
    public bool isLoading;
    public bool isReady;
    public int lastLoadScene;
    public int retryCount;
    public int retryMax;
    public double loadRevenue;
    public string loadedNetwork = "";
    /// <summary>
    /// Null as long as nothing was requested; the row then counts 0 seconds.
    /// </summary>
    public DateTime? requestTimeUtc;
    public int lastErrorCode;
    public string lastErrorMessage = "";
    public string configKey = "";
    public bool inLoader;
    public int loaderRetryIndex;
    public int loaderRetryMax;
    public bool isLoaderCurrent;

    /// <summary>
    /// The first match wins: a unit that loads again after an error is Loading, and a ready one
    /// with an old error code is Ready.
    /// </summary>
    public AdDebugStatus ComputeStatus() =>
        !initialized ? AdDebugStatus.NotInitialized
        : isLoading ? AdDebugStatus.Loading
        : isReady ? AdDebugStatus.Ready
        : lastErrorCode != 0 || lastErrorMessage.Length > 0 ? AdDebugStatus.Failed
        : AdDebugStatus.Initialized;
}
