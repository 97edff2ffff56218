using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>What follows the end of a level.</summary>
public sealed partial class GamePanel
{
    const float FinishDelay = 0.1f, NextGuideDelay = 0.5f, PassAnimDuration = 0.3f;

    /// <summary>The most points that the won level had.</summary>
    int _maxScore;
    bool _winStreakProgressChanged;
    /// <summary>The win was the day's first.</summary>
    bool _dailyVictory;

    public async Task OnWon()
    {
        var closing = GetCancellationTokenSource();
        try
        {
            await LeaveWonLevel(closing.Token);
        }
        finally
        {
            CancelAwaitKit(closing);
        }
    }

    async Task LeaveWonLevel(CancellationToken closing)
    {
        await Wait.Seconds(FinishDelay, closing);
        CleanGuide();
        if (LevelMgr.S.IsGuideLevel())
        {
            if (LevelMgr.S.IsExtendedGuideLevel()) await ShowGuideEncouragement(closing);
            else await Wait.Seconds(NextGuideDelay, closing);
            // First: all lessons are level 1, and the next one would begin with this board.
            LevelMgr.S.CleanLevelCache();
            UpdateNextGuideLevel();
            return;
        }

        LevelMgr.S.CacheLevelResultSnapshot();
        // A game that is killed in between has won already, and the old board means nothing to the next level.
        UpdateNextLevel();
        LevelMgr.S.CleanLevelCache();
        await Wait.Seconds(FinishDelay, closing);
        ShowPassLevelAnim();
        await Wait.Seconds(PassAnimDuration, closing);
        if (ShouldShowPassWordEncouragement) await ShowPassWordEncouragement(closing);
        GameFinished(GameResult.PassedLevel);
    }

    void IBoardScreen.OnLost() => GameFinished(GameResult.Revive);

    /// <summary>
    /// The level was won: the next one is loaded, and shown once the player has seen the result. What the win earns is kept
    /// in the same moment, so that a game that is killed now has both or neither.
    /// </summary>
    public void UpdateNextLevel()
    {
        LoadNextLevel();
        AnalyseData.S.AddPassLevelCount();
        GameData.S.AddTodayClearRecord(1);
        StreakStarMgr.S.TryAddStreak();
        _winStreakProgressChanged = RewardChest.Add(LevelMgr.S.Level, restarted: LevelMgr.S.LevelCache.restart > 0);
        _dailyVictory = GameUtility.IsDailySign() && DailySignMgr.S.TrySignToday();
    }

    /// <summary>The next lesson follows at once, on the same board.</summary>
    public void UpdateNextGuideLevel()
    {
        if (LevelMgr.S.IsGuideLevel()) EventHelper.LogEvent(FirebaseEvent.Guide(LevelMgr.S.GuideName, "End"));
        LoadNextLevel();
        InitView();
        CreateGame(guide: true);
    }

    public void ShowPassLevelAnim() => Holder.GameFinished();

    /// <summary>The board has ended a level and said its farewell.</summary>
    public void GameFinished(GameResult result)
    {
        UpdateGameState(GameState.Finished);
        if (result == GameResult.PassedLevel) OnPassed();
        else if (result == GameResult.Revive) OnLost();
    }

    /// <summary>What the player sees between a won level and the next one, in this order; each step leads to the one below.</summary>
    void OnPassed()
    {
        var tiles = ReportGameFinish();
        DanmuComponent.OnLevelPassed();

        // How do you like the game? Where that isn't asked, an advertisement may come.
        if (!RateUsMgr.S.CheckAndShowRateUs(ShowDailySign)) ShowInterstitialAd(win: true, ShowDailySign);

        // The calendar, after the first win of a day. A new player has seen enough on the first one.
        void ShowDailySign()
        {
            if (_dailyVictory && !GameUtility.IsFirstDay()) DailySignPanel.Show(DailySignPanel.AfterVictory, ShowResult);
            else ShowResult();
        }

        // It opens the chest when that is full. Its button leads on: through the next landscape, where one begins.
        void ShowResult()
        {
            _scoreAnim?.Kill(complete: true);
            if (GameVersionMgr.S.GetWinstreak32Group() > 0) SucceedWinstreakPanel.ShowSucceedPanel(_maxScore, _score, _winStreakProgressChanged);
            else SucceedPanel.ShowSucceedPanel(_maxScore, _score, GetRating(GameBoard.MaxCombo, tiles));
        }
    }

    void LoadNextLevel()
    {
        _maxScore = LevelMgr.S.GetMaxScore();
        LevelMgr.S.UpdateAndLoadNextLevel();
    }

    void OnLost()
    {
        ReportGameFail();
        LevelMgr.S.UpdateFailedCount();
        OpenRevivePanel();
    }

    void OpenRevivePanel() =>
        UIMgr.S.OpenPanel<GameFailedPanel>(page => page.RegisterCloseAction(() =>
        {
            if (!page.IsGivenUp) return;
            GameBoard.ShowGivenUp();
            LeaveOnlyBack(true);
        }), LevelMgr.S.LevelInfo?.count ?? 0, GameBoard.GetMahjongCount(), GameBoard.GetHolderIconIdsSnapshot());

    /// <summary>A lost level that was given up stays on the screen, and the only way is home: what no longer answers is dimmed.</summary>
    void LeaveOnlyBack(bool only)
    {
        _backGroup.IgnoresOuter = only;
        foreach (var group in (ReadOnlySpan<Group>)[_settingsGroup, _boostersGroup, FlyMagnet.canvasGroup]) group.FadeTo(only ? 0.4f : 1, 0.3f);
    }

    void Revive(Action revive)
    {
        LevelMgr.S.UpdateRevive();
        _magnet.ResetFlyingItemState();
        revive();
    }
}
