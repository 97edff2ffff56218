namespace SdkAdapter;

/// <summary>A full-screen advertisement between two screens.</summary>
public sealed class MaxInterstitial : MaxFullScreenAd;
