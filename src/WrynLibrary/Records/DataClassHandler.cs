using System.Text;

namespace WrynFramework;

/// <summary>
/// Keeps one record in one file. The file's name comes from the record's type: renaming that loses what players have in it.
/// </summary>
public class DataClassHandler<T> : IDataClassHandler where T : IDataClass, new()
{
    /// <summary>Whether the file is encrypted, and its name a number.</summary>
    public bool ENCRY = true;

    string m_FileName = "", m_FileSuffix = "";
    string? m_FilePath;
    bool m_AutoSave;

    public T? data { get; set; }

    /// <summary>Settled when first read.</summary>
    protected string dataFilePath => m_FilePath ??= (m_FileName.Length > 0 ? RecordsFolder() + m_FileName : GetDataFilePathByType(typeof(T))) + m_FileSuffix;

    protected string GetDataFilePathByType(Type t) => RecordsFolder() + (ENCRY ? $"{Hash(t.FullName!)}" : t.FullName);

    public void SetFileName(string fileName) => m_FileName = fileName;
    /// <summary>Sets what follows the file's name.</summary>
    public void SetFilePathDir(string dir) => m_FileSuffix = dir;

    public void Load()
    {
        if (data != null) return;
        data = SerializeHelper.DeserializeJson<T>(dataFilePath, ENCRY);
        // The new record would take the place of a damaged one.
        if (data == null && File.Exists(dataFilePath)) PlayerFolder.SetAside(dataFilePath);
        data ??= New();
        LoadFinish();
    }

    /// <summary>Writes a changed record. One that can't be written stays changed, so that the next call tries again.</summary>
    public void Save(bool force = false)
    {
        if (data is { } record && (record.isDirty || force) && SerializeHelper.SerializeJson(dataFilePath, record, ENCRY)) record.ResetDataDirty();
    }

    public void ResetAsNew()
    {
        data = New();
        LoadFinish();
    }

    public M? GetData<M>() where M : IDataClass => data as M;

    public void SetData(IDataClass data)
    {
        if (data is not T record)
        {
            Log.e($"类型不匹配：无法将 {data.GetType()} 赋值给 {typeof(T)}");
            return;
        }
        this.data = record;
        Save(force: true);
    }

    public void RefreshDataByDay() => data?.RefreshDataByDay();

    /// <summary>Saves a changed record at the end of each frame, and when the program pauses or quits.</summary>
    public void EnableAutoSave()
    {
        if (m_AutoSave) return;
        m_AutoSave = true;
        PlinthBehaviour.S.AddAppPauseListener(OnAppPause);
        PlinthBehaviour.S.AddAppQuitListener(OnAppQuit);
        PlinthBehaviour.S.AddLateUpdateListener(OnAutoSave);
    }

    public void DisableAutoSave()
    {
        if (!m_AutoSave) return;
        m_AutoSave = false;
        PlinthBehaviour.S.RemoveAppPauseListener(OnAppPause);
        PlinthBehaviour.S.RemoveAppQuitListener(OnAppQuit);
        PlinthBehaviour.S.RemoveLateUpdateListener(OnAutoSave);
    }

    protected void OnAutoSave() => Save();
    protected void OnAppQuit() => Save();

    protected void OnAppPause(bool pause)
    {
        if (pause) Save();
    }

    static T New()
    {
        var record = new T();
        record.InitWithDefaultData();
        record.SetDataDirty();
        return record;
    }

    void LoadFinish()
    {
        try
        {
            data!.OnDataLoadFinish();
        }
        catch (Exception e)
        {
            Log.e($"save data load error:{e.Message}");
        }
    }

    /// <summary>FNV-1a: the same number for the same text in every version.</summary>
    static int Hash(string text)
    {
        var hash = 2166136261;
        foreach (var part in Encoding.UTF8.GetBytes(text)) hash = unchecked((hash ^ part) * 16777619);
        return unchecked((int)hash);
    }

    /// <summary>Where the records lie. What an earlier version kept elsewhere is copied over first.</summary>
    static string RecordsFolder()
    {
        var folder = PathHelper.GetPersistentPath("gamedata/");
        var old = PathHelper.persistentDataPath + "cache/";
        if (!Directory.Exists(old) || Directory.EnumerateFiles(folder).Any() || !Directory.EnumerateFiles(old).Any()) return folder;

        Log.i($"[DataMigration] 开始迁移存档数据: {old} -> {folder}");
        var copied = 0;
        foreach (var file in Directory.GetFiles(old))
            try
            {
                File.Copy(file, folder + Path.GetFileName(file));
                copied++;
            }
            catch (IOException e)
            {
                Log.w($"[DataMigration] 迁移文件失败: {Path.GetFileName(file)}, 错误: {e.Message}");
            }
        Log.i($"[DataMigration] 存档迁移完成，共迁移 {copied} 个文件");
        return folder;
    }
}
