namespace Vesko.Notification;

/// <summary>Plans reminders and shows them when their time comes.</summary>
public abstract class BaseNotification
{
    /// <param name="installTime">Such as "20260131180500".</param>
    /// <param name="skipHour">None is shown for so many hours after the player was in the game.</param>
    public abstract void InitNotification(string installTime, int skipHour, bool enable, string language);
    public abstract void StartNotification();
    public abstract void UpdateEnable(bool enable);
    public abstract void SetNotificationConfig(string json);
    public abstract void SkipNotification(int id);
    public abstract void UpdateLanguage(string language);
    public abstract void CleanNotifications();
    public abstract void LogAppLaunch();
    public abstract void SetSpecialNotificationConfig(string config);
    public abstract void ClearSpecialNotificationConfig();
}
