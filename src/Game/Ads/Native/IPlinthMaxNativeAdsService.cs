namespace PlinthMaxAds;

/// <summary>
/// The plug-in that shows native advertisements: such as look like a part of the game. It owns their views, and knows them by the
/// ids of their units. Its events may come on any thread.
/// </summary>
public interface IPlinthMaxNativeAdsService
{
    event Action<string>? OnAdLoadedEvent;
    event Action<string, int, string>? OnAdLoadFailedEvent;
    event Action<string>? OnAdDisplayedEvent;
    event Action<string, int, string>? OnAdDisplayFailedEvent;
    event Action<string>? OnAdClickedEvent;
    event Action<string>? OnAdHiddenEvent;
    /// <summary>With the network, how exact the value is, the value in millionths, and its currency.</summary>
    event Action<string, string, int, long, string>? OnAdRevenuePaidEvent;

    void Initialize();
    bool IsInitialized();
    void CreateNativeAd(string adUnitId);
    void LoadNativeAd(string adUnitId);
    bool IsNativeAdReady(string adUnitId);
    void ShowNativeAd(string adUnitId);
    void DestroyNativeAd(string adUnitId);
    void DestroyAll();
    void ShowMediationDebugger();
}
