namespace SdkAdapter;

/// <summary>An ad unit as the configuration describes it.</summary>
public sealed class AdConfig
{
    public string platformName = "";
    public string adTypeName = "";
    /// <summary>The place that the game asks for; several units may serve one.</summary>
    public string sceneName = "";
    /// <summary>The unit's id at its service.</summary>
    public string adUnit = "";
    /// <summary>Lower ones are shown first.</summary>
    public int priority;
    public bool topBanner;

    public AdConfig() { }

    /// <summary>A unit made by the game itself. <see cref="OnLoaded"/> must follow, as after reading one.</summary>
    public AdConfig(AdPlatform platform, AdType type, string scene, string unit, int priority)
    {
        (platformName, adTypeName) = ($"{platform}", $"{type}");
        (sceneName, adUnit, this.priority) = (scene, unit, priority);
    }

    public AdType adType { get; private set; }
    public AdPlatform platform { get; private set; }

    /// <summary>Works out what the names stand for; throws when one stands for nothing.</summary>
    public void OnLoaded() => (adType, platform) = (Enum.Parse<AdType>(adTypeName), Enum.Parse<AdPlatform>(platformName));
}
