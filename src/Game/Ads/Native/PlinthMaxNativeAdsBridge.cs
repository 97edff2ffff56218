/*
 * Carries calls to the Java plug-in and its events back. On the way out each method sends its own
 * name and arguments through Call to CallJava, which has to be set from outside before Initialize
 * can reach the plug-in. On the way back the plug-in calls the proxy it got from Initialize, the
 * proxy calls the dispatcher, and that raises the static events.
 */
namespace PlinthMaxAds;

/// <summary>Calls the plug-in, a Java class beside the game. Where there is no Java nothing happens, and nothing is ready.</summary>
public static class PlinthMaxNativeAdsBridge
{
    const string m_PluginClassName = "com.plinth.max.ads.PlinthMaxNativeAds";

    /// <summary>
    /// Made by the first Initialize and used again by later ones. The static field also keeps it
    /// alive while the plug-in may call it.
    /// </summary>
    static PlinthMaxNativeAdCallbackProxy? m_CallbackProxy;

    public static event Action<string>? OnAdLoadedEvent;
    public static event Action<string, int, string>? OnAdLoadFailedEvent;
    public static event Action<string>? OnAdDisplayedEvent;
    public static event Action<string, int, string>? OnAdDisplayFailedEvent;
    public static event Action<string>? OnAdClickedEvent;
    public static event Action<string>? OnAdHiddenEvent;
    public static event Action<string, string, int, long, string>? OnAdRevenuePaidEvent;

    /// <summary>Calls a static method of a Java class. Null on devices without Java; the desktop is one.</summary>
    public static Func<string, string, object[], object?>? CallJava { get; set; }

    /// <summary>
    /// Here and below the method's own name is the Java name too, so renaming one breaks its call.
    /// </summary>
    public static void Initialize() => Call(nameof(Initialize), m_CallbackProxy ??= new(new PlinthMaxNativeAdEventDispatcher()));
    /// <summary>
    /// Null, which comes back where there is no Java, counts as false.
    /// </summary>
    public static bool IsInitialized() => Call(nameof(IsInitialized)) is true;
    public static void CreateNativeAd(string adUnitId) => Call(nameof(CreateNativeAd), adUnitId);
    public static void LoadNativeAd(string adUnitId) => Call(nameof(LoadNativeAd), adUnitId);
    public static bool IsNativeAdReady(string adUnitId) => Call(nameof(IsNativeAdReady), adUnitId) is true;
    public static void ShowNativeAd(string adUnitId) => Call(nameof(ShowNativeAd), adUnitId);
    public static void DestroyNativeAd(string adUnitId) => Call(nameof(DestroyNativeAd), adUnitId);
    public static void DestroyAll() => Call(nameof(DestroyAll));
    public static void ShowMediationDebugger() => Call(nameof(ShowMediationDebugger));

    /// <summary>
    /// Arguments are packed in their order; a method without any sends an empty array.
    /// </summary>
    static object? Call(string method, params object[] args) => CallJava?.Invoke(m_PluginClassName, method, args);

    /// <summary>Raises the events on the thread on which the plug-in calls.</summary>
    sealed class PlinthMaxNativeAdEventDispatcher : IPlinthMaxNativeAdCallback
    {
        /// <summary>
        /// Without listeners the event is dropped, not kept for later. Listeners have to change
        /// threads themselves, as MaxNativeAd does with Post.
        /// </summary>
        public void OnAdLoaded(string adUnitId) => OnAdLoadedEvent?.Invoke(adUnitId);
        public void OnAdLoadFailed(string adUnitId, int code, string message) => OnAdLoadFailedEvent?.Invoke(adUnitId, code, message);
        public void OnAdDisplayed(string adUnitId) => OnAdDisplayedEvent?.Invoke(adUnitId);
        public void OnAdDisplayFailed(string adUnitId, int code, string message) => OnAdDisplayFailedEvent?.Invoke(adUnitId, code, message);
        public void OnAdClicked(string adUnitId) => OnAdClickedEvent?.Invoke(adUnitId);
        public void OnAdHidden(string adUnitId) => OnAdHiddenEvent?.Invoke(adUnitId);
        public void OnAdRevenuePaid(string adUnitId, string networkName, int precision, long valueMicros, string currencyCode) => OnAdRevenuePaidEvent?.Invoke(adUnitId, networkName, precision, valueMicros, currencyCode);
    }
}
