/*
 * Picks a table row for a level: the one fixed at its number, else a tail row by letter or a loop
 * row in turn, else a random one from a pool. SelectLevelEntry decides, and LevelMgr passes a new
 * choice to RegisterSeedUsage once its file has loaded. The rows are copied at construction, while
 * the memory of recent choices lives in the LevelSeedStorage that the caller hands in and has to
 * save. A null result sends LevelMgr on to a numbered file.
 */
using WrynFramework;

namespace MainGame.Manager;

public sealed partial class LevelMgr
{
    /// <summary>A level table, and which of its entries a level gets that wasn't played yet.</summary>
    public sealed class LevelSeedConfig(string group, IEnumerable<LevelSeedEntry> entries)
    {
        const string TailRecent = "TailRecent";
        const int TailInterval = 25;

        // By the last digit of the level.
        const string EarlyTailDiffs = "EBCDCDBDBC", TailDiffs = "FDEFDEEFDE";
        /// <summary>
        /// Inclusive: level 30 reads EarlyTailDiffs at index 0 and gets E, level 31 reads TailDiffs
        /// at index 1 and gets D.
        /// </summary>
        const int LastEarlyLevel = 30;

        /// <summary>
        /// Kept in table order, so the first row wins where a number or name occurs twice. A row
        /// without a file name is dropped, as there would be nothing to load.
        /// </summary>
        readonly LevelSeedEntry[] _allEntries = [.. entries.Where(entry => entry.LevelName.Length > 0)];

        /// <summary>The end of the table's name.</summary>
        public string Group => group;

        /// <summary>By the name of its file, in capitals or not.</summary>
        public LevelSeedEntry? GetEntry(string? name) =>
            Array.Find(_allEntries, entry => entry.LevelName.Equals(name, StringComparison.OrdinalIgnoreCase));

        public LevelSeedEntry? GetEntryByNum(int num) => Array.Find(_allEntries, entry => entry.Num == num);

        public LevelSeedEntry[] GetEntriesByLevelType(int levelType) => Array.FindAll(_allEntries, entry => entry.LevelType == levelType);

        /// <summary>
        /// A missing letter finds nothing, rather than the rows whose own letter is empty.
        /// </summary>
        public LevelSeedEntry[] GetEntriesByDiff(string? diff) => string.IsNullOrEmpty(diff) ? []
            : Array.FindAll(_allEntries, entry => entry.Diff.Equals(diff, StringComparison.OrdinalIgnoreCase));

        public LevelSeedEntry[] GetPool(LevelSeedPoolType pool) => Array.FindAll(_allEntries, entry => entry.Pool == pool);

        public int GetPoolSize(LevelSeedPoolType pool) => GetPool(pool).Length;

        /// <summary>The last level with a place of its own, 0 for none.</summary>
        public int GetMaxFixedNum() => GetEntriesByLevelType(LevelSeedEntry.Fixed).Select(entry => entry.Num).DefaultIfEmpty().Max();

        /// <summary>
        /// Rows of every type count. DefaultIfEmpty gives 0 for an empty table, where Max alone
        /// would throw.
        /// </summary>
        public int GetMaxConfigNum() => _allEntries.Select(entry => entry.Num).DefaultIfEmpty().Max();

        public LevelSeedEntry? SelectLevelEntry(int level, LevelSeedStorage storage)
        {
            var own = GetEntryByNum(level);
            if (own is { LevelType: LevelSeedEntry.Fixed }) return own;
            if (own is null or { LevelType: LevelSeedEntry.Tail or LevelSeedEntry.Loop })
            {
                // Tail rows take precedence over loop rows. If the tail finds no candidate the
                // result is null; the loop isn't tried.
                if (GetEntriesByLevelType(LevelSeedEntry.Tail).Length > 0) return SelectTailLevelEntry(level, storage);
                if (GetEntriesByLevelType(LevelSeedEntry.Loop) is { Length: > 0 } loop) return SelectLoopLevelEntry(level, loop);
            }
            // Reached by a row of another type at this number, too: it only sends the level to its
            // pool and isn't itself the choice.
            return SelectDefaultEntry(level, storage);
        }

        /// <summary>Remembers a level that was chosen, so that chance doesn't bring it again soon.</summary>
        public void RegisterSeedUsage(LevelSeedEntry entry, LevelSeedStorage storage) =>
            Remember(storage.GetRecent($"{entry.Pool}"), entry, GetPoolInterval(entry.Pool));

        LevelSeedEntry? SelectTailLevelEntry(int level, LevelSeedStorage storage)
        {
            // The remainder of a negative level can be negative, and would index before the start
            // of the string.
            if (level < 0)
            {
                Log.e($"[LevelMgr] Tail level diff not resolved for level {level}.");
                return null;
            }
            var letter = $"{(level <= LastEarlyLevel ? EarlyTailDiffs : TailDiffs)[level % 10]}";
            // The letter alone decides, so fixed and loop rows that bear it can be drawn as well.
            var candidates = GetEntriesByDiff(letter);
            if (candidates.Length == 0)
            {
                Log.e($"[LevelMgr] Tail level diff {letter} has no entries.");
                return null;
            }
            if (!IsTailRepeatLimitedGroup()) return Draw(candidates);

            var recent = storage.GetRecent(TailRecent);
            var entry = PickSeedEntry(candidates, recent);
            // Remembered here, under a key of its own, because RegisterSeedUsage files the row
            // only under its pool.
            Remember(recent, entry, TailInterval);
            return entry;
        }

        bool IsTailRepeatLimitedGroup() => group is "_1_3_0_A" or "_1_3_0_B";

        LevelSeedEntry? SelectLoopLevelEntry(int level, LevelSeedEntry[] loop)
        {
            var start = GetMaxFixedNum() + 1;
            // Sorted, as the table needn't be in order. With fixed levels up to 20 and five loop
            // rows, level 21 gets index 0, level 25 index 4 and level 26 index 0 again. The caller
            // makes sure that the loop isn't empty.
            if (level >= start) return loop.OrderBy(entry => entry.Num).ElementAt((level - start) % loop.Length);
            Log.e($"[LevelMgr] Loop level {level} is before loop start {start}.");
            return null;
        }

        /// <summary>
        /// Reads the pool's memory but doesn't add to it; that is left to RegisterSeedUsage, so a
        /// choice whose file fails to load isn't remembered.
        /// </summary>
        LevelSeedEntry? SelectDefaultEntry(int level, LevelSeedStorage storage) =>
            GetPoolType(level) is { } pool && GetPool(pool) is { Length: > 0 } candidates ? PickSeedEntry(candidates, storage.GetRecent($"{pool}")) : null;

        static LevelSeedPoolType? GetPoolType(int level) => level switch
        {
            <= 0 => null,
            <= 3 => LevelSeedPoolType.Rookie,
            _ => level % 10 == 0 ? LevelSeedPoolType.Hard : LevelSeedPoolType.Normal,
        };

        /// <summary>For how many draws a level of the pool doesn't come again.</summary>
        int GetPoolInterval(LevelSeedPoolType pool) => pool switch
        {
            LevelSeedPoolType.Rookie => Math.Max(1, GetPoolSize(pool)),
            LevelSeedPoolType.Hard => 4,
            _ => 25,
        };

        /// <summary>One that wasn't chosen lately. When all were, the memory starts over.</summary>
        static LevelSeedEntry PickSeedEntry(LevelSeedEntry[] candidates, List<string> recent)
        {
            var fresh = Array.FindAll(candidates, entry => !recent.Contains(entry.LevelName));
            if (fresh.Length > 0) return Draw(fresh);
            recent.Clear();
            return Draw(candidates);
        }

        /// <summary>
        /// Oldest first: a name chosen again moves to the end, and the surplus goes from the front.
        /// With a limit of 4, a fifth name pushes out the first.
        /// </summary>
        static void Remember(List<string> recent, LevelSeedEntry entry, int limit)
        {
            recent.Remove(entry.LevelName);
            recent.Add(entry.LevelName);
            recent.RemoveRange(0, Math.Max(0, recent.Count - limit));
        }

        static LevelSeedEntry Draw(LevelSeedEntry[] entries) => ListHelper.Random(entries)!;
    }
}
