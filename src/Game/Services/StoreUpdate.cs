namespace SdkAdapter;

/// <summary>A newer version, and the ways in which it may be installed.</summary>
public sealed record StoreUpdate(bool AllowsFlexible, bool AllowsImmediate);
