namespace Vesko.Notification;

/// <summary>What the system allows, and the pages where the player changes that.</summary>
public static class NotificationUtilities
{
    public const string PlinthNotificationPath = "com.vesko.notification.PlinthNotification";

    static INotificationPermission Permission => OutsideServices.S.NotificationPermission;

    public static bool HasNotificationPermission() => Permission.Granted;

    /// <summary>Whether the player refused once and may be asked again.</summary>
    public static bool ShouldShowRequestPermissionRationale() => Permission.ShouldExplain;

    public static void OpenSettings(bool needGuide) => Permission.OpenSettings(needGuide);
    public static bool IsPermissionPermanentlyDenied(string permission) => Call("isPermissionPermanentlyDenied", permission) is true;

    /// <summary>Whether reminders may lie over other programs.</summary>
    public static bool HasOverlayPermission() => Call("hasOverlayPermission") is true;

    public static void OpenOverlayPermissionSettings(bool needGuide) => Call("openOverlayPermissionSettings", needGuide);
    public static void UpdateHasPopup(bool hasPopup) => Call("updateHasPopup", hasPopup);

    /// <summary>The address for messages from a server; null without one.</summary>
    public static string? GetFirebaseMessageToken() => Call("getFirebaseMessageToken") as string;

    static object? Call(string method, params object?[] args) => OutsideServices.S.Plugins.Call(PlinthNotificationPath, method, args);
}
