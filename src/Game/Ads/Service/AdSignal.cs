namespace SdkAdapter;

/// <summary>What can happen to an advertisement. One that is shown goes through displayed, revenue, reward and hidden in this order.</summary>
public enum AdSignal { Loaded, LoadFailed, Displayed, DisplayFailed, RevenuePaid, RewardReceived, Hidden, Clicked, Expanded, Collapsed }
