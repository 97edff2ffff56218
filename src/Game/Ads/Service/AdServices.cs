using PlinthMaxAds;
using WrynFramework;

namespace SdkAdapter;

/// <summary>Where the ad layer finds its services. A real one, or a test's, takes the stand-in's place here.</summary>
public sealed class AdServices : TSingleton<AdServices>
{
    readonly Dictionary<AdPlatform, IAdService> _services = [];

    /// <summary>Shows native advertisements for MAX.</summary>
    public IPlinthMaxNativeAdsService Native { get; set; } = new PlinthMaxNativeAdsRuntimeService();

    public IAdService this[AdPlatform platform]
    {
        get => _services.TryGetValue(platform, out var service) ? service : _services[platform] = new StandInAds(platform);
        set => _services[platform] = value;
    }
}
