namespace SdkAdapter;

/// <summary>An event that waits until its service is ready.</summary>
sealed record CacheToReportEvent<T>(string eventName, Dictionary<string, T>? args);
