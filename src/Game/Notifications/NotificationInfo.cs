namespace Vesko.Notification;

/// <summary>One reminder, at a time of day.</summary>
public sealed class NotificationInfo
{
    public int id, hour, minute;
    /// <summary>Every day, not only once.</summary>
    public bool loop;
    public bool supportFullScreen;
    /// <summary>What is reported when it is shown, and when it brings the player.</summary>
    public string? sendEvent, clickEvent;
}
