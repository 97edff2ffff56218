using Anvil;
using Tilewren.Rules;
using WrynFramework;

namespace MainGame;

/// <summary>Pairs that leave the tray: points, combo and what the player sees of them.</summary>
public sealed partial class GameBoard
{
    ComboScore _score = new();
    HolderFeedback _feedback = new(new Holder());

    /// <summary>A tray that is emptied after a tight spot gets an effect, to which the combo's number makes way.</summary>
    static bool CelebratesClearTray => GameVersionMgr.S.IsCleanTray() && !LevelMgr.S.IsGuideLevel();

    public int Score => _score.Score;
    public int MaxCombo => _score.MaxCombo;
    public bool ComboInterrupted => _score.ComboInterrupted;

    /// <summary>The level is played again: what came to the tray meanwhile merges, and what had to wait happens.</summary>
    public Task ResumeFromPause() => CheckHolderMatch();

    /// <summary>A tile was tapped that can't be taken: it says so, and the combo ends.</summary>
    public void OnCleanCombo(MahjongItem item)
    {
        boardAnim.PlayMahjongMinusScoreAnim(item);
        _score.CleanCombo();
        _screen.OnComboBroken(Score);
    }

    /// <summary>Merges all that matches in the tray. Ends, with the level if this was its last move, when the tiles are gone.</summary>
    async Task CheckHolderMatch()
    {
        var board = Board;
        List<Task> merges = [];
        while (IsGaming && board.Holder.FindPair() is var (first, second)) merges.Add(HandleHolderMerge(first, second));
        await Task.WhenAll(merges);
        if (board == Board) CheckGameEnd();
    }

    async Task HandleHolderMerge(Tile first, Tile second)
    {
        var clearsTray = CelebratesClearTray && _feedback.ShouldTriggerHolderClearAfterRemove(first, second, Now);
        var place = (_items[first].Node.Position + _items[second].Node.Position) / 2;
        Board.Merge(first, second);
        cardHolder.Detach(_items[first]);
        cardHolder.Detach(_items[second]);
        cardHolder.RefreshLayout().Forget();
        cardHolder.HideBreathingLight();
        HandlerHintState(first, second);

        var points = _score.UpdateCombo(LevelMgr.S.IsGuideLevel());
        if (points > 0) Log.logYellow($"[SCORE] UpdateCombo: {_score.Combo}, AddScore: {points}");
        KeepScore();
        CheckAndAnimateBoardLayout().Forget();
        var merge = ShowMerge(first, second, points, clearsTray);
        CheckStreakStarTrigger(first, second, merge, place);
        await CheckRemovalCardTrigger(first, second, merge);
    }

    /// <summary>Pairs that are kept as merged have their points.</summary>
    void KeepScore() => LevelMgr.S.UpdateScore(_score.After(Board.PromisedCount));

    async Task ShowMerge(Tile first, Tile second, int points, bool clearsTray)
    {
        var board = Board;
        try
        {
            await PlayMergeAnim(_items[first], _items[second], points, clearsTray);
        }
        finally
        {
            // The effect has given the tiles back to their pool.
            if (board == Board) _ = _items.Remove(first) && _items.Remove(second);
        }
        if (board != Board) return;
        CheckCriticalMoment();
        if (CelebratesClearTray && !Items.Any(item => item.Merged) && _feedback.TryTriggerHolderClearEffect(Now)) TriggerHolderClearEffect();
    }

    public void TriggerHolderClearEffect()
    {
        Log.logYellow("[HolderClear] Triggered");
        _screen.OnTrayCleared();
    }

    Task PlayMergeAnim(MahjongItem first, MahjongItem second, int points, bool clearsTray)
    {
        VibrateHelper.TouchVibrate();
        var isSilent = clearsTray || Board.IsFinished && LevelMgr.S.IsExtendedGuideLevel();
        var pair = new MergedPair(points, Score, _score.Combo)
        {
            IsPerfect = _comboMahjong is not null,
            IsLast = Board.IsFinished,
            IsSilent = isSilent,
            IsTurnaround = !isSilent && _feedback.TryShowTurnaround(),
        };
        _comboMahjong = LevelMgr.S.IsGuideLevel() ? null : GameComboSimulate.CheckPerfectCombo(Board, pair.Combo, _random);
        return _screen.ShowMerge(first, second, pair);
    }

    /// <summary>The tray glows while one slot is left.</summary>
    void CheckCriticalMoment()
    {
        if (!GameVersionMgr.S.IsCrunchTime() || !_feedback.CheckCriticalMoment()) return;
        var (landed, capacity) = (Board.Holder.LandedCount, Board.Holder.Capacity);
        Log.logYellow(_feedback.IsCriticalMoment ? $"[CriticalMoment] Enter, holder:{landed}/{capacity}" : $"[CriticalMoment] Exit, empty:{capacity - landed}");
        if (_feedback.IsCriticalMoment) _screen.OnCriticalMomentEnter();
        else _screen.OnCriticalMomentExit();
    }

    static float Now => (float)Stage.Current.Clock.Time;
}
