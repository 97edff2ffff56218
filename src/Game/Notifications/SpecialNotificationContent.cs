namespace GameScripts.Manager;

/// <summary>A message in one language.</summary>
/// <param name="language">The code, such as "en".</param>
public sealed record SpecialNotificationContent(string language, string title, string message);
