using System.Numerics;
using Anvil;
using GameScripts.Core.Enums;
using MainGame.Manager;

namespace MainGame;

/// <summary>What the board tells the level screen.</summary>
public sealed partial class GamePanel
{
    /// <summary>The level ended, and the board has said its farewell. Until there is a screen for it, the next level follows.</summary>
    public void GameFinished(GameResult result)
    {
        if (result != GameResult.PassedLevel) return;
        LevelMgr.S.UpdateGameLevel();
        GameBoard.CreateGame(guide: false).Forget();
    }

    public void ShowTouchMask() => touchMask.Active = true;
    public void HideTouchMask() => touchMask.Active = false;

    /// <summary>Says what the current lesson is about.</summary>
    public void UpdateGuide(int guideType) { }

    /// <summary>Points the hand at a tile, or puts it away.</summary>
    public void UpdateGuideTouch(MahjongItem? item, bool force) => GameGuide_GameGuide.UpdateGuideTouch(item);

    public void CleanGuide() => GameGuide_GameGuide.CleanGuide(LevelMgr.S.Level).Forget();

    /// <param name="mergeCount">How many pairs can be made now.</param>
    public void UpdateLevelState(int mergeCount, int score) { }

    /// <summary>A pair left: the flying magnet's clock starts over.</summary>
    public void OnEliminationForFlyingItem() { }

    /// <summary>The tile that was taken from this place turned the game around.</summary>
    public void OnMahjongClickedForCollectV2(MahjongItem clicked, Vector3 clickedWorldPos) { }

    public void PlayComboChangeAnim(int combo, bool perfect) { }
    public void PlayScoreChangeAnim(int score, int combo, bool perfect) { }
    public void PlayTurnaroundEncouragement() { }
    public void PlayHolderClearEffect() { }
    public void ShowPassLevelAnim() { }
    public Task ShowPassWordEncouragement(CancellationToken token) => Task.CompletedTask;
    public Task ShowGuideEncouragement(CancellationToken token) => Task.CompletedTask;
    public void StartForceUndoGuide() { }
}
