/*
 * Loads the dealer's step counts and the seed filter from the preferences, and writes a changed
 * filter back. InitStepCount fills the properties; until it runs, both step counts are (0, 0) and
 * the filter is SeedFilter.Default. UpdateSeedFilterRange replaces the filter in memory and in the
 * preferences alike, while the step counts are only read here.
 */
namespace GameEditorScripts;

// What the editor remembers for dealing and rating.
public sealed partial class EditorConfigMgr
{
    /// <summary>
    /// Reading and writing share these keys. Renaming one orphans the value already stored under
    /// it, and the default is read instead.
    /// </summary>
    const string DeadlockRateMinKey = "seed_deadlock_min";
    const string DeadlockRateMaxKey = "seed_deadlock_max";
    const string DangerFactorMinKey = "seed_danger_min";
    const string DangerFactorMaxKey = "seed_danger_max";
    const string InitialPairsMinKey = "seed_initial_pairs_min";
    const string InitialPairsMaxKey = "seed_initial_pairs_max";

    /// <summary>How many pairs the test play's dealer lays in its first step, and in its second.</summary>
    public (int Min, int Max) Step1Count { get; private set; }
    public (int Min, int Max) Step2Count { get; private set; }

    public SeedFilter SeedFilter { get; private set; } = SeedFilter.Default;

    /// <summary>Reads the settings. A pair of bounds that contradict each other counts as none.</summary>
    public void InitStepCount()
    {
        Step1Count = (preferences.GetInt("random_step1_count1", 3), preferences.GetInt("random_step1_count2", 5));
        Step2Count = (preferences.GetInt("random_step2_count1", 1), preferences.GetInt("random_step2_count2", 2));

        var none = SeedFilter.Default;
        var filter = new SeedFilter(
            preferences.GetInt(DeadlockRateMinKey, none.DeadlockMin), preferences.GetInt(DeadlockRateMaxKey, none.DeadlockMax),
            preferences.GetFloat(DangerFactorMinKey, none.DangerMin), preferences.GetFloat(DangerFactorMaxKey, none.DangerMax),
            preferences.GetInt(InitialPairsMinKey, none.InitialPairsMin), preferences.GetInt(InitialPairsMaxKey, none.InitialPairsMax));
        // Each pair of bounds is judged alone and replaced whole: a stored deadlock range of 40 to
        // 10 gets both default bounds, while the danger and initial pairs bounds stay as read.
        // Equal bounds pass.
        if (filter.DeadlockMin > filter.DeadlockMax)
            filter = filter with { DeadlockMin = none.DeadlockMin, DeadlockMax = none.DeadlockMax };
        if (filter.DangerMin > filter.DangerMax)
            filter = filter with { DangerMin = none.DangerMin, DangerMax = none.DangerMax };
        if (filter.InitialPairsMin > filter.InitialPairsMax)
            filter = filter with { InitialPairsMin = none.InitialPairsMin, InitialPairsMax = none.InitialPairsMax };
        SeedFilter = filter;
    }

    /// <summary>
    /// Stores the clamped values, not the caller's, so the preferences match the SeedFilter
    /// property; read that property afterwards to learn which bounds apply.
    /// </summary>
    public void UpdateSeedFilterRange(SeedFilter filter)
    {
        SeedFilter = filter.Clamp();
        preferences.SetInt(DeadlockRateMinKey, SeedFilter.DeadlockMin);
        preferences.SetInt(DeadlockRateMaxKey, SeedFilter.DeadlockMax);
        preferences.SetFloat(DangerFactorMinKey, SeedFilter.DangerMin);
        preferences.SetFloat(DangerFactorMaxKey, SeedFilter.DangerMax);
        preferences.SetInt(InitialPairsMinKey, SeedFilter.InitialPairsMin);
        preferences.SetInt(InitialPairsMaxKey, SeedFilter.InitialPairsMax);
        preferences.Save();
    }
}
