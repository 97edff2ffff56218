using MainGame;
using MainGame.Manager;
using WrynFramework;

namespace GameScripts.Manager;

/// <summary>What a run of won levels earns: from some length on, merging a marked pair removes further pairs.</summary>
public sealed class StreakStarMgr : TSingleton<StreakStarMgr>
{
    const int UnlockLevel = 31;

    public bool IsUnlocked => Group is 1 or 2 && LevelMgr.S.Level >= UnlockLevel;

    public int StreakCount => SaveDataMgr.S.GetData<GameData>()!.streakStarCount;

    /// <summary>From 0 to 3.</summary>
    public int Tier => GetTierThresholds().Count(threshold => StreakCount >= threshold);

    public int CurrentEliminationCount => IsUnlocked && Tier > 0 ? GetEliminationCounts()[Tier - 1] : 0;

    public int[] GetTierThresholds() => Group == 2 ? [2, 4, 6] : [3, 6, 10];

    public int[] GetEliminationCounts() => Group == 2 ? [2, 3, 4] : [3, 4, 5];

    static int Group => GameVersionMgr.S.GetStreakStarGroup();
}
