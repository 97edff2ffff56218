using WrynFramework;

namespace MainGame;

/// <summary>What follows the end of a level.</summary>
public sealed partial class GamePanel
{
    /// <summary>The most points that the won level had.</summary>
    int _maxScore;

    /// <summary>The level was won: the next one is loaded, and shown once the player has seen the result.</summary>
    public void UpdateNextLevel()
    {
        _maxScore = LevelMgr.S.GetMaxScore();
        LevelMgr.S.UpdateAndLoadNextLevel();
    }

    /// <summary>The next lesson follows at once, on the same board.</summary>
    public void UpdateNextGuideLevel()
    {
        if (LevelMgr.S.IsGuideLevel()) EventHelper.LogEvent(FirebaseEvent.Guide(LevelMgr.S.GuideName, "End"));
        UpdateNextLevel();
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

    void OnPassed()
    {
        var data = GameData.S;
        AnalyseData.S.AddPassLevelCount();
        data.AddTodayClearRecord(1);
        StreakStarMgr.S.TryAddStreak();
        CountWinStreak(data);
        var tiles = ReportGameFinish();
        if (!RateUsMgr.S.CheckAndShowRateUs(ShowResult)) ShowInterstitialAd(win: true, ShowResult);

        void ShowResult()
        {
            _scoreAnim?.Kill(complete: true);
            SucceedPanel.ShowSucceedPanel(_maxScore, _score, GetRating(tiles));
        }
    }

    /// <summary>Fills the box of the win streak, for players who have one.</summary>
    static void CountWinStreak(GameData data)
    {
        var restarted = LevelMgr.S.LevelCache.restart > 0;
        switch (GameVersionMgr.S.GetWinstreak32Group())
        {
            case 1 when restarted:
                data.ResetWinStreak32Progress();
                data.AddWinStreak32Progress();
                break;
            case 1 when data.receivedPassReward > 0:
            case 2 when !restarted:
                data.AddWinStreak32Progress();
                break;
        }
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
            // The lost level stays on the screen, and the only way is home.
            if (page.IsGivenUp) _backGroup.IgnoresOuter = true;
        }), LevelMgr.S.LevelInfo?.count ?? 0, GameBoard.GetMahjongCount(), GameBoard.GetHolderIconIdsSnapshot());

    void Revive(Action revive)
    {
        LevelMgr.S.UpdateRevive();
        ResetFlyingItemState();
        revive();
    }
}
