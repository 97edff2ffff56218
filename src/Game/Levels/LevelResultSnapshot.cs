namespace MainGame.Manager;

/// <summary>The figures of a level, for the reports.</summary>
public sealed class LevelResultSnapshot(int level, LevelInfo? info, LevelSeed? seed, LevelCache cache)
{
    public readonly int level = level;
    public readonly string levelFile = LevelMgr.GetLevelFileName(info);
    public readonly int tileAmount = info?.count ?? 0;
    /// <summary>Tiles that could be paired at once.</summary>
    public readonly int tileStart = 2 * (seed?.initialRemovablePairs ?? 0);
    public readonly int tileCounts = seed?.groups?.Count ?? 0;
    public readonly int danger = (int)MathF.Round((seed?.dangerFactor ?? 0) * 100);
    public readonly int passTime = (int)MathF.Round(cache.time);
    public readonly int adTimes = cache.adTimes;
    public readonly int revive = cache.revive;
    public readonly int undo = cache.undo;
    public readonly int shuffle = cache.shuffle;
    public readonly int hint = cache.hint;
    public readonly int failedCount = cache.failedCount;
    public readonly int flyUsed = cache.flyUsed;
}
