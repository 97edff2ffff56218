using WrynFramework;

namespace MainGame;

/// <summary>The splash: covers the screen until the game is ready, and says something where the player's group has it.</summary>
[UIInfoConfig("LogoPanel")]
public sealed class LogoPanel : AbstractPanel
{
    const string Checked = "checked_notification_permission";

    [Bind] readonly MyRichLabel Title = null!;
    [Bind] readonly MyRichLabel Description = null!;

    /// <summary>What it says, chosen once, and who says so; empty where the player's group gets nothing.</summary>
    (string Phrase, string Signature)? m_Cached;

    public string GetTitle() => ResolveSplashPhrase().Phrase;
    public string GetDescription() => ResolveSplashPhrase().Signature;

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
        (Title.Text, Description.Text) = ResolveSplashPhrase();
        Log.i("LogoPanel", $"phrase={Title.Text}, signature={Description.Text}");
    }

    (string Phrase, string Signature) ResolveSplashPhrase()
    {
        if (m_Cached is { } cached) return cached;
        var (phrase, signature) = SplashPhrase.Resolve(GameVersionMgr.S.GetLogoLanGroup());
        m_Cached = (Localized(phrase), Localized(signature));
        return m_Cached.Value;
    }

    static string Localized(string? key) => string.IsNullOrEmpty(key) ? "" : I18NMgr.GetCurStr(key);
}
