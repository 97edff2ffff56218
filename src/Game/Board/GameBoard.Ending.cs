using Anvil;

namespace MainGame;

/// <summary>The end of a level: won when every tile has merged, lost when the tray is full and nothing is on its way.</summary>
public sealed partial class GameBoard
{
    const float FailedDuration = 0.8f;

    /// <summary>The level may have been won or lost.</summary>
    void CheckGameEnd()
    {
        CheckGameFinished();
        CheckHolderDeadlock();
    }

    void CheckGameFinished()
    {
        if (IsGaming && Board.IsFinished) ShowGameFinished();
    }

    void CheckHolderDeadlock()
    {
        if (IsGaming && Board.IsFailed && !Holds.Any(BoardWork.PutsOffLoss)) TriggerHolderDeadlock();
    }

    void ShowGameFinished()
    {
        _screen.UpdateGameState(GameState.Finished);
        ClearHintStates();
        // The screen forgets the board with the level.
        OnBoardChanged();
        _level = 0;
        _screen.OnWon().Forget();
    }

    void TriggerHolderDeadlock()
    {
        if (LevelMgr.S.IsExtendedGuideLevel()) _screen.StartForceUndoGuide();
        else ShowGameFailed().Forget();
    }

    async Task ShowGameFailed()
    {
        var board = Board;
        _screen.UpdateGameState(GameState.Finished);
        foreach (var item in _items.Values) item.ShowFailed();
        await Wait.Seconds(FailedDuration);
        if (board == Board) _screen.OnLost();
    }

    /// <summary>The player leaves the level lost.</summary>
    public void ShowGivenUp()
    {
        foreach (var item in _items.Values) item.ShowGivenUp();
    }

    /// <summary>The tiles no longer look lost.</summary>
    void ClearFailedState()
    {
        foreach (var item in OnBoard()) item.CleanAllState();
    }
}
