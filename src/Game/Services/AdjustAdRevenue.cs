namespace SdkAdapter;

/// <summary>What one advertisement brought.</summary>
/// <param name="Source">Who paid, such as "admob_sdk".</param>
/// <param name="Currency">Such as "USD".</param>
public sealed record AdjustAdRevenue(string Source, double Revenue, string Currency);
