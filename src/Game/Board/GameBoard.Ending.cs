using Anvil;

namespace MainGame;

/// <summary>The end of a level: won when every tile has merged, lost when the tray is full and nothing is on its way.</summary>
public sealed partial class GameBoard
{
    const float FinishDelay = 0.1f, NextGuideDelay = 0.5f, PassAnimDuration = 0.3f, FailedDuration = 0.8f;

    bool _isFinishing;

    void CheckGameEnd()
    {
        // What a shuffle saves at its end would bring an ended level back.
        if (!IsGaming || _isFinishing || _isShuffling) return;
        if (Board.IsFinished) ShowGameFinished().Forget();
        // A booster that pulls pairs may free the tray yet.
        else if (Board.IsFailed && _eliminations == 0) TriggerHolderDeadlock();
    }

    async Task ShowGameFinished()
    {
        _isFinishing = true;
        ClearHintStates();
        _panel.UpdateGameState(GameState.Finished);
        var closing = _panel.GetCancellationTokenSource().Token;
        await Wait.Seconds(FinishDelay, closing);
        _panel.CleanGuide();
        if (LevelMgr.S.IsGuideLevel())
        {
            if (LevelMgr.S.IsExtendedGuideLevel()) await _panel.ShowGuideEncouragement(closing);
            else await Wait.Seconds(NextGuideDelay, closing);
            LevelMgr.S.CleanLevelCache();
            _panel.UpdateNextGuideLevel();
            return;
        }

        LevelMgr.S.CacheLevelResultSnapshot();
        // Together: a game that is killed before wins again from the finished board, and one killed after has won.
        LevelMgr.S.CleanLevelCache();
        _panel.UpdateNextLevel();
        await Wait.Seconds(FinishDelay, closing);
        _panel.ShowPassLevelAnim();
        await Wait.Seconds(PassAnimDuration, closing);
        if (_panel.ShouldShowPassWordEncouragement) await _panel.ShowPassWordEncouragement(closing);
        _panel.GameFinished(GameResult.PassedLevel);
    }

    void TriggerHolderDeadlock()
    {
        if (LevelMgr.S.IsExtendedGuideLevel()) _panel.StartForceUndoGuide();
        else ShowGameFailed().Forget();
    }

    async Task ShowGameFailed()
    {
        var board = Board;
        _panel.UpdateGameState(GameState.Finished);
        SaveBoard(finished: true);
        foreach (var item in _items.Values) item.ShowFailed();
        await Wait.Seconds(FailedDuration);
        if (board == Board) _panel.GameFinished(GameResult.Revive);
    }
}
