namespace WrynFramework;

/// <summary>What the geolocation service answers.</summary>
public sealed record IpInfo(string? city, string? country, string? countryCode, string? query, string? region, string? status, string? timezone);
