using Anvil;
using WrynFramework;

namespace GameScripts.Manager;

/// <summary>Reminds the player of the game. On the desktop nothing is sent yet.</summary>
public sealed class NotificationMgr : TAnvilSingleton<NotificationMgr>
{
    static readonly DesktopPermission s_System = new();

    readonly NotificationPermissionHelper _permission = new(s_System);

    /// <summary>The player has answered whether the game may remind.</summary>
    public event Action<bool>? OnNotificationPermissionChange;

    public void Init()
    {
        Stage.Current.FocusChanged += _permission.OnApplicationFocus;
        _permission.PermissionGranted = _ => Answer(true);
        _permission.PermissionDenied = _ => Answer(false);
    }

    /// <summary>The player wants reminders, which may take the system's leave.</summary>
    public async Task OpenNotification()
    {
        await Wait.Seconds(0.25);
        if (s_System.Granted) SaveData.UserNotificationOpened = true;
        else _permission.RegisterPermission(false);
    }

    public void CloseNotification() => SaveData.UserNotificationOpened = false;

    /// <summary>Reminders are to come in the player's new language.</summary>
    public void UpdateLanguage() { }

    void Answer(bool granted)
    {
        SaveData.UserNotificationOpened = granted;
        OnNotificationPermissionChange?.Invoke(granted);
    }
}
