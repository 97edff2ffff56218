namespace MainGame;

/// <summary>The game's event keys, in one range of numbers with those of the framework.</summary>
public enum EventID
{
    OnBannerChange = 1001,
    OnNetStateChange = 1002,
    OnCoinRefresh = 1003,
    OnCoinEffectHit = 1004,
    OnFRCFetchFinish = 1005,
    OnFadeMask = 1006,
    AdjustEventSuccess = 1007,
    AdjustEventFailure = 1008,
    LevelEnter = 1009,
    LevelPass = 1010,
    OnCollectLevelReward = 1011,
    OnPieceMerge = 1012,
    OnUMPFailed = 1013,
    OnUMPShow = 1014,
}
