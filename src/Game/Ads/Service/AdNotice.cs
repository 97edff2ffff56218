namespace SdkAdapter;

/// <summary>What a service tells about the advertisement of one unit.</summary>
/// <param name="Ad">The advertisement; none when its loading failed.</param>
public sealed record AdNotice(AdSignal Signal, AdType Format, string AdUnit, AdInfo? Ad = null, AdError? Error = null);
