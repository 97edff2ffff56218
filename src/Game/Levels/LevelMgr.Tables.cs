using WrynFramework;

namespace MainGame.Manager;

/// <summary>Levels that come from a table: the choice is kept until the level is won, with every step down that failures brought.</summary>
public sealed partial class LevelMgr
{
    LevelSeedConfig? _seedConfig;
    LevelSeedStorage? _seedStorage;
    // Both are there while the level in play came from a table.
    LevelSeedEntry? _activeSeedEntry;
    LevelRuntimeSeedState? _activeRuntimeSeed;

    /// <summary>The difficulty letter of the level; "" when it has none, as lessons.</summary>
    public string GetCurrentLevelDiff() =>
        _activeSeedEntry?.Diff ?? (LevelInfo is { guideLevel: 0, levelFile: { } file } && file.Split('_') is [_, { Length: 1 } letter, ..] ? letter : "");

    /// <summary>The table that the saved level is looked up in.</summary>
    public string GetLevelConfigName() => "LevelConfig" + GetLevelConfigGroup();

    static string GetLevelConfigGroup()
    {
        var data = GameData.S;
        return SaveData.GameLevel switch
        {
            >= 1 and <= 20 => data.level1_20_ZUQTestGroup == 0 ? "_1_8_1_F" : "_1_10_1_B",
            >= 41 and <= 110 when data.level1103_41_110TestGroup is >= 1 and <= 3 and var test => $"_1_10_3_{"ABCD"[test]}",
            _ => "_1_10_3_A",
        };
    }

    bool TryLoadConfiguredLevel(int level)
    {
        var (config, storage) = (EnsureSeedConfig(), EnsureSeedStorage());
        var state = storage.GetRuntime(level, createIfMissing: true)!;
        var entry = config.GetEntry(state.seed);
        var isNew = entry is null;
        if (isNew && (entry = config.SelectLevelEntry(level, storage)) is not null)
        {
            (state.seed, state.pool, state.reduceIndex) = (entry.LevelName, $"{entry.Pool}", -1);
            if (ShouldApplyDailyReduce(entry))
            {
                state.reduceIndex = entry.Reduces.Length - 1;
                Log.i($"[DailyReduce] 应用每日降难, 关卡={level}, reduceIndex={state.reduceIndex}, asset={entry.Reduces[^1]}");
            }
        }
        if (entry is null || !LoadLevelInfoByName(entry.ResolveLevelAssetName(state.reduceIndex), level))
        {
            storage.RemoveRuntime(level);
            SaveSeedStorage();
            return false;
        }

        LevelInfo!.levelDiff = entry.LevelDiff;
        (_activeSeedEntry, _activeRuntimeSeed) = (entry, state);
        if (!isNew) return true;
        config.RegisterSeedUsage(entry, storage);
        SaveSeedStorage();
        if (state.reduceIndex >= 0) ConsumeDailyReduce(level);
        return true;
    }

    void RestoreActiveSeedState(int level)
    {
        var (config, storage) = (EnsureSeedConfig(), EnsureSeedStorage());
        if (storage.GetRuntime(level, createIfMissing: false) is not { seed.Length: > 0 } state) return;
        if (config.GetEntry(state.seed) is { } entry)
        {
            (_activeSeedEntry, _activeRuntimeSeed) = (entry, state);
            return;
        }
        storage.RemoveRuntime(level);
        SaveSeedStorage();
    }

    /// <summary>The next time this level is played it may come from another file.</summary>
    void CompleteConfiguredLevel()
    {
        if (_activeSeedEntry is null) return;
        EnsureSeedStorage().RemoveRuntime(Level);
        SaveSeedStorage();
        (_activeSeedEntry, _activeRuntimeSeed) = (null, null);
    }

    LevelSeedConfig EnsureSeedConfig()
    {
        var group = GetLevelConfigGroup();
        if (_seedConfig?.Group == group) return _seedConfig;
        return _seedConfig = new(group, TableMgr.S.tableCfg.GetLevelConfig(group).data.Values.Select(row =>
            new LevelSeedEntry(row.num, row.level_name ?? "", row.diff ?? "", row.reduce ?? [], row.level_type, row.level_diff)));
    }

    /// <summary>The choices made so far. Those made from another table are forgotten.</summary>
    LevelSeedStorage EnsureSeedStorage()
    {
        _seedStorage ??= CPlayerPrefs.GetRecord<LevelSeedStorage>(Constants.KEY_USER_LEVEL_SEED_STATE) ?? new();
        var group = GetLevelConfigGroup();
        if (_seedStorage.group != group)
        {
            _seedStorage = new() { group = group };
            SaveSeedStorage();
        }
        return _seedStorage;
    }

    void SaveSeedStorage() => CPlayerPrefs.SetRecord(Constants.KEY_USER_LEVEL_SEED_STATE, _seedStorage);
}
