using WrynFramework;

namespace GameScripts.Manager;

/// <summary>What a run of won levels earns: from some length on, merging a marked pair removes further pairs.</summary>
public sealed class StreakStarMgr : TSingleton<StreakStarMgr>
{
    const int UnlockLevel = 31;

    public bool IsEnabled => Group is 1 or 2;

    public bool IsUnlocked => IsEnabled && LevelMgr.S.Level >= UnlockLevel;

    public int StreakCount => GameData.S.streakStarCount;

    /// <summary>From 0 to 3.</summary>
    public int Tier => GetTierThresholds().Count(threshold => StreakCount >= threshold);

    /// <summary>The star's picture: a finer one the longer the streak is.</summary>
    public string SpriteName => SpriteOf(Tier);

    public int CurrentEliminationCount => IsUnlocked && Tier > 0 ? GetEliminationCounts()[Tier - 1] : 0;

    public int[] GetTierThresholds() => Group == 2 ? [2, 4, 6] : [3, 6, 10];

    public int[] GetEliminationCounts() => Group == 2 ? [2, 3, 4] : [3, 4, 5];

    /// <summary>The first level with stars gives the first tier as a present. Answers true for that level, once.</summary>
    public bool TryFirstUnlock()
    {
        if (!IsUnlocked || GameData.S.streakStarFirstUnlocked) return false;
        GameData.S.SetStreakStarFirstUnlocked();
        while (Tier == 0) GameData.S.AddStreakStarCount();
        return true;
    }

    /// <summary>A level was won.</summary>
    public void TryAddStreak()
    {
        if (IsUnlocked) GameData.S.AddStreakStarCount();
    }

    /// <param name="reason">1: the level begins anew. 2: the player left it lost.</param>
    public void ReportStreakEnd(int reason)
    {
        if (!IsEnabled || StreakCount <= 0) return;
        EventReportMgr.S.ReportEvent(GameReportEvents.streak_end, new() { ["streak"] = StreakCount, ["reason"] = reason }, EventPlatform.Firebase);
    }

    public void TryResetStreak(int reason)
    {
        ReportStreakEnd(reason);
        if (IsEnabled && StreakCount > 0) GameData.S.ResetStreakStarCount();
    }

    public static string SpriteOf(int tier) => $"mahjong_remove_{Math.Max(1, tier)}";

    static int Group => GameVersionMgr.S.GetStreakStarGroup();
}
