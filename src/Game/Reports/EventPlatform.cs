namespace SdkAdapter;

/// <summary>The services that events can be reported to.</summary>
public enum EventPlatform { All, Firebase, Facebook, Adjust, AppsFlyer }
