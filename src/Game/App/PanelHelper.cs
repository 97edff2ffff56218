using System.Numerics;
using MainGame;
using WrynFramework;

namespace GameScripts.Helper;

/// <summary>The ways between screens.</summary>
public static partial class PanelHelper
{
    /// <summary>Shows a short message that goes by itself.</summary>
    public static void ShowMessage(string messsage, float time = 0, Vector3? position = null) =>
        FloatMessagePanel.ShowFloatMsg(messsage, position);

    public static void ShowHomePanel(bool fromGame) => UIMgr.S.OpenPanel<HomePanel>(fromGame);

    public static void OpenDialog<T>() where T : AbstractPanel => UIMgr.S.OpenPanel<T>();
}
