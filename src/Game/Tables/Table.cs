using System.Globalization;
using Anvil;
using WrynFramework;

namespace TableDataConfig;

/// <summary>A table of the game's settings, read once from the content file of its name. What can't be read is logged and left out.</summary>
public abstract class Table<TKey, TRow> where TKey : notnull, IParsable<TKey> where TRow : class
{
    protected Table()
    {
        var path = $"ExcelConfigs/{GetType().Name}";
        if (PackagedContent.Load(path) is not TextAsset file)
        {
            Journal.Error($"无法加载JSON文件: {path}");
            return;
        }
        if (JsonHelper.ToObject<Dictionary<string, TRow?>>(file.text) is not { Count: > 0 } rows)
        {
            Journal.Warning($"JSON文件为空或格式错误: {path}");
            return;
        }
        foreach (var (name, row) in rows)
            if (!TKey.TryParse(name, CultureInfo.InvariantCulture, out var key)) Journal.Warning($"无法解析key: {name}");
            else if (row != null) data[key] = row;
    }

    /// <summary>The rows by their first field, in the file's order.</summary>
    public Dictionary<TKey, TRow> data { get; } = [];

    public bool Check(TKey key) => data.ContainsKey(key);
    public TRow? Get(TKey key) => data.GetValueOrDefault(key);

    public bool CheckAndGet(TKey key, out TRow? row) => data.TryGetValue(key, out row);
}
