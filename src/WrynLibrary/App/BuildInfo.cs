/*
 * Carries the facts of a build as plain settable properties; until set, texts are null, flags
 * false and the version code 0.
 */
namespace TolkCommon;

/// <summary>What is to be known of a build.</summary>
public sealed class BuildInfo
{
    public bool IsDebug { get; set; }
    public bool ForceShowDebugger { get; set; }
    public string? Market { get; set; }
    public string? AppVersion { get; set; }
    public int AppCodeVersion { get; set; }
    public string? BundleId { get; set; }
    public string? BuildTime { get; set; }
    public string? NotifyType { get; set; }
}
