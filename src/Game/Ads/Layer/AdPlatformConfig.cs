namespace SdkAdapter;

/// <summary>A service as the configuration describes it, with its units.</summary>
public sealed class AdPlatformConfig
{
    public bool enable;
    public string platformName = "";
    /// <summary>The game's account at the service.</summary>
    public string? appId;
    /// <summary>The share of requests, in percent, that goes to this service first, where shares decide.</summary>
    public int rate;
    public List<AdConfig>? adConfigs;

    public AdPlatformConfig() { }

    public AdPlatformConfig(AdPlatform platform, string key) => (platformName, appId) = ($"{platform}", key);

    public AdPlatform platform { get; private set; }

    /// <summary>Works out what the names stand for, those of the units too; throws when one stands for nothing.</summary>
    public void OnLoaded()
    {
        platform = Enum.Parse<AdPlatform>(platformName);
        foreach (var config in adConfigs ?? []) config.OnLoaded();
    }
}
