using System.Collections;
using Anvil;

namespace WrynFramework;

/// <summary>
/// For developers: a panel with a button to export the saved game, one to import another, and what came of it. The system asks for
/// the file; where it can't, the typed path counts, and without one the folder of the exports.
/// </summary>
public sealed class MMKVDataExporterExample : Component
{
    public MMKVDataExporter? exporter;
    public FileImportHelper? fileImportHelper;
    public Button? exportButton;
    public Button? importButton;
    public Label? statusText;
    public TextInput? typedPath;

    string TypedPath => typedPath?.Text.Trim() ?? "";

    protected override void OnStart()
    {
        exporter ??= Node.Add<MMKVDataExporter>();
        fileImportHelper ??= Node.Add<FileImportHelper>();
        fileImportHelper.SetImportPaths(PathHelper.temporaryCachePath + "mmkv_import_cache", PathHelper.temporaryCachePath + "mmkv_import_zip", PathHelper.persistentDataPath + "mmkv_import");
        fileImportHelper.OnFileSelected += path => UpdateStatus($"已选择文件: {Path.GetFileName(path)}");
        fileImportHelper.OnImportFailed += error => UpdateStatus($"导入失败: {error}");
        fileImportHelper.OnImportSuccess += message =>
        {
            UpdateStatus($"导入成功: {message}");
            Run(LoadImported());
        };
        exportButton?.Clicked += OnExportButtonClick;
        importButton?.Clicked += OnImportButtonClick;
        UpdateStatus("存档导出器已就绪");
    }

    public void OnExportButtonClick() => Export().Forget();

    public void OnImportButtonClick()
    {
        UpdateStatus("正在导入存档数据...");
        fileImportHelper!.ImportWithPathSelection(TypedPath).Forget();
    }

    public void ExportDataManually()
    {
        if (exporter?.ExportDataToFile() is { } path) Journal.Info($"手动导出成功: {path}");
    }

    /// <summary>Imports a save file, or one in an archive. False when it is neither or can't be read.</summary>
    public bool ImportDataManually(string filePath)
    {
        var imported = Path.GetExtension(filePath).ToLowerInvariant() switch
        {
            ".zip" => exporter?.ImportDataFromZip(filePath),
            ".json" => exporter?.ImportDataFromFile(filePath),
            _ => false,
        } == true;
        if (imported) Journal.Info($"手动导入成功: {filePath}");
        else Journal.Error($"手动导入失败: {filePath}");
        return imported;
    }

    async Task Export()
    {
        UpdateStatus("正在导出存档数据...");
        UpdateStatus(await exporter!.ExportDataWithPathSelection(TypedPath) switch
        {
            null => "导出失败",
            "" => "用户取消了文件选择",
            var path => $"存档数据已导出到: {path}",
        });
    }

    IEnumerator LoadImported()
    {
        UpdateStatus("正在将数据加载到存档系统...");
        yield return null;
        UpdateStatus(exporter!.ImportDataFromFile(Path.Combine(fileImportHelper!.persistentCachePath, FileImportHelper.ImportedName))
            ? "导入成功！建议重启游戏"
            : "数据加载到存档系统失败");
    }

    void UpdateStatus(string message)
    {
        statusText?.Text = message;
        Journal.Info($"[存档导出器] {message}");
    }
}
