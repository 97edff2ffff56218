namespace GameScripts.Core.Enums;

/// <summary>The event keys of a level's flow. None carries arguments.</summary>
public enum GameEvent
{
    None,
    ReviveGame,
    ReviveGameWithExtra,
    ReviveGameWithShuffle,
    PlayNext,
    GameFailed,
    RewardEarned,
    ReviveRewardEarned,
    CoinsUpdate,
    SceneChange,
    UpdateProp,
    RemoveHolder,
    DebugChangeLevel,
    DebugPassLevel,
    DebugFailedLevel,
    MahjongStartCollected,
    MahjongCollected,
    OnNewDay,
}
