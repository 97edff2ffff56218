using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>What the player gets to see for a pair: points, the combo, and a burst at every fifth of them.</summary>
public sealed partial class GamePanel
{
    const int FirstShownCombo = 3, MilestoneStep = 5;
    const float ScoreDuration = 0.5f;

    /// <summary>The template of the combo's banner.</summary>
    public ComboAnim comboAnim = null!;
    /// <summary>The same in words, for those who also get words of praise.</summary>
    public ComboAnim2 comboAnim2 = null!;
    /// <summary>For the combos 5, 10 and 15, and one for all that follow; then those for tiles of marble, diamond, metal and wood.</summary>
    public Particles[] newComboParticles = [];
    /// <summary>The older burst, the same at every milestone.</summary>
    public Particles[] comboParticles2 = [];

    public GamePanel_Score ScoreComponent = null!;

    [Bind] readonly Node Combo = null!;

    Node? _comboAnim;
    Tween? _scoreAnim;

    /// <summary>Points that fly bring the counter its score themselves.</summary>
    public static bool IsScoreFlying => GameVersionMgr.S.IsScoreV2() && GameVersionMgr.S.GetScoreGourp() > 0;

    /// <param name="perfect">The combo may last until the level's end.</param>
    public void PlayComboChangeAnim(int combo, bool perfect)
    {
        var wordGroup = GameVersionMgr.S.GetEncourageWordGroup();
        var isMilestone = combo % MilestoneStep == 0;
        // This group's banner stays until the next milestone.
        if (wordGroup == 2 && !isMilestone) return;
        CleanComboAnim();
        if (combo < FirstShownCombo) return;
        _comboAnim = (wordGroup == 3 ? comboAnim2.Node : comboAnim.Node).Clone(Combo);
        _comboAnim.Get<ComboAnim>()?.ShowCombo(combo);
        _comboAnim.Get<ComboAnim2>()?.ShowCombo(combo);
        if (isMilestone)
        {
            PlayComboParticles(combo);
            AudioHelper.S.PlaySoundShoot("maple_sound_2");
        }
        if (perfect) AudioHelper.S.PlaySoundShoot("combo_tile_sd");
        if (isMilestone && wordGroup > 0) PlayEncourageWord(combo);
    }

    /// <param name="deferScoreComponent">The points are on their way to the counter.</param>
    public void PlayScoreChangeAnim(int score, int combo, bool deferScoreComponent = false)
    {
        UpdateComboScore(combo);
        if (!deferScoreComponent) ScoreComponent.SetScore(score);
        CountScoreTo(score);
    }

    void PlayComboParticles(int combo)
    {
        if (!GameVersionMgr.S.IsNewComboParticle())
        {
            foreach (var particles in comboParticles2) particles.Play();
            return;
        }
        var index = combo < 20 ? combo / MilestoneStep - 1 : GameVersionMgr.S.GetMahjongSkinGroup() switch
        {
            1 => 5,
            2 => 6,
            3 => 4,
            4 => 7,
            _ => 3,
        };
        newComboParticles[index].Play();
        Holder.PlayFrameEffect();
    }

    void UpdateComboScore(int combo)
    {
        TopOld.UpdateCombo(combo);
        ScoreComponent.SetCombo(combo);
    }

    void CountScoreTo(int score)
    {
        _scoreAnim?.Kill();
        _scoreAnim = Moves.Value(_score, score, ScoreDuration, value => TopOld.UpdateScore(_score = (int)MathF.Round(value))).With(this);
    }

    /// <summary>The counter takes the header's place, but not in lessons, which show neither.</summary>
    void RefreshScoreView()
    {
        var isLesson = LevelMgr.S.IsGuideLevel();
        ScoreComponent.Node.Active = !isLesson && GameVersionMgr.S.GetScoreGourp() > 0;
        TopOld.Node.Active = !isLesson && !ScoreComponent.Node.Active;
    }

    void CleanComboAnim()
    {
        _comboAnim?.Destroy();
        _comboAnim = null;
    }
}
