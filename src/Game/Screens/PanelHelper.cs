using System.Numerics;
using WrynFramework;

namespace GameScripts.Helper;

/// <summary>The ways between screens.</summary>
public static partial class PanelHelper
{
    /// <summary>Shows a short message that goes by itself.</summary>
    /// <param name="time">Has no effect: all stay equally long.</param>
    public static void ShowMessage(string messsage, float time = 0, Vector3? position = null) =>
        FloatMessagePanel.ShowFloatMsg(messsage, position);

    public static void ShowHomePanel(bool fromGame) => UIMgr.S.OpenPanel<HomePanel>(fromGame);

    /// <param name="from">1 from home, 2 from a level.</param>
    public static void OpenSettings(int from) => OpenSettings([from]);
    public static void OpenSettings(int from, Action onClose) => OpenSettings([from, onClose]);
    /// <summary>The player comes back to the settings: that isn't reported as another visit.</summary>
    public static void OpenSettings(int from, int from2) => OpenSettings([from, from2]);
    public static void OpenSettings(int from, int from2, Action? onClose) => OpenSettings([from, from2, onClose!]);

    public static void OpenDialog<T>() where T : AbstractPanel => UIMgr.S.OpenPanel<T>();

    /// <summary>Hands over the panel for messages above all screens, and opens it first where that is needed.</summary>
    public static void OpenEffectPanel(Action<EffectPanel> opened)
    {
        if (UIMgr.S.FindPanel<EffectPanel>() is { } panel) opened(panel);
        else UIMgr.S.OpenTopPanel(opened);
    }

    public static void InitEffectPanel() => UIMgr.S.OpenTopPanel<EffectPanel>();
    public static void ShowLoading() => OpenEffectPanel(static panel => panel.ShowLoading());
    public static void HideLoading() => OpenEffectPanel(static panel => panel.HideLoading());

    /// <summary>Screens fade into each other and dialogs bring their mask by themselves.</summary>
    public static void ShowTransition(bool auto) { }
    public static void OpenMaskPanel() { }

    public static void RemoveEffect() => UIMgr.S.FindPanel<EffectPanel>()?.RemoveEffect();

    /// <summary>The player's tests decide about the switches.</summary>
    static void OpenSettings(object[] args)
    {
        if (GameVersionMgr.S.IsMultiTouch()) UIMgr.S.OpenPanel<SettingsAPanel>(args);
        else if (ABTestMgr.S.GetABTestGroup(ABTestMgr.TestPush) == ABGroup.TestGroupB) UIMgr.S.OpenPanel<NewSettingsPanel>(args);
        else UIMgr.S.OpenPanel<SettingsPanel>(args);
    }
}
