using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>A word for a player who got out of a tight spot. It goes by itself.</summary>
public sealed class TurnaroundWordAnim : Component
{
    public Label txt_MyRichLabel = null!;
    /// <summary>The same below it, which makes it stand out.</summary>
    public Label txt_MyRichLabel2 = null!;

    public void Show()
    {
        txt_MyRichLabel.Text = txt_MyRichLabel2.Text = I18NMgr.GetCurStr($"clutch{RandomHelper.Range(1, 6)}");
        AudioHelper.S.PlaySoundShoot($"sound_clutch{RandomHelper.Range(1, 3)}");
    }

    /// <summary>Called by the animation at its end.</summary>
    void OnShown() => Node.Destroy();
}
