namespace WrynFramework;

/// <summary>What a server answers that is asked for one value of its configuration.</summary>
public sealed record RemoteConfResponse(RemoteConfData? data, string? msg, bool success);
