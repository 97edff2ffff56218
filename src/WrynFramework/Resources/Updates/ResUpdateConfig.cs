namespace WrynFramework;

/// <summary>Where newer content can be had.</summary>
public static class ResUpdateConfig
{
    /// <summary>Ends in "/". Empty for builds that name no server: they never ask for anything.</summary>
    public static string RES_WEB_URL { get; set; } = BuildSettings.Get("ContentHost") is { Length: > 0 } host ? $"https://{host}/ABRes/Android/Base/" : "";
}
