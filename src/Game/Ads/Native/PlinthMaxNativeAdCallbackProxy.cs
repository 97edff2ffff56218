/*
 * Hands each call of the plug-in to the callback it was made with, with the same arguments and on
 * the same thread.
 */
namespace PlinthMaxAds;

/// <summary>What the plug-in gets to call: its Java interface, with the names it knows.</summary>
public sealed class PlinthMaxNativeAdCallbackProxy(IPlinthMaxNativeAdCallback? callback)
{
    /// <summary>
    /// Has to match the full name of the interface on the Java side.
    /// </summary>
    public const string JavaInterface = "com.plinth.max.ads.PlinthMaxNativeAdCallback";

    /// <summary>
    /// These names start with a small letter as the plug-in knows them, so they cannot be renamed
    /// here alone. Without a callback the calls do nothing.
    /// </summary>
    public void onAdLoaded(string adUnitId) => callback?.OnAdLoaded(adUnitId);
    public void onAdLoadFailed(string adUnitId, int code, string message) => callback?.OnAdLoadFailed(adUnitId, code, message);
    public void onAdDisplayed(string adUnitId) => callback?.OnAdDisplayed(adUnitId);
    public void onAdDisplayFailed(string adUnitId, int code, string message) => callback?.OnAdDisplayFailed(adUnitId, code, message);
    public void onAdClicked(string adUnitId) => callback?.OnAdClicked(adUnitId);
    public void onAdHidden(string adUnitId) => callback?.OnAdHidden(adUnitId);
    public void onAdRevenuePaid(string adUnitId, string networkName, int precision, long valueMicros, string currencyCode) => callback?.OnAdRevenuePaid(adUnitId, networkName, precision, valueMicros, currencyCode);
}
