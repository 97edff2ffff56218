/*
 * Gathers reminders and their words in three lists that start empty. Despite their names, the Set
 * methods append: nothing is replaced or checked for a repeated id, so setting the same reminder
 * twice leaves two entries.
 */
namespace Vesko.Notification;

/// <summary>When the player is reminded, and with which words.</summary>
public sealed class NotificationConfig
{
    public List<NotificationInfo> notifications = [];
    public List<NotificationMessage> messages = [];
    /// <summary>The words for reminders that fill the screen.</summary>
    public List<NotificationMessage> fullscreen = [];

    /// <summary>
    /// Leaves sendEvent and clickEvent null; a reminder that needs them has to come through
    /// SetNotificationInfos.
    /// </summary>
    public void SetNotificationInfo(int id, int hour, int minute, bool loop, bool supportFullScreen) =>
        notifications.Add(new() { id = id, hour = hour, minute = minute, loop = loop, supportFullScreen = supportFullScreen });

    public void SetNotificationInfos(List<NotificationInfo> list) => notifications.AddRange(list);
    public void SetNotificationMessage(NotificationMessage message) => messages.Add(message);
    public void SetNotificationMessages(List<NotificationMessage> list) => messages.AddRange(list);
    public void SetFullscreenMessage(NotificationMessage message) => fullscreen.Add(message);
    public void SetFullscreenMessages(List<NotificationMessage> list) => fullscreen.AddRange(list);
}
