using PlinthMaxAds;
using Vesko.Tools;
using WrynFramework;

namespace SdkAdapter;

/// <summary>Whatever answers the game from outside. Each has a local stand-in until another is set, which serves the whole game.</summary>
public sealed class OutsideServices : TSingleton<OutsideServices>
{
    public IFirebase Firebase { get; set; } = new LocalFirebase();
    public IRemoteConfig RemoteConfig { get; set; } = new LocalRemoteConfig();
    public IFacebook Facebook { get; set; } = new LocalFacebook();
    public IAdjust Adjust { get; set; } = new LocalAdjust();
    public IAdService Max { get; set; } = new StandInAds();
    public IAdService CloudX { get; set; } = new StandInAds();
    public IPlinthMaxNativeAdsService NativeAds { get; set; } = new StandInNativeAds();
    public IStore Store { get; set; } = new LocalStore();
    public INotificationPermission NotificationPermission { get; set; } = new DesktopPermission();
    public INativePlugins Plugins { get; set; } = new DesktopPlugins();

    public IAdService Ads(AdPlatform platform) => platform == AdPlatform.CloudX ? CloudX : Max;
}
