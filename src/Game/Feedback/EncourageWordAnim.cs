using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>A word of praise at every fifth combo. It goes by itself.</summary>
public sealed class EncourageWordAnim : Component
{
    public Label word = null!;
    public Animator animator = null!;

    /// <summary>Told when the word has gone.</summary>
    public Action? onAutoDestroy;

    public void ShowEncourageWord(int cmb)
    {
        var praised = cmb > 0 && cmb % 5 == 0;
        word.Node.Active = praised;
        if (!praised) return;
        var (key, sound) = cmb switch
        {
            5 => (LanguageDefine.Gamepage_Feedback_3, "encourage_great"),
            10 => (LanguageDefine.Gamepage_Feedback_4, "encourage_awesome"),
            15 => (LanguageDefine.Gamepage_Feedback_5, "encourage_epic"),
            20 => (LanguageDefine.Gamepage_Feedback_6, "encourage_fantastic"),
            _ => (LanguageDefine.Gamepage_Feedback_6, "encourage_unstoppable"),
        };
        word.Text = I18NMgr.GetCurStr($"{key}");
        animator.Play("show");
        AudioHelper.S.PlaySoundShoot(sound);
    }

    /// <summary>Called by the animation at its end.</summary>
    void OnShown()
    {
        onAutoDestroy?.Invoke();
        Node.Destroy();
    }
}
