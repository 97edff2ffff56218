using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>What the player gets to see for a pair: points, the combo, and a burst at every fifth of them.</summary>
public sealed partial class GamePanel
{
    const int FirstShownCombo = 3, MilestoneStep = 5;
    const float ScoreDuration = 0.5f;

    /// <summary>The template of the combo's banner.</summary>
    public Node comboAnim = null!;
    /// <summary>For the combos 5, 10 and 15, and one for all that follow.</summary>
    public Particles[] newComboParticles = [];

    [Bind] readonly Node Combo = null!;

    Node? _comboAnim;
    Tween? _scoreAnim;

    /// <param name="perfect">The combo may last until the level's end.</param>
    public void PlayComboChangeAnim(int combo, bool perfect)
    {
        CleanComboAnim();
        if (combo < FirstShownCombo) return;
        _comboAnim = comboAnim.Clone(Combo);
        _comboAnim.Get<ComboAnim>()!.ShowCombo(combo);
        if (combo % MilestoneStep == 0)
        {
            newComboParticles[Math.Min(combo / MilestoneStep, newComboParticles.Length) - 1].Play();
            Holder.holder.PlayFrameEffect();
            AudioHelper.S.PlaySoundShoot("maple_sound_2");
        }
        if (perfect) AudioHelper.S.PlaySoundShoot("combo_tile_sd");
    }

    public void PlayScoreChangeAnim(int score, int combo, bool perfect)
    {
        TopOld.UpdateCombo(combo);
        CountScoreTo(score);
    }

    void CountScoreTo(int score)
    {
        _scoreAnim?.Kill();
        _scoreAnim = Moves.Value(_score, score, ScoreDuration, value => TopOld.UpdateScore(_score = (int)MathF.Round(value))).With(this);
    }

    void CleanComboAnim()
    {
        _comboAnim?.Destroy();
        _comboAnim = null;
    }
}
