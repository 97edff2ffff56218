using System.Numerics;
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>A word of praise at every fifth combo. It goes by itself.</summary>
public sealed class EncourageWordAnim : Component
{
    public Label bonework = null!;
    /// <summary>Its look for the group that gets the combo in words, too.</summary>
    public Label boneworkGroup3 = null!;
    public Animator animator = null!;
    public Vector3 positionOffset;

    /// <summary>Told when the word has gone.</summary>
    public Action? onAutoDestroy;

    public void SetBoneworkWorldPosition(Vector3 worldPos) => Node.Position = worldPos + positionOffset;

    public void ShowEncourageWord(int cmb)
    {
        var praised = cmb > 0 && cmb % 5 == 0;
        var inWords = GameVersionMgr.S.GetEncourageWordGroup() == 3;
        (bonework.Node.Active, boneworkGroup3.Node.Active) = (praised && !inWords, praised && inWords);
        if (!praised) return;
        var (key, sound) = cmb switch
        {
            5 => (LanguageDefine.Gamepage_Feedback_3, "encourage_great"),
            10 => (LanguageDefine.Gamepage_Feedback_4, "encourage_awesome"),
            15 => (LanguageDefine.Gamepage_Feedback_5, "encourage_epic"),
            20 => (LanguageDefine.Gamepage_Feedback_6, "encourage_fantastic"),
            _ => (LanguageDefine.Gamepage_Feedback_6, "encourage_unstoppable"),
        };
        bonework.Text = boneworkGroup3.Text = I18NMgr.GetCurStr($"{key}");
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
