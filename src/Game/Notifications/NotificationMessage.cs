namespace Vesko.Notification;

/// <summary>The words of a reminder. One with several messages takes them in turn.</summary>
public sealed class NotificationMessage
{
    /// <summary>The reminder's id.</summary>
    public int notification;
    public int id;
    public List<NotificationMessageContent> contents = [];
}
