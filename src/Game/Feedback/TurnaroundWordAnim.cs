using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>A word for a player who got out of a tight spot.</summary>
public sealed class TurnaroundWordAnim : Component
{
    public Label word = null!;

    public void Show()
    {
        word.Text = I18NMgr.GetCurStr($"clutch{RandomHelper.Range(1, 6)}");
        AudioHelper.S.PlaySoundShoot($"sound_clutch{RandomHelper.Range(1, 3)}");
    }
}
