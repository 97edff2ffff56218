using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>What the player gets to see for a pair: points, the combo, and a burst at every fifth of them.</summary>
public sealed partial class GamePanel
{
    const int FirstShownCombo = 3, MilestoneStep = 5, NoScore = -1;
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

    /// <summary>What the header shows, and what it counts up to.</summary>
    int _score, _countedScore;

    /// <summary>Points that fly bring the counter its score themselves.</summary>
    public static bool IsScoreFlying => GameVersionMgr.S.IsScoreV2() && GameVersionMgr.S.GetScoreGourp() > 0;

    public void UpdateLevelState(int mergeCount, int score)
    {
        TopOld.UpdateMatches(mergeCount);
        if (score == _countedScore) return;
        CountScoreTo(score);
        if (gameState != GameState.Gaming || !IsScoreFlying) ScoreComponent.SetScore(score);
    }

    public async Task ShowMerge(MahjongItem first, MahjongItem second, MergedPair pair)
    {
        _magnet.OnEliminationForFlyingItem();
        var flies = IsScoreFlying && pair.Points > 0;
        var score = new MergeScore(pair.Points, pair.IsSilent ? 0 : pair.Combo)
        {
            ScoreCombo = pair.Combo,
            FlyTarget = flies ? ScoreComponent.root : null,
            OnArrived = flies ? () => ScoreComponent.PlayArrivalAnim(pair.Score, pair.Combo) : null,
        };
        Action? comboCallback = pair.IsSilent ? null : ShowCombo;
        var anim = GameBoard.boardAnim;
        if (!pair.IsLast || !ShouldShowLastPairAnim) await anim.PlayMergeAnim(first, second, score, comboCallback);
        else if (IsLastPairDownAnim) await anim.PlayLastPairMergeDownAnim(first, second, score, comboCallback);
        else await anim.PlayLastPairMergeAnim(first, second, score, comboCallback);
        // Later merges have counted by now: the header must not fall back behind them.
        PlayScoreChangeAnim(GameBoard.Score, pair.Combo, deferScoreComponent: flies);

        void ShowCombo()
        {
            PlayComboChangeAnim(pair.Combo, pair.IsPerfect);
            if (pair.IsTurnaround) PlayTurnaroundEncouragement();
        }
    }

    public void OnComboBroken(int score)
    {
        PlayComboChangeAnim(0, perfect: false);
        PlayScoreChangeAnim(score, 0);
    }

    /// <param name="perfect">The combo may last until the level's end.</param>
    public void PlayComboChangeAnim(int combo, bool perfect)
    {
        var wordGroup = GameVersionMgr.S.GetEncourageWordGroup();
        var isMilestone = combo % MilestoneStep == 0;
        // This group's banner stays until the next milestone.
        if (wordGroup == 2 && !isMilestone) return;
        CleanComboAnim();
        if (combo < FirstShownCombo) return;
        // The word for a way out keeps this place until it was read.
        if (_turnaroundWordAnim is not { Alive: true })
        {
            _comboAnim = (wordGroup == 3 ? comboAnim2 : comboAnim).Node.Clone(Combo);
            _comboAnim.Get<ComboAnim>()!.ShowCombo(combo);
        }
        if (isMilestone)
        {
            PlayComboParticles(combo);
            AudioHelper.S.PlaySoundShoot("maple_sound_2");
        }
        if (perfect) AudioHelper.S.PlaySoundShoot("combo_tile_sd");
        if (isMilestone && wordGroup > 0) PlayEncourageWord(combo);
    }

    public void ShowComboAnim(int combo, bool sound) => PlayComboChangeAnim(combo, perfect: sound);

    /// <summary>The combo may last until the level's end. The player isn't told yet.</summary>
    public Task ShowPerfectCombo() => Task.CompletedTask;

    public void HideAllComboParticles()
    {
        foreach (var particles in newComboParticles.Concat(comboParticles2)) particles.Stop();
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
        _countedScore = score;
        _scoreAnim?.Kill();
        _scoreAnim = Moves.Count(_score, score, ScoreDuration, value => TopOld.UpdateScore(_score = value)).With(this);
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
