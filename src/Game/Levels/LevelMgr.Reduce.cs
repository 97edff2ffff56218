using WrynFramework;

namespace MainGame.Manager;

/// <summary>Easier files in place of a level that is lost again and again, and a few times a day from the start.</summary>
public sealed partial class LevelMgr
{
    DailyReduceState? _dailyReduceState;

    /// <summary>One step easier, down to the last of the level's files.</summary>
    void ApplyLevelReduce()
    {
        if (_activeSeedEntry is not { Reduces.Length: > 0 } entry || _activeRuntimeSeed is not { } state) return;
        if (state.reduceIndex >= entry.Reduces.Length - 1) return;
        if (state.reduceIndex < 0 && ShouldDelayFirstLevelReduce()) return;
        if (!LoadLevelInfoByName(entry.ResolveLevelAssetName(state.reduceIndex + 1), Level)) return;
        state.reduceIndex++;
        SaveSeedStorage();
        UpdateLastLevel();
    }

    bool ShouldDelayFirstLevelReduce() => LevelCache.restart < GetFirstReduceRestartThreshold();

    /// <summary>The restart that brings the first easier file.</summary>
    int GetFirstReduceRestartThreshold() => (GameVersionMgr.S.GetLowerDiffTestGroup(), Level) switch
    {
        (2, > 100) => 3,
        (1 or 2, > 50) => 2,
        _ => 1,
    };

    static int GetDailyReduceMaxCount() => GameVersionMgr.S.GetDailyReduceGroup() switch { 1 => 1, 2 => 3, _ => 0 };

    DailyReduceState EnsureDailyReduceState() => _dailyReduceState ??= CPlayerPrefs.GetRecord<DailyReduceState>(Constants.KEY_DAILY_REDUCE_STATE) ?? new();

    void SaveDailyReduceState() => CPlayerPrefs.SetRecord(Constants.KEY_DAILY_REDUCE_STATE, _dailyReduceState);

    bool ShouldApplyDailyReduce(LevelSeedEntry entry)
    {
        if (GetDailyReduceMaxCount() == 0 || GameUtility.IsFirstDay() || EnsureDailyReduceState().usedCount >= GetDailyReduceMaxCount()) return false;
        if (entry.Reduces.Length > 0) return true;
        Log.i("[DailyReduce] 关卡无降难配置, 次数顺延");
        return false;
    }

    void ConsumeDailyReduce(int level)
    {
        var used = ++EnsureDailyReduceState().usedCount;
        SaveDailyReduceState();
        Log.i($"[DailyReduce] 消耗降难次数 {used}/{GetDailyReduceMaxCount()}, 关卡={level}");
    }

    /// <summary>The first start of a day gives back what earlier days used up.</summary>
    void RefreshDailyReduceOnLogin()
    {
        var today = TimeUtilities.GetTodayDate();
        if (GetDailyReduceMaxCount() == 0 || EnsureDailyReduceState().lastResetDate == today) return;
        _dailyReduceState = new() { lastResetDate = today };
        SaveDailyReduceState();
        Log.i($"[DailyReduce] 登录时重置每日降难次数, date={today}");
    }
}
