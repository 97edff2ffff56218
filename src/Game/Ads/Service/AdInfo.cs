namespace SdkAdapter;

/// <summary>A filled advertisement.</summary>
/// <param name="Revenue">What it pays, or may pay, in US dollars.</param>
/// <param name="Network">Who filled it.</param>
/// <param name="Precision">How exact the revenue is, in the service's words.</param>
public sealed record AdInfo(double Revenue, string? Network = null, string Precision = "", string? Placement = null);
