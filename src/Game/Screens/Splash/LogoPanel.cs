using WrynFramework;

namespace MainGame;

/// <summary>The splash: covers the screen until the game is ready, and says something where the player's group has it.</summary>
[UIInfoConfig("LogoPanel")]
public sealed class LogoPanel : AbstractPanel
{
    const string Checked = "checked_notification_permission";

    [Bind] readonly MyRichLabel Title = null!;
    [Bind] readonly MyRichLabel Description = null!;

    /// <summary>Asks for leave to send notifications, once, where the system has a question of its own for that.</summary>
    public async Task CheckAndRegisterPermission()
    {
        if (CPlayerPrefs.GetBool(Checked, false)) return;
        CPlayerPrefs.SetBool(Checked, true);
        await WaitForSeconds(0.5f);
        var system = OutsideServices.S.NotificationPermission;
        if (system.AsksAtRunTime) new NotificationPermissionHelper(system).RegisterNotificationPermission();
    }

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        SendEvent(GameEvent.RemoveHolder);
        EventHelper.LogEvent(FirebaseEvent.Loading_Page_Show);
        var (phrase, signature) = SplashPhrase.Resolve(GameVersionMgr.S.GetLogoLanGroup());
        (Title.Text, Description.Text) = (Localized(phrase), Localized(signature));
        Log.i("LogoPanel", $"phrase={Title.Text}, signature={Description.Text}", LogFlag.Normal);
    }

    static string Localized(string? key) => string.IsNullOrEmpty(key) ? "" : I18NMgr.GetCurStr(key);
}
