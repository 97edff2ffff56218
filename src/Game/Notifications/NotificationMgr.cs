using Anvil;
using GameScripts.Helper;
using WrynFramework;

namespace GameScripts.Manager;

/// <summary>Reminds the player of the game. On the desktop nothing is sent yet.</summary>
public sealed class NotificationMgr : TAnvilSingleton<NotificationMgr>
{
    readonly NotificationPermissionHelper _permission = new(new DesktopPermission());

    public void Init() => Stage.Current.FocusChanged += _permission.OnApplicationFocus;

    /// <summary>Reminders are to come in the player's new language.</summary>
    public void UpdateLanguage() { }
}
