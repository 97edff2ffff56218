namespace GameScripts.Helper;

/// <summary>Gets the player's leave to send notifications: by the system's question, or in its settings when that isn't asked any more.</summary>
public sealed class NotificationPermissionHelper(INotificationPermission system)
{
    const string POST_NOTIFICATIONS = "android.permission.POST_NOTIFICATIONS";
    const string Checked = "user_check_notification";

    bool _checked;

    /// <summary>The asking begins; true when the player is sent to the settings.</summary>
    public Action<bool>? OnRegisterPermission { get; set; }

    // True when the answer was given in the settings.
    public Action<bool>? PermissionGranted { get; set; }
    public Action<bool>? PermissionDenied { get; set; }

    public void RegisterPermission(bool guide)
    {
        if (system.Granted) return;
        var first = !CPlayerPrefs.GetBool(Checked, false);
        if (first) CPlayerPrefs.SetBool(Checked, true);
        if (first && system.AsksAtRunTime || system.ShouldExplain)
        {
            OnRegisterPermission?.Invoke(false);
            RegisterNotificationPermission();
            return;
        }
        _checked = true;
        OnRegisterPermission?.Invoke(true);
        system.OpenSettings(guide);
    }

    public void RegisterNotificationPermission()
    {
        if (!system.Granted) system.Request(POST_NOTIFICATIONS, granted => Answer(granted, inSettings: false));
    }

    /// <summary>To be told when the program gains or loses the focus: the player may come back from the settings.</summary>
    public void OnApplicationFocus(bool hasFocus)
    {
        if (!_checked || !hasFocus) return;
        _checked = false;
        Answer(system.Granted, inSettings: true);
    }

    void Answer(bool granted, bool inSettings) => (granted ? PermissionGranted : PermissionDenied)?.Invoke(inSettings);
}
