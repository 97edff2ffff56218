/*
 * Presents the scene of the level after the current one. Opening looks up that level's scene,
 * fills background and texts from it and logs the showing. Continue sends PlayNext and then
 * SceneChange, and closes the panel without waiting for it to finish.
 */
using Anvil;
using GameScripts.UIModule.Components.Widgets;
using WrynFramework;

namespace MainGame;

/// <summary>Shows the landscape that the coming levels are played in.</summary>
[UIInfoConfig("ScenePanel")]
public sealed class ScenePanel : AbstractPanel
{
    [Bind("+Background")] readonly SceneBackground m_Background = null!;
    [Bind("Content/Level/+Level")] readonly MyRichLabel m_Level = null!;
    [Bind("Content/+Title")] readonly MyRichLabel m_Title = null!;
    [Bind("Content/+Message")] readonly MyRichLabel m_Message = null!;
    [Bind("Content/+Continue")] readonly MyButton m_Continue = null!;

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        var next = LevelMgr.S.Level + 1;
        var scene = ConfigMgr.S.GetSceneInfo(next);
        m_Background.UpdateSceneWithLevel(next);
        // The first level shown is one above scene.lv: with lv 20 and to 40, the text gets 21 and
        // 40.
        m_Level.Text = I18NMgr.GetCurStr(nameof(LanguageDefine.Switch_Bg_Level), scene.lv + 1, scene.to);
        m_Title.Text = Localized(scene.title_key, scene.title);
        m_Message.Text = Localized(scene.content_key, scene.content);
        // The id is captured here, so the click reports the same scene as the showing, even if the
        // level has changed since.
        m_Continue.Clicked += () => OnContinueClick(scene.id);
        EventHelper.LogEvent(FirebaseEvent.Background_Change_Show, "number", scene.id);
    }

    void OnContinueClick(int scene)
    {
        SendEvent(GameEvent.PlayNext);
        SendEvent(GameEvent.SceneChange);
        CloseSelfPanel("out").Forget();
        EventHelper.LogEvent(FirebaseEvent.Background_Change_Click_Continue, "number", scene);
    }

    /// <summary>
    /// A key wins over the plain text; with neither, the result is empty, not null.
    /// </summary>
    static string Localized(string? key, string? text) => string.IsNullOrEmpty(key) ? text ?? "" : I18NMgr.GetCurStr(key);
}
