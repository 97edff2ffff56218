namespace SdkAdapter;

/// <summary>Why an advertisement is loaded; callers may have reasons of their own with other numbers.</summary>
public enum AdLoadScenario { Initialization = 1, ShowTiming, AdConsumed, TimerCheck }
