/*
 * Decides which row of a table a level is played from. SelectLevelEntry tries the row fixed at the
 * level's number, then the tail or the loop, and otherwise draws from a pool chosen by the level
 * number. Its caller should follow a pool draw with RegisterSeedUsage, since only that adds the
 * row to the pool's memory. The memory is held by the LevelSeedStorage passed in, not by this
 * object, and a null result means that no row fits.
 */
using GameScripts.Model;
using WrynFramework;

namespace MainGame.Manager;

/// <summary>A level table, and which of its entries a level gets that wasn't played yet.</summary>
public sealed class LevelSeedConfig(string group, IEnumerable<LevelSeedEntry> entries)
{
    const string TailRecent = "TailRecent";
    const int TailInterval = 25;

    // By the last digit of the level.
    const string EarlyTailDiffs = "EBCDCDBDBC", TailDiffs = "FDEFDEEFDE";
    const int LastEarlyLevel = 30;

    /// <summary>
    /// Filtered and copied once, so later lookups don't run the caller's sequence again. Searches
    /// return the first match in table order.
    /// </summary>
    readonly LevelSeedEntry[] _allEntries = [.. entries.Where(entry => entry.LevelName.Length > 0)];

    /// <summary>The end of the table's name.</summary>
    public string Group => group;

    /// <summary>
    /// Finds nothing for a null name, as Equals is then false for every row.
    /// </summary>
    public LevelSeedEntry? GetEntry(string? name) =>
        Array.Find(_allEntries, entry => entry.LevelName.Equals(name, StringComparison.OrdinalIgnoreCase));

    public LevelSeedEntry? SelectLevelEntry(int level, LevelSeedStorage storage)
    {
        var own = Array.Find(_allEntries, entry => entry.Num == level);
        if (own is { LevelType: LevelSeedEntry.Fixed }) return own;
        // A tail or loop row isn't played at its own number: it is treated like a missing one. A
        // row of any other type skips both branches and leads to the pools.
        if (own is null or { LevelType: LevelSeedEntry.Tail or LevelSeedEntry.Loop })
        {
            if (Array.Exists(_allEntries, entry => entry.LevelType == LevelSeedEntry.Tail)) return SelectTailLevelEntry(level, storage);
            if (Array.Exists(_allEntries, entry => entry.LevelType == LevelSeedEntry.Loop)) return SelectLoopLevelEntry(level);
        }
        return SelectDefaultEntry(level, storage);
    }

    /// <summary>Remembers a level that was chosen, so that chance doesn't bring it again soon.</summary>
    public void RegisterSeedUsage(LevelSeedEntry entry, LevelSeedStorage storage) =>
        Remember(storage.GetRecent($"{entry.Pool}"), entry, GetPoolInterval(entry.Pool));

    LevelSeedEntry? SelectTailLevelEntry(int level, LevelSeedStorage storage)
    {
        // Keeps the index below from turning negative, as -7 % 10 is -7.
        if (level < 0)
        {
            Log.e($"[LevelMgr] Tail level diff not resolved for level {level}.");
            return null;
        }
        // Level 17 takes D from the early string, level 47 takes F from the later one, both at
        // index 7.
        var letter = $"{(level <= LastEarlyLevel ? EarlyTailDiffs : TailDiffs)[level % 10]}";
        var candidates = Array.FindAll(_allEntries, entry => entry.Diff.Equals(letter, StringComparison.OrdinalIgnoreCase));
        if (candidates.Length == 0)
        {
            Log.e($"[LevelMgr] Tail level diff {letter} has no entries.");
            return null;
        }
        // Only these two groups hold back recent tail rows; in others the same row may be drawn
        // twice running.
        if (group is not ("_1_3_0_A" or "_1_3_0_B")) return Draw(candidates);

        var recent = storage.GetRecent(TailRecent);
        var entry = PickSeedEntry(candidates, recent);
        Remember(recent, entry, TailInterval);
        return entry;
    }

    LevelSeedEntry? SelectLoopLevelEntry(int level)
    {
        // The loop begins after the highest fixed number, or at level 1 when nothing is fixed.
        var start = _allEntries.Where(entry => entry.LevelType == LevelSeedEntry.Fixed).Select(entry => entry.Num).DefaultIfEmpty().Max() + 1;
        if (level < start)
        {
            Log.e($"[LevelMgr] Loop level {level} is before loop start {start}.");
            return null;
        }
        LevelSeedEntry[] loop = [.. _allEntries.Where(entry => entry.LevelType == LevelSeedEntry.Loop).OrderBy(entry => entry.Num)];
        // Never divides by zero, as SelectLevelEntry comes here only when a loop row exists. With
        // start 31 and four rows, level 37 gives 6 % 4, the third row.
        return loop[(level - start) % loop.Length];
    }

    LevelSeedEntry? SelectDefaultEntry(int level, LevelSeedStorage storage)
    {
        if (level <= 0) return null;
        // The first three levels are Rookie, then each multiple of ten is Hard: 4 to 9 are Normal,
        // 10 is Hard.
        var pool = level <= 3 ? LevelSeedPoolType.Rookie : level % 10 == 0 ? LevelSeedPoolType.Hard : LevelSeedPoolType.Normal;
        var candidates = GetPool(pool);
        return candidates.Length == 0 ? null : PickSeedEntry(candidates, storage.GetRecent($"{pool}"));
    }

    LevelSeedEntry[] GetPool(LevelSeedPoolType pool) => Array.FindAll(_allEntries, entry => entry.Pool == pool);

    /// <summary>
    /// How many names the pool's memory keeps. Rookie keeps as many as it has rows, so each comes
    /// once before any returns; the minimum of 1 covers an empty pool.
    /// </summary>
    int GetPoolInterval(LevelSeedPoolType pool) => pool switch
    {
        LevelSeedPoolType.Rookie => Math.Max(1, GetPool(pool).Length),
        LevelSeedPoolType.Hard => 4,
        _ => 25,
    };

    /// <summary>One that wasn't chosen lately. When all were, the memory starts over.</summary>
    static LevelSeedEntry PickSeedEntry(LevelSeedEntry[] candidates, List<string> recent)
    {
        var fresh = Array.FindAll(candidates, entry => !recent.Contains(entry.LevelName));
        if (fresh.Length > 0) return Draw(fresh);
        // Clears the caller's list itself, so the whole pool is open to the draws that follow, not
        // just to this one.
        recent.Clear();
        return Draw(candidates);
    }

    static void Remember(List<string> recent, LevelSeedEntry entry, int limit)
    {
        // Removing first keeps a name from standing twice and using up two places of the limit.
        recent.Remove(entry.LevelName);
        recent.Add(entry.LevelName);
        recent.RemoveRange(0, Math.Max(0, recent.Count - limit));
    }

    /// <summary>
    /// Needs at least one entry; the callers check their candidates before they come here.
    /// </summary>
    static LevelSeedEntry Draw(LevelSeedEntry[] entries) => entries[RandomHelper.Range(0, entries.Length)];
}
