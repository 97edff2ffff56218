using System.Text;
using Anvil;
using Vesko.MMKV;

namespace WrynFramework;

/// <summary>For developers: copies all save records into one file, and such a file back into the store.</summary>
public sealed class MMKVDataExporter : Component
{
    public string exportFileName = "MMKVData";

    public static string GetExportPath() => PathHelper.GetPersistentPath("Exports/");

    /// <summary>The file written; null, after a log line, when that failed.</summary>
    public string? ExportDataToFile()
    {
        var path = $"{GetExportPath()}{exportFileName}_{DateTime.Now:yyyyMMdd_HHmmss}.json";
        return ExportDataToCustomPath(path) ? path : null;
    }

    /// <summary>Asks where to. Where the system can't ask, the typed path counts, and without one the folder of the exports.</summary>
    /// <returns>The file written; null when that failed, empty when the developer changed his mind.</returns>
    public async Task<string?> ExportDataWithPathSelection(string typedPath = "") =>
        await AskForFile(toSave: true, $"{GetExportPath()}{exportFileName}.json", typedPath) switch
        {
            null => "",
            "" => ExportDataToFile(),
            var path => ExportDataToCustomPath(path) ? path : null,
        };

    public bool ExportDataToCustomPath(string filePath)
    {
        if (string.IsNullOrEmpty(filePath))
        {
            Journal.Error("[MMKVDataExporter] 文件路径为空");
            return false;
        }
        try
        {
            var data = GetAllMMKVData();
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(filePath))!);
            File.WriteAllText(filePath, SaveText.Write(data), Encoding.UTF8);
            Journal.Info($"存档数据已导出到: {filePath}");
            Journal.Info($"导出数据条数: {data.Count}");
            return true;
        }
        catch (Exception e)
        {
            Journal.Error($"导出存档数据失败: {e.Message}");
            return false;
        }
    }

    /// <summary>
    /// Writes the values of the file into the store, and has the game's records read them. False, and nothing is changed, when the
    /// file can't be read, or holds a value that doesn't fit its field.
    /// </summary>
    public bool ImportDataFromFile(string filePath)
    {
        if (!File.Exists(filePath))
        {
            Journal.Error($"导入文件不存在: {filePath}");
            return false;
        }
        try
        {
            if (SaveText.Read(File.ReadAllText(filePath)) is not { Count: > 0 } data)
            {
                Journal.Error("导入文件数据格式无效或为空");
                return false;
            }
            var fields = SavedFields();
            // Keys of another version are left out; a file without any of ours is something else.
            var known = data.Where(entry => fields.ContainsKey(entry.Key)).ToList();
            if (known.Count == 0)
            {
                Journal.Error("导入文件数据格式无效或为空");
                return false;
            }
            if (known.Find(entry => !Fits(entry.Value, fields[entry.Key])).Key is { } odd)
            {
                Journal.Error($"导入存档数据失败: {odd}");
                return false;
            }
            foreach (var (key, value) in known) SetValueForKey(key, value);
            SaveDataMgr.S.InitData();
            Journal.Info("[MMKVDataExporter] SaveDataMgr数据已刷新");
            Journal.Info($"成功导入 {known.Count} 条存档数据");
            return true;
        }
        catch (Exception e)
        {
            Journal.Error($"导入存档数据失败: {e.Message}");
            return false;
        }
    }

    /// <summary>Imports the "data.json" of an archive.</summary>
    public bool ImportDataFromZip(string zipFilePath)
    {
        if (!File.Exists(zipFilePath))
        {
            Journal.Error($"ZIP文件不存在: {zipFilePath}");
            return false;
        }
        var folder = Directory.CreateTempSubdirectory("MMKVImport");
        try
        {
            ZipUtility.Unzip(zipFilePath, folder.FullName);
            var file = Path.Combine(folder.FullName, "data.json");
            if (File.Exists(file)) return ImportDataFromFile(file);
            Journal.Error("ZIP文件中没有找到data.json文件");
            return false;
        }
        catch (Exception e)
        {
            Journal.Error($"从ZIP文件导入数据失败: {e.Message}");
            return false;
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    /// <summary>The path that was chosen, or typed where the system can't ask; null when the developer changed his mind.</summary>
    internal static async Task<string?> AskForFile(bool toSave, string location, string typedPath)
    {
        try
        {
            return await Stage.Current.Host.AskForFile(toSave, location);
        }
        catch (NotSupportedException)
        {
            return typedPath;
        }
    }

    /// <summary>What the store holds, read afresh; fields that were never stored have their defaults.</summary>
    static Dictionary<string, object> GetAllMMKVData()
    {
        var data = new Dictionary<string, object>();
        foreach (var type in SaveDataMgr.RecordTypes)
        {
            var record = (BaseMMKVData)Activator.CreateInstance(type)!;
            record.LoadAllFieldsFromMMKV();
            foreach (var field in type.GetFields())
                if (field.GetValue(record) is { } value) data[record.GetKey(field.Name)] = value;
        }
        return data;
    }

    static Dictionary<string, Type> SavedFields()
    {
        var fields = new Dictionary<string, Type>();
        foreach (var type in SaveDataMgr.RecordTypes)
        {
            var record = (BaseMMKVData)Activator.CreateInstance(type)!;
            foreach (var field in type.GetFields()) fields[record.GetKey(field.Name)] = field.FieldType;
        }
        return fields;
    }

    /// <summary>Whether a field of the type can read the value back.</summary>
    static bool Fits(object? value, Type type) => value switch
    {
        null => !type.IsValueType,
        bool => type == typeof(bool),
        long number => type == typeof(int) ? number is >= int.MinValue and <= int.MaxValue : type == typeof(long) || type == typeof(float) || type == typeof(double),
        double => type == typeof(float) || type == typeof(double),
        string text => type == typeof(string) || !type.IsPrimitive && JsonHelper.ToObject(text, type) is not null,
        _ => false,
    };

    static void SetValueForKey(string key, object? value)
    {
        switch (value)
        {
            case string text: MMKV.SaveString(key, text); break;
            case bool flag: MMKV.SaveBool(key, flag); break;
            case long number: MMKV.SaveLong(key, number); break;
            case double number: MMKV.SaveDouble(key, number); break;
            default: MMKV.SaveString(key, "null"); break;
        }
    }
}
