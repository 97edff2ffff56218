namespace MainGame;

/// <summary>The game's event keys, in one range of numbers with those of the framework.</summary>
public enum EventID
{
    OnBannerChange = 1001,
    OnNetStateChange,
    OnCoinRefresh,
    OnCoinEffectHit,
    OnFRCFetchFinish,
    OnFadeMask,
    /// <summary>With the event's token and the answer.</summary>
    AdjustEventSuccess,
    /// <summary>With the event's token and the answer.</summary>
    AdjustEventFailure,
    /// <summary>With the level's number.</summary>
    LevelEnter,
    /// <summary>With the level's number.</summary>
    LevelPass,
    OnCollectLevelReward,
    OnPieceMerge,
    OnUMPFailed,
    OnUMPShow,
}
