namespace Vesko.Notification;

/// <summary>A message in one language.</summary>
public sealed class NotificationMessageContent
{
    /// <summary>Its code, such as "en".</summary>
    public string? language;
    public string? title, message;
}
