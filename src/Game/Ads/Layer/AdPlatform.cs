namespace SdkAdapter;

/// <summary>The services that the configuration may name. Only the last two can be used.</summary>
public enum AdPlatform { Admob, TradPlus, Max, CloudX }
