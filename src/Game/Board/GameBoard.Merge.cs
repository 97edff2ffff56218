using Anvil;
using Tilewren.Rules;
using WrynFramework;

namespace MainGame;

/// <summary>Pairs that leave the tray: points, combo and what the player sees of them.</summary>
public sealed partial class GameBoard
{
    ComboScore _score = new();
    HolderFeedback _feedback = new(new Holder());

    public int Score => _score.Score;
    public int MaxCombo => _score.MaxCombo;
    public bool ComboInterrupted => _score.ComboInterrupted;

    /// <summary>The level is played again: what came to the tray meanwhile merges, and what had to wait happens.</summary>
    public Task ResumeFromPause() => MergePairs();

    /// <summary>A tile was tapped that can't be taken: it says so, and the combo ends.</summary>
    public void OnCleanCombo(MahjongItem item)
    {
        boardAnim.PlayMahjongMinusScoreAnim(item);
        _score.CleanCombo();
        _panel.PlayComboChangeAnim(0, perfect: false);
        _panel.PlayScoreChangeAnim(Score, 0);
    }

    /// <summary>Merges all that matches in the tray. Ends, with the level if this was its last move, when the tiles are gone.</summary>
    async Task MergePairs()
    {
        var board = Board;
        List<Task> merges = [];
        while (IsGaming && board.Holder.FindPair() is var (first, second)) merges.Add(Merge(first, second));
        await Task.WhenAll(merges);
        if (board == Board) CheckGameEnd();
    }

    async Task Merge(Tile first, Tile second)
    {
        var clearsTray = _feedback.ShouldTriggerHolderClearAfterRemove(first, second, Now);
        var place = (_items[first].Node.Position + _items[second].Node.Position) / 2;
        Board.Merge(first, second);
        cardHolder.Detach(_items[first]);
        cardHolder.Detach(_items[second]);
        cardHolder.RefreshLayout().Forget();
        cardHolder.HideBreathingLight();
        if (_hint?.Contains(first) == true || _hint?.Contains(second) == true) ClearHintStates();

        var points = _score.UpdateCombo(LevelMgr.S.IsGuideLevel());
        Log.logYellow($"[SCORE] UpdateCombo: {_score.Combo}, AddScore: {points}");
        LevelMgr.S.UpdateScore(Score);
        SaveBoard();
        UpdateCanMergeCount();
        CheckAndAnimateBoardLayout().Forget();
        _panel.OnEliminationForFlyingItem();
        foreach (var tile in new[] { first, second })
            if (tile.IsRemovalCard && !IsPerfectAnim) _removalCards.Enqueue(tile.RemovalCardCount);
        var merge = ShowMerge(first, second, points, clearsTray);
        if (first.IsStreakStarCard && second.IsStreakStarCard) Eliminate(() => ExecuteStreakStarElimination(merge, place)).Forget();
        if (_removalCards.Count > 0 && !IsRemovalCardEliminating) await Eliminate(() => ProcessRemovalCardQueue(merge));
        else await merge;
    }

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
        if (!GameVersionMgr.S.IsCleanTray() || LevelMgr.S.IsGuideLevel() || Items.Any(item => item.Merged) || !_feedback.TryTriggerHolderClearEffect(Now)) return;
        Log.logYellow("[HolderClear] Triggered");
        _panel.PlayHolderClearEffect().Forget();
    }

    async Task PlayMergeAnim(MahjongItem first, MahjongItem second, int points, bool clearsTray)
    {
        var (total, combo, perfect, isLast) = (Score, _score.Combo, _comboMahjong is not null, Board.IsFinished);
        _comboMahjong = LevelMgr.S.IsGuideLevel() ? null : GameComboSimulate.CheckPerfectCombo(Board, combo, _random);
        VibrateHelper.TouchVibrate();
        var silent = clearsTray || isLast && LevelMgr.S.IsExtendedGuideLevel();
        var counter = GamePanel.IsScoreFlying && points > 0 ? _panel.ScoreComponent : null;
        var score = new MergeScore(points, silent ? 0 : combo)
        {
            ScoreCombo = combo,
            FlyTarget = counter?.root.Position ?? default,
            OnArrived = counter is null ? null : () => counter.PlayArrivalAnim(total, combo),
        };
        Action? comboCallback = silent ? null : ShowCombo;
        if (!isLast || !_panel.ShouldShowLastPairAnim) await boardAnim.PlayMergeAnim(first, second, score, comboCallback);
        else if (_panel.IsLastPairDownAnim) await boardAnim.PlayLastPairMergeDownAnim(first, second, score, comboCallback);
        else await boardAnim.PlayLastPairMergeAnim(first, second, score, comboCallback);
        // Later merges have counted by now: the header must not fall back behind them.
        _panel.PlayScoreChangeAnim(Score, combo, deferScoreComponent: counter is not null);

        void ShowCombo()
        {
            _panel.PlayComboChangeAnim(combo, perfect);
            if (!_feedback.TryShowTurnaround()) return;
            Log.logYellow("[CriticalMoment] Turnaround triggered");
            _panel.PlayTurnaroundEncouragement();
        }
    }

    /// <summary>Shows how many pairs can be made now.</summary>
    void UpdateCanMergeCount() => _panel.UpdateLevelState(Board.MergeCount, Score);

    /// <summary>The tray glows while one slot is left.</summary>
    void CheckCriticalMoment()
    {
        if (!GameVersionMgr.S.IsCrunchTime() || !_feedback.CheckCriticalMoment()) return;
        var (landed, capacity) = (Board.Holder.LandedCount, Board.Holder.Capacity);
        Log.logYellow(_feedback.IsCriticalMoment ? $"[CriticalMoment] Enter, holder:{landed}/{capacity}" : $"[CriticalMoment] Exit, empty:{capacity - landed}");
        if (_feedback.IsCriticalMoment) cardHolder.ShowBreathingLight();
        else cardHolder.HideBreathingLight();
    }

    static float Now => (float)Stage.Current.Clock.Time;
}
