/*
 * Receives the plug-in's events for native advertisements, each with the id of its unit first.
 */
namespace PlinthMaxAds;

/// <summary>What the plug-in calls.</summary>
public interface IPlinthMaxNativeAdCallback
{
    void OnAdLoaded(string adUnitId);
    void OnAdLoadFailed(string adUnitId, int code, string message);
    void OnAdDisplayed(string adUnitId);
    void OnAdDisplayFailed(string adUnitId, int code, string message);
    void OnAdClicked(string adUnitId);
    void OnAdHidden(string adUnitId);
    /// <summary>
    /// The value is in millionths: 1500000 means 1.5 of the currency.
    /// </summary>
    void OnAdRevenuePaid(string adUnitId, string networkName, int precision, long valueMicros, string currencyCode);
}
