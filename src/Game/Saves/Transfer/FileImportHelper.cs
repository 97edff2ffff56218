using System.Collections;
using Anvil;

namespace WrynFramework;

/// <summary>For developers: brings a save file, or one in an archive, to where the exporter reads it, and says how that went.</summary>
public sealed class FileImportHelper : Component
{
    public const string ImportedName = "imported_data.json";

    static readonly string[] SearchFolders = ["Exports/", "Downloads/", "Documents/", "cache/"];

    /// <summary>Where other tools lay a file down for <see cref="ImportUsingDataTestMethod"/>.</summary>
    static string DataTestFolder => PathHelper.temporaryCachePath + "zip";

    /// <summary>Archives are unpacked here.</summary>
    public string tempCacheFolderPath = "";
    /// <summary>Others may work here; <see cref="CleanupTempFiles"/> empties it, too.</summary>
    public string tempZipFolderPath = "";
    public string persistentCachePath = "";

    /// <summary>Gets the path of the file that was chosen.</summary>
    public event Action<string>? OnFileSelected;
    public event Action<string>? OnImportSuccess;
    public event Action<string>? OnImportFailed;

    public bool IsImporting { get; private set; }

    public void SetImportPaths(string tempCache, string tempZip, string persistent) =>
        (tempCacheFolderPath, tempZipFolderPath, persistentCachePath) = (tempCache, tempZip, persistent);

    protected override void OnCreate()
    {
        if (tempCacheFolderPath.Length == 0) tempCacheFolderPath = PathHelper.temporaryCachePath + "cache";
        if (tempZipFolderPath.Length == 0) tempZipFolderPath = DataTestFolder;
        if (persistentCachePath.Length == 0) persistentCachePath = PathHelper.persistentDataPath + "cache";
    }

    /// <summary>Takes the newest export.</summary>
    public void StartImportProcess()
    {
        UpdateStatus("开始导入流程");
        Import(SearchFolders[..1], "未找到存档文件。请先导出存档，或确保存档文件(.json或.zip)在设备上可访问");
    }

    /// <summary>Takes the newest save file of the first folder that has one.</summary>
    public void ImportFromCommonPaths()
    {
        UpdateStatus("从常用路径导入文件");
        Import(SearchFolders, "常用路径中未找到存档文件，请使用手动选择");
    }

    /// <summary>Asks for the file. Where the system can't ask, the typed path counts, and without one the newest export.</summary>
    public async Task ImportWithPathSelection(string typedPath = "")
    {
        var path = await MMKVDataExporter.AskForFile(toSave: false, MMKVDataExporter.GetExportPath(), typedPath);
        if (path is null) Fail("用户取消了文件选择");
        else if (path.Length == 0) StartImportProcess();
        else ImportFromPath(path);
    }

    public void ImportFromPath(string filePath)
    {
        if (string.IsNullOrEmpty(filePath)) Fail("文件路径为空");
        else if (!File.Exists(filePath)) Fail($"文件不存在: {filePath}");
        else OnFileImported(filePath);
    }

    /// <summary>Takes the first file that another tool has laid down.</summary>
    public void ImportUsingDataTestMethod()
    {
        UpdateStatus("使用DataTest的方式导入");
        if (Directory.Exists(DataTestFolder) && Directory.EnumerateFiles(DataTestFolder).FirstOrDefault() is { } path) OnFileImported(path);
        else Fail("未找到文件，请重试");
    }

    /// <summary>Says how to import a file by its path.</summary>
    public void ImportWithManualPath() => Fail("请使用代码调用 ImportFromPath(filePath) 方法，传入完整的文件路径");

    // The same by other names, for tools that call them so.
    public void StartManualImportProcess() => StartImportProcess();
    public void ShowFilePicker() => ImportWithPathSelection().Forget();
    public void ImportFileDirectly(string filePath) => ImportFromPath(filePath);

    public void CleanupTempFiles()
    {
        Remove(tempCacheFolderPath, "临时缓存目录已清理");
        Remove(tempZipFolderPath, "临时ZIP目录已清理");
    }

    static void Remove(string folder, string status)
    {
        if (!Directory.Exists(folder)) return;
        Directory.Delete(folder, recursive: true);
        UpdateStatus(status);
    }

    void Import(string[] folders, string notFound)
    {
        var newest = folders.Select(folder => new DirectoryInfo(PathHelper.persistentDataPath + folder)).Where(folder => folder.Exists)
            .Select(folder => folder.GetFiles().Where(file => file.Extension is ".json" or ".zip").MaxBy(file => file.LastWriteTimeUtc))
            .FirstOrDefault(file => file != null);
        if (newest == null) Fail(notFound);
        else OnFileImported(newest.FullName);
    }

    void OnFileImported(string filePath)
    {
        UpdateStatus($"文件导入回调: {filePath}");
        OnFileSelected?.Invoke(filePath);
        Run(ProcessImportedFile(filePath));
    }

    IEnumerator ProcessImportedFile(string filePath)
    {
        UpdateStatus("正在处理导入文件...");
        IsImporting = true;
        yield return null;
        try
        {
            switch (Path.GetExtension(filePath).ToLowerInvariant())
            {
                case ".json": ProcessJsonFile(filePath, "JSON文件导入成功"); break;
                case ".zip": ProcessZipFile(filePath); break;
                case var other: Fail($"不支持的文件格式: {other}"); break;
            }
        }
        catch (Exception e)
        {
            Fail($"导入失败: {e.Message}");
        }
        finally
        {
            IsImporting = false;
        }
    }

    void ProcessJsonFile(string jsonFilePath, string success)
    {
        if (File.ReadAllText(jsonFilePath).Length == 0)
        {
            Fail("JSON文件内容为空");
            return;
        }
        Directory.CreateDirectory(persistentCachePath);
        File.Copy(jsonFilePath, Path.Combine(persistentCachePath, ImportedName), overwrite: true);
        OnImportSuccess?.Invoke(success);
    }

    void ProcessZipFile(string zipFilePath)
    {
        // Only that: the archive itself may lie in the other folder.
        Remove(tempCacheFolderPath, "临时缓存目录已清理");
        ZipUtility.Unzip(zipFilePath, tempCacheFolderPath);
        if (Directory.Exists(tempCacheFolderPath) && Directory.EnumerateFiles(tempCacheFolderPath, "*.json", SearchOption.AllDirectories).FirstOrDefault() is { } json)
            ProcessJsonFile(json, "JSON文件导入成功");
        else Fail("ZIP文件中没有找到JSON文件");
    }

    void Fail(string message)
    {
        Journal.Error($"[FileImportHelper] {message}");
        OnImportFailed?.Invoke(message);
    }

    static void UpdateStatus(string message) => Journal.Info($"[FileImportHelper] {message}");
}
