/*
 * Turns each reminder command into a call by name on the phone's plug-in class. All the overrides
 * go through CallMethod, which hands over the method name and the arguments in the order given.
 * Nothing comes back: a caller can't tell whether a command was carried out.
 */
using Anvil;

namespace Vesko.Notification;

/// <summary>Leaves reminders to the phone's plug-in, which also works while the game doesn't run.</summary>
public sealed class AndroidNotification : BaseNotification
{
    /// <summary>
    /// The plug-in finds its method by this string, so the compiler can't notice a changed name,
    /// argument order or argument type. Such a mistake would show only as a logged error.
    /// </summary>
    public override void InitNotification(string installTime, int skipHour, bool enable, string language) =>
        CallMethod("initNotification", installTime, skipHour, enable, language);

    public override void StartNotification() => CallMethod("startNotification");
    public override void UpdateEnable(bool enable) => CallMethod("updateEnable", enable);
    public override void SetNotificationConfig(string json) => CallMethod("setNotificationConfig", json);
    public override void SkipNotification(int id) => CallMethod("skipNotification", id);
    public override void UpdateLanguage(string language) => CallMethod("updateLanguage", language);
    public override void CleanNotifications() => CallMethod("cleanNotifications");
    public override void LogAppLaunch() => CallMethod("logAppLaunch");
    public override void SetSpecialNotificationConfig(string config) => CallMethod("setSpecialNotificationConfig", config);
    public override void ClearSpecialNotificationConfig() => CallMethod("clearSpecialNotificationConfig");

    /// <summary>A plug-in that fails costs the reminders and nothing else.</summary>
    static void CallMethod(string methodName, params object?[] args)
    {
        try
        {
            OutsideServices.S.Plugins.Call(NotificationUtilities.PlinthNotificationPath, methodName, args);
        }
        catch (Exception e)
        {
            // The exception ends here, so a caller that sends several commands in a row goes on to
            // the next one.
            Journal.Error($"notification error:{e.Message}");
        }
    }
}
