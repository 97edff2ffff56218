namespace WrynFramework;

/// <summary>One value of a remote configuration.</summary>
public sealed record RemoteConfData(string? app, string? k, string? ns, string? v);
