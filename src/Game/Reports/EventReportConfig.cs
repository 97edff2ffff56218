namespace SdkAdapter;

/// <summary>A service that events may be reported to.</summary>
public sealed class EventReportConfig
{
    public bool enable;
    public string? platformName;
    /// <summary>The game's name or token at that service.</summary>
    public string? appId;

    /// <summary>Null when no service is named exactly so.</summary>
    public EventPlatform? platform => Enum.GetNames<EventPlatform>().Contains(platformName) ? Enum.Parse<EventPlatform>(platformName!) : null;
}
