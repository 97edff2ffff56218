using Anvil;
using GameScripts.Core.Enums;
using MainGame.Manager;

namespace MainGame;

/// <summary>What the board tells the level screen.</summary>
public sealed partial class GamePanel
{
    public GameBoard GameBoard = null!;

    /// <summary>A booster is at work: the others wait.</summary>
    [NotAuthored] public bool m_IsUsingProp;

    readonly List<CancellationTokenSource> _cts = [];

    [NotAuthored] public GameState gameState { get; private set; }

    public void UpdateGameState(GameState state)
    {
        gameState = state;
        if (state == GameState.Gaming) GameBoard.ResumeFromPause().Forget();
    }

    /// <summary>Is cancelled when the screen closes.</summary>
    public CancellationTokenSource GetCancellationTokenSource()
    {
        var source = CancellationTokenSource.CreateLinkedTokenSource(Node.Destroyed);
        _cts.Add(source);
        return source;
    }

    /// <summary>The next lesson begins on the same board.</summary>
    public void UpdateNextGuideLevel()
    {
        UpdateNextLevel();
        LevelMgr.S.UpdateGameLevel();
        GameBoard.CreateGame(guide: true).Forget();
    }

    public void UpdateNextLevel() => LevelMgr.S.UpdateAndLoadNextLevel();

    /// <summary>The level ended, and the board has said its farewell.</summary>
    public void GameFinished(GameResult result) { }

    public void UpdateLevelState(int mergeCount, int score) { }
    public void PlayComboChangeAnim(int combo, bool perfect) { }
    public void PlayScoreChangeAnim(int score, int combo, bool perfect) { }
    public void PlayTurnaroundEncouragement() { }
    public void PlayHolderClearEffect() { }
    public void ShowPassLevelAnim() { }
    public Task ShowPassWordEncouragement(CancellationToken token) => Task.CompletedTask;
    public Task ShowGuideEncouragement(CancellationToken token) => Task.CompletedTask;
    public void CleanGuide() { }
    public void StartForceUndoGuide() { }

    /// <summary>A pair left: the flying magnet's clock starts over.</summary>
    public void OnEliminationForFlyingItem() { }

    /// <summary>The tile that was taken from this place turned the game around.</summary>
    public void OnMahjongClickedForCollectV2(MahjongItem clicked, System.Numerics.Vector3 clickedWorldPos) { }

    /// <summary>Keeps all touches from the screen.</summary>
    public void ShowTouchMask() { }
    public void HideTouchMask() { }
}
