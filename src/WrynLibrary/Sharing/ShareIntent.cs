namespace WrynFramework;

/// <summary>What another app is to do.</summary>
/// <param name="Action">"ACTION_SEND" to share, "ACTION_VIEW" to open an address.</param>
public sealed record ShareIntent(string Action)
{
    /// <summary>The app; any that can do it when left out.</summary>
    public string? Package { get; init; }
    /// <summary>What kind of thing is shared, such as "text/plain".</summary>
    public string? Type { get; init; }
    public string? Text { get; init; }
    public string? ImagePath { get; init; }
    public string? Address { get; init; }
}
