/*
 * Gives the whole game one shared object for reminder commands. Each call passes unchanged to the
 * BaseNotification held in one field, so callers such as NotificationMgr don't depend on how a
 * platform carries it out. The order of calls is left to the caller: NotificationMgr initializes
 * first, then sets the plan, then starts it.
 */
using WrynFramework;

namespace Vesko.Notification;

/// <summary>The game's way to its reminders.</summary>
public sealed class PlinthNotification : TSingleton<PlinthNotification>
{
    /// <summary>
    /// The only place that picks the implementation; another subclass of BaseNotification could
    /// stand here without a change to the callers.
    /// </summary>
    readonly BaseNotification _notification = new AndroidNotification();

    /// <inheritdoc cref="BaseNotification.InitNotification"/>
    public void InitNotification(string installTime, int skipHour, bool enable, string language) =>
        _notification.InitNotification(installTime, skipHour, enable, language);

    public void StartNotification() => _notification.StartNotification();
    public void UpdateEnable(bool enable) => _notification.UpdateEnable(enable);
    public void SetNotificationConfig(string json) => _notification.SetNotificationConfig(json);
    public void SkipNotification(int id) => _notification.SkipNotification(id);
    public void UpdateLanguage(string language) => _notification.UpdateLanguage(language);
    public void CleanNotifications() => _notification.CleanNotifications();
    public void LogAppLaunch() => _notification.LogAppLaunch();
    public void SetSpecialNotificationConfig(string config) => _notification.SetSpecialNotificationConfig(config);
    public void ClearSpecialNotificationConfig() => _notification.ClearSpecialNotificationConfig();
}
