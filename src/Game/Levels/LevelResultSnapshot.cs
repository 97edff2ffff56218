namespace MainGame.Manager;

/// <summary>The figures of a won level, stored until they are reported.</summary>
public sealed class LevelResultSnapshot
{
    public int level;
    public string levelFile = "";
    public int tileAmount;
    /// <summary>Tiles that could be paired at once.</summary>
    public int tileStart;
    public int tileCounts;
    public int danger;
    public int passTime;
    public int adTimes;
    public int revive;
    public int undo;
    public int shuffle;
    public int hint;
    public int failedCount;
    public int flyUsed;

    /// <summary>An empty one, to be read from the store.</summary>
    public LevelResultSnapshot() { }

    public LevelResultSnapshot(int level, LevelInfo? info, LevelSeed? seed, LevelCache cache)
    {
        this.level = level;
        levelFile = LevelMgr.S.GetLevelFileName(info);
        tileAmount = info?.count ?? 0;
        tileStart = 2 * (seed?.initialRemovablePairs ?? 0);
        tileCounts = seed?.groups?.Count ?? 0;
        danger = (int)MathF.Round((seed?.dangerFactor ?? 0) * 100);
        passTime = (int)MathF.Round(cache.time);
        (adTimes, revive, failedCount, flyUsed) = (cache.adTimes, cache.revive, cache.failedCount, cache.flyUsed);
        (undo, shuffle, hint) = (cache.undo, cache.shuffle, cache.hint);
    }
}
