using WrynFramework;

namespace MainGame;

/// <summary>Keeps each table that was asked for.</summary>
public sealed class TableCfg
{
    readonly Dictionary<Type, object> _dataConfigDic = [];

    /// <param name="isSave">Whether the table is kept for the next call.</param>
    public T GetDataConfig<T>(bool isSave = true) where T : class => (T)GetDataConfig(typeof(T), isSave);

    /// <summary>The level table of a group such as "_1_10_3_A"; that for everybody when the group has none.</summary>
    public LevelConfig GetLevelConfig(string group)
    {
        var name = $"TableDataConfig.LevelConfig{group}";
        var type = typeof(LevelConfig).Assembly.GetType(name);
        if (type is null) Log.w($"[LevelSeedConfig] Config type not found: {name}");
        return (LevelConfig)GetDataConfig(type ?? typeof(LevelConfigA), isSave: true);
    }

    public void RemoveDataConfig<T>() => _dataConfigDic.Remove(typeof(T));

    object GetDataConfig(Type type, bool isSave)
    {
        if (_dataConfigDic.TryGetValue(type, out var known)) return known;
        var made = Activator.CreateInstance(type)!;
        if (isSave) _dataConfigDic.Add(type, made);
        return made;
    }
}
