using Anvil;

namespace MainGame.Manager;

/// <summary>What happened in the level so far: the counts for reports and rewards, and the board to go on with.</summary>
public sealed partial class LevelMgr
{
    LevelCache? _cache;

    /// <summary>The counts of the level on the screen, over all attempts.</summary>
    public LevelCache LevelCache
    {
        get
        {
            InitLevelCache();
            return _cache!;
        }
    }

    /// <summary>Begins the counts of a level that has none yet.</summary>
    public void InitLevelCache()
    {
        if (_cache?.level == Level) return;
        _cache = CPlayerPrefs.GetRecord<LevelCache>(Constants.KEY_USER_LEVEL_CACHE);
        if (_cache?.level == Level) return;
        _cache = new() { level = Level, guideLayer = -1 };
        SaveLevelCache();
    }

    /// <summary>A new board was dealt: the counts of the attempt start over.</summary>
    public void CreateGame() => ChangeLevelCache(static cache =>
    {
        (cache.score, cache.time, cache.flyUsed) = (0, 0, 0);
        (cache.undo, cache.shuffle, cache.hint) = (0, 0, 0);
        (cache.holderAccumulatedCount, cache.clickOperationCount, cache.holderExpanded) = (0, 0, false);
    });

    public void UpdateScore(int score) => ChangeLevelCache(cache => cache.score = score);
    public void UseShuffle() => ChangeLevelCache(static cache => cache.shuffle++);
    public void UseHint() => ChangeLevelCache(static cache => cache.hint++);
    public void UseUndo() => ChangeLevelCache(static cache => cache.undo++);
    public void UseFlyItem() => ChangeLevelCache(static cache => cache.flyUsed++);
    public void UseRewardAd() => ChangeLevelCache(static cache => cache.adTimes++);
    /// <summary>The holder has its extra slot for the rest of the attempt.</summary>
    public void UseExtraProp() => ChangeLevelCache(static cache => cache.holderExpanded = true);
    public void UpdateRevive() => ChangeLevelCache(static cache => cache.revive++);
    /// <summary>The lesson about special tiles is over.</summary>
    public void CleanGuideLayer() => ChangeLevelCache(static cache => (cache.guideLayer, cache.guide) = (-1, true));
    public void UpdateFailedCount() => ChangeLevelCache(static cache => cache.failedCount++);

    /// <param name="holderAdd">How full the holder is.</param>
    /// <param name="operationAdd">How many taps that took.</param>
    public void UpdateHolderStats(int holderAdd, int operationAdd) => ChangeLevelCache(cache =>
    {
        cache.holderAccumulatedCount += holderAdd;
        cache.clickOperationCount += operationAdd;
    });

    /// <summary>A frame was played. Kept with the next change.</summary>
    public void UpdatePlayedTime() => LevelCache.time += Stage.Current.Clock.Delta;

    /// <summary>A lost level begins anew: with its next colouring, and easier if it can be.</summary>
    public void UpdateRestart()
    {
        ChangeLevelCache(static cache =>
        {
            cache.holderExpanded = false;
            cache.seed++;
            cache.restart++;
        });
        ApplyLevelReduce();
    }

    /// <summary>The level was lost, and no other attempt has begun.</summary>
    public bool IsLeftLost => GetLeveCache() is { finished: true } board && board.level == Level;

    /// <summary>The board as it was left; null when there is none.</summary>
    public BoardCache? GetLeveCache() => CPlayerPrefs.GetRecord<BoardCache>(Constants.KEY_BOARD_PLAYED_CACHE);

    public void UpdateLevelCache(BoardCache? cache) => CPlayerPrefs.SetRecord(Constants.KEY_BOARD_PLAYED_CACHE, cache);

    public void CleanLevelCache() => UpdateLevelCache(null);

    /// <summary>Keeps the figures of a won level until they are reported: the next one takes its place before, and the game may be killed.</summary>
    public void CacheLevelResultSnapshot() =>
        CPlayerPrefs.SetRecord(Constants.KEY_USER_LEVEL_RESULT, new LevelResultSnapshot(Level, LevelInfo, GetCurrentSeedForReport(), LevelCache));

    /// <summary>The figures of the won level, once.</summary>
    public LevelResultSnapshot? ConsumeLevelResultSnapshot()
    {
        var snapshot = CPlayerPrefs.GetRecord<LevelResultSnapshot>(Constants.KEY_USER_LEVEL_RESULT);
        CPlayerPrefs.DeleteKey(Constants.KEY_USER_LEVEL_RESULT);
        return snapshot;
    }

    /// <summary>The colouring whose figures a finished level is reported with.</summary>
    public LevelSeed? GetCurrentSeedForReport() => LevelInfo?.seeds is not { Count: > 0 } seeds ? null
        : seeds[_activeSeedEntry is null ? Math.Clamp(LevelCache.seed, 0, seeds.Count - 1) : 0];

    void ChangeLevelCache(Action<LevelCache> change)
    {
        change(LevelCache);
        SaveLevelCache();
    }

    void SaveLevelCache() => CPlayerPrefs.SetRecord(Constants.KEY_USER_LEVEL_CACHE, _cache);
}
