namespace GameScripts.Manager;

/// <summary>The words for one reminder.</summary>
/// <param name="notification">The id of the reminder whose words these are.</param>
public sealed record SpecialNotificationMessage(int notification, int id, List<SpecialNotificationContent> contents);
