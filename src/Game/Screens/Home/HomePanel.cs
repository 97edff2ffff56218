using Anvil;
using GameScripts.ABTest;
using GameScripts.Helper;
using MainGame.Manager;
using WrynFramework;

namespace MainGame;

/// <summary>The screen between levels: a landscape and one big button. Nothing answers until it has faded in.</summary>
[UIInfoConfig("HomePanel")]
public sealed class HomePanel : AbstractPanel
{
    const int FromHome = 1;

    /// <summary>The screen's whole content.</summary>
    public Group group = null!;
    /// <summary>The landscape, and the one that a test may show instead.</summary>
    public Picture normal = null!, loading = null!;

    [Bind] readonly Image Background = null!;
    [Bind("GameArea/+Settings")] readonly MyButton m_Settings = null!;
    [Bind("GameArea/+Play")] readonly MyButton m_Play = null!;
    [Bind("GameArea/+Play")] readonly Group m_PlayGroup = null!;
    [Bind("GameArea/+Play/+Level")] readonly MyRichLabel m_Level = null!;

    bool _entered;

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        LevelMgr.S.UpdateGameLevel();
        ShowLevel();
        Background.Picture = ABTestMgr.S.GetABTestGroup(ABTestMgr.TestFirstPage) == 2 ? loading : normal;
        PlayEnterAnim().Forget();
        m_Settings.Clicked += OnSettingsClick;
        m_Play.Clicked += () => OnPlayClick().Forget();
        RegisterEvent(EngineEventID.OnLanguageChange, (_, _) => ShowLevel());
        AudioHelper.S.PlayHomeBGM();
        GameAdMgr.S.ShowBanner();
    }

    async Task PlayEnterAnim()
    {
        group.Alpha = m_PlayGroup.Alpha = 0;
        await group.FadeTo(1, 0.5f);
        await m_PlayGroup.FadeTo(1, 0.4f);
        _entered = true;
    }

    void ShowLevel() => m_Level.Text = $"{I18NMgr.GetCurStr(nameof(LanguageDefine.Gamepage_Level))} {LevelMgr.S.Level}";

    void OnSettingsClick()
    {
        if (_entered) PanelHelper.OpenSettings(FromHome);
    }

    async Task OnPlayClick()
    {
        if (!_entered) return;
        _entered = false;
        UIMgr.S.OpenPanel<GamePanel>();
        // The level fades in over this screen.
        await WaitForSeconds(0.5f);
        CloseSelfPanel();
    }
}
