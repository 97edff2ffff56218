/*
 * Offers the static PlinthMaxNativeAdsBridge as an object behind IPlinthMaxNativeAdsService. It
 * has no state of its own: listeners and the plug-in's proxy are kept in the bridge, so several
 * instances would share them.
 */
namespace PlinthMaxAds;

/// <summary>The plug-in of the device that the game runs on.</summary>
public sealed class PlinthMaxNativeAdsRuntimeService : IPlinthMaxNativeAdsService
{
    /// <summary>
    /// The listener goes to the bridge itself, so it stays subscribed even when this object is
    /// gone, until it is removed.
    /// </summary>
    public event Action<string>? OnAdLoadedEvent { add => PlinthMaxNativeAdsBridge.OnAdLoadedEvent += value; remove => PlinthMaxNativeAdsBridge.OnAdLoadedEvent -= value; }
    public event Action<string, int, string>? OnAdLoadFailedEvent { add => PlinthMaxNativeAdsBridge.OnAdLoadFailedEvent += value; remove => PlinthMaxNativeAdsBridge.OnAdLoadFailedEvent -= value; }
    public event Action<string>? OnAdDisplayedEvent { add => PlinthMaxNativeAdsBridge.OnAdDisplayedEvent += value; remove => PlinthMaxNativeAdsBridge.OnAdDisplayedEvent -= value; }
    public event Action<string, int, string>? OnAdDisplayFailedEvent { add => PlinthMaxNativeAdsBridge.OnAdDisplayFailedEvent += value; remove => PlinthMaxNativeAdsBridge.OnAdDisplayFailedEvent -= value; }
    public event Action<string>? OnAdClickedEvent { add => PlinthMaxNativeAdsBridge.OnAdClickedEvent += value; remove => PlinthMaxNativeAdsBridge.OnAdClickedEvent -= value; }
    public event Action<string>? OnAdHiddenEvent { add => PlinthMaxNativeAdsBridge.OnAdHiddenEvent += value; remove => PlinthMaxNativeAdsBridge.OnAdHiddenEvent -= value; }
    /// <summary>
    /// Unit id comes before network, both strings, so the compiler would not notice if they were
    /// swapped.
    /// </summary>
    public event Action<string, string, int, long, string>? OnAdRevenuePaidEvent { add => PlinthMaxNativeAdsBridge.OnAdRevenuePaidEvent += value; remove => PlinthMaxNativeAdsBridge.OnAdRevenuePaidEvent -= value; }

    /// <summary>
    /// Hands the plug-in the proxy through which its events come.
    /// </summary>
    public void Initialize() => PlinthMaxNativeAdsBridge.Initialize();
    /// <summary>
    /// False where there is no Java, so MaxNativeAd creates and loads nothing there.
    /// </summary>
    public bool IsInitialized() => PlinthMaxNativeAdsBridge.IsInitialized();
    public void CreateNativeAd(string adUnitId) => PlinthMaxNativeAdsBridge.CreateNativeAd(adUnitId);
    public void LoadNativeAd(string adUnitId) => PlinthMaxNativeAdsBridge.LoadNativeAd(adUnitId);
    public bool IsNativeAdReady(string adUnitId) => PlinthMaxNativeAdsBridge.IsNativeAdReady(adUnitId);
    public void ShowNativeAd(string adUnitId) => PlinthMaxNativeAdsBridge.ShowNativeAd(adUnitId);
    public void DestroyNativeAd(string adUnitId) => PlinthMaxNativeAdsBridge.DestroyNativeAd(adUnitId);
    /// <summary>
    /// Reaches only the plug-in: the Initialized flags of the units stay as they are.
    /// </summary>
    public void DestroyAll() => PlinthMaxNativeAdsBridge.DestroyAll();
    public void ShowMediationDebugger() => PlinthMaxNativeAdsBridge.ShowMediationDebugger();
}
