namespace SdkAdapter;

/// <summary>How Adjust works for this build, and whom it tells.</summary>
public sealed record AdjustConfig
{
    public required string AppToken { get; init; }
    /// <summary>For trying out: nothing is counted.</summary>
    public required bool IsSandbox { get; init; }
    public bool AllowSuppressLogLevel { get; init; }
    public string LogLevel { get; init; } = "Info";
    public bool SendInBackground { get; init; }
    public bool OpenDeferredDeeplink { get; init; } = true;

    // An event's token, and the server's answer.
    public required Action<string, string> EventSuccess { get; init; }
    public required Action<string, string> EventFailure { get; init; }
    public required Action<AdjustAttribution?> AttributionChanged { get; init; }
    public required Action<string> DeferredDeeplink { get; init; }
}
