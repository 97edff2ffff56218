/*
 * Gives units such as MaxNativeAd static access to the native advertisement service in
 * OutsideServices. It keeps no state and passes each event and method straight on. The events are
 * not tied to one unit, so a listener has to compare the id it gets.
 */
namespace PlinthMaxAds;

/// <summary>Native advertisements, for the units that show them.</summary>
public static class PlinthMaxNativeAds
{
    /// <summary>
    /// Looked up at each use. A listener is therefore added to the service in place at that moment,
    /// and has to be removed while the same one is there.
    /// </summary>
    static IPlinthMaxNativeAdsService Service => OutsideServices.S.NativeAds;

    /// <summary>
    /// Listeners are kept by the service, not here, so this class cannot raise the events itself.
    /// </summary>
    public static event Action<string>? OnAdLoadedEvent { add => Service.OnAdLoadedEvent += value; remove => Service.OnAdLoadedEvent -= value; }
    public static event Action<string, int, string>? OnAdLoadFailedEvent { add => Service.OnAdLoadFailedEvent += value; remove => Service.OnAdLoadFailedEvent -= value; }
    public static event Action<string>? OnAdDisplayedEvent { add => Service.OnAdDisplayedEvent += value; remove => Service.OnAdDisplayedEvent -= value; }
    public static event Action<string, int, string>? OnAdDisplayFailedEvent { add => Service.OnAdDisplayFailedEvent += value; remove => Service.OnAdDisplayFailedEvent -= value; }
    public static event Action<string>? OnAdClickedEvent { add => Service.OnAdClickedEvent += value; remove => Service.OnAdClickedEvent -= value; }
    public static event Action<string>? OnAdHiddenEvent { add => Service.OnAdHiddenEvent += value; remove => Service.OnAdHiddenEvent -= value; }
    public static event Action<string, string, int, long, string>? OnAdRevenuePaidEvent { add => Service.OnAdRevenuePaidEvent += value; remove => Service.OnAdRevenuePaidEvent -= value; }

    public static void Initialize() => Service.Initialize();
    /// <summary>
    /// MaxNativeAd asks this before it creates or loads, and does neither while it is false.
    /// </summary>
    public static bool IsInitialized() => Service.IsInitialized();
    public static void CreateNativeAd(string adUnitId) => Service.CreateNativeAd(adUnitId);
    public static void LoadNativeAd(string adUnitId) => Service.LoadNativeAd(adUnitId);
    public static bool IsNativeAdReady(string adUnitId) => Service.IsNativeAdReady(adUnitId);
    public static void ShowNativeAd(string adUnitId) => Service.ShowNativeAd(adUnitId);
    public static void DestroyNativeAd(string adUnitId) => Service.DestroyNativeAd(adUnitId);
    public static void DestroyAll() => Service.DestroyAll();
    public static void ShowMediationDebugger() => Service.ShowMediationDebugger();
}
