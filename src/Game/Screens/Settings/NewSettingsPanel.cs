/*
 * Adds a reminder switch to the shared settings. The player's switching opens or closes
 * notifications through NotificationMgr, whose permission event then brings switch and icon into
 * line with the real state.
 */
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The settings with a switch for reminders. It goes back when the system doesn't allow any.</summary>
[UIInfoConfig("NewSettingsPanel")]
public sealed class NewSettingsPanel : BaseSettingsPanel
{
    public Picture notifyOn = null!, notifyOff = null!;

    [Bind("Content/Content/Notification/+Notification")] readonly Image m_Icon = null!;
    [Bind("Content/Content/Notification/+NotificationSwitch")] readonly SettingSwitch m_Switch = null!;

    protected override void InitBaseView()
    {
        base.InitBaseView();
        m_Switch.Init(SaveData.UserNotificationOpened);
        m_Switch.OnSwitchStateChange += OnNotifySwitchChange;
        NotificationMgr.S.OnNotificationPermissionChange += OnNotificationPermissionChange;
        ShowIcon();
    }

    protected override void OnClose()
    {
        base.OnClose();
        // The manager is shared and would otherwise go on calling a closed panel.
        NotificationMgr.S.OnNotificationPermissionChange -= OnNotificationPermissionChange;
    }

    void OnNotifySwitchChange(bool enable)
    {
        ShowIcon();
        // Not awaited: the switch shows on meanwhile, and slides back if the permission event says
        // false.
        if (enable) NotificationMgr.S.OpenNotification().Forget();
        else NotificationMgr.S.CloseNotification();
        Report(enable ? FirebaseEvent.Notification_Click_Open : FirebaseEvent.Notification_Click_Close);
    }

    void OnNotificationPermissionChange(bool hasPermission)
    {
        // UpdateEnable raises no event, so the correction doesn't come back through
        // OnNotifySwitchChange as if the player had switched.
        if (m_Switch.Enable != hasPermission) m_Switch.UpdateEnable(hasPermission);
        ShowIcon();
    }

    void ShowIcon() => m_Icon.Picture = m_Switch.Enable ? notifyOn : notifyOff;
}
