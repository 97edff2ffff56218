using GameScripts.Core.Enums;
using WrynFramework;

namespace MainGame;

/// <summary>The splash: covers the screen until the game is ready.</summary>
[UIInfoConfig("LogoPanel")]
public sealed class LogoPanel : AbstractPanel
{
    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        SendEvent(GameEvent.RemoveHolder);
        EventHelper.LogEvent("Loading_Page_Show");
        var (phrase, signature) = SplashPhrase.Choose(GameVersionMgr.S.GetLogoLanGroup());
        Log.i("LogoPanel", $"phrase={Localized(phrase)}, signature={Localized(signature)}", LogFlag.Normal);
    }

    static string? Localized(string? key) => string.IsNullOrEmpty(key) ? null : I18NMgr.GetCurStr(key);
}
