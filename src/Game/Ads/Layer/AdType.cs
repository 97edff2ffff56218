/*
 * Lists the ad formats; AdConfig.OnLoaded parses these names from the configuration.
 */
namespace SdkAdapter;

public enum AdType { Banner, Interstitial, Reward, Native }
