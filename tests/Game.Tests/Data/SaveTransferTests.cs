/*
 * Writes the save to a JSON file and takes it back through the exporter, the developer panel and
 * FileImportHelper. All three are components on one node below the stage's root. The exporter
 * imports within the call, while the panel's button and the helper need steps of the stage before
 * their result can be checked. A file is taken as a whole or not at all.
 */
using Anvil;
using GameScripts.Core.Utilities;
using MainGame;
using Vesko.MMKV;
using WrynFramework;

namespace Tilewren.Tests.Data;

public sealed class SaveTransferTests : GameDataTest
{
    readonly Stage _stage = new();
    readonly MMKVDataExporter _exporter;

    /// <summary>
    /// The other components are later added to this same node through _exporter.Node.
    /// </summary>
    public SaveTransferTests() => _exporter = new Node("developer", _stage.Root).Add<MMKVDataExporter>();

    public override void Dispose()
    {
        // Before the base, which closes the player folder and deletes it.
        _stage.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Texts that look like JSON themselves. The path ends in a backslash, which would swallow the
    /// closing quote if it were not escaped.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("[not a list")]
    [InlineData("a:b, {c}")]
    [InlineData("C:\\temp\\")]
    [InlineData("\\\"\\\\\"quoted\"\\\\")]
    public void A_text_comes_back_as_it_went(string text)
    {
        var values = SaveText.Read(SaveText.Write([new("before", text), new("after", 1)]))!;
        Assert.Equal(text, values["before"]);
        // Standing behind the difficult text, this entry shows that reading went on at the right
        // place. Whole numbers come back as long, though an int went in.
        Assert.Equal(1L, values["after"]);
    }

    [Fact]
    public void An_export_brings_every_field_back_on_another_machine()
    {
        var data = GameData.S;
        data.SetInstallTimeStamp(5);
        data.SetGameState(7, true);
        // The value is JSON with an escaped quote, so the export has to escape it once more.
        data.SetAdRemoteConfig("{\"a\\\"\":1}");
        SaveDataMgr.S.GetData<IAPSaveData>()!.AddTotalPurchasePrice(5);
        var export = _exporter.ExportDataToFile()!;
        Assert.Matches(@"Exports/MMKVData_\d{8}_\d{6}\.json$", export);
        // An emptied store and fresh singletons play the other machine; only the export carries
        // the values over.
        MMKV.CleanAll();
        Singletons.Reset();

        Assert.True(_exporter.ImportDataFromFile(export));
        // Fetched again, as the earlier object dates from before the reset.
        data = GameData.S;
        Assert.Equal((5, true, "{\"a\\\"\":1}"), (data.installTimeStamp, data.GetGameState(7), data.adRemoteConfig));
        Assert.Equal(5f, SaveDataMgr.S.GetData<IAPSaveData>()!.totalPurchasePrice);
    }

    [Fact]
    public void The_panel_takes_the_newest_export_also_from_an_archive()
    {
        var panel = _exporter.Node.Add<MMKVDataExporterExample>();
        _stage.Step(0.1);
        File.WriteAllText(MMKVDataExporter.GetExportPath() + "old.json", "{\"GameData_rateCount\":1}");
        // Dated back, since both files are written within moments and the newest is to be chosen.
        File.SetLastWriteTimeUtc(MMKVDataExporter.GetExportPath() + "old.json", new(2020, 1, 1));
        var source = Directory.CreateDirectory(Path.Combine(Folder, "source", "inner"));
        File.WriteAllText(Path.Combine(source.FullName, "data.json"), "{\"GameData_rateCount\":2}");
        // The JSON lies in a folder inside the archive, so the search has to go down into it.
        ZipUtility.Zip(source.Parent!.FullName, MMKVDataExporter.GetExportPath() + "new.zip");

        panel.OnImportButtonClick();
        for (var i = 0; i < 5; i++) _stage.Step(0.1);
        // 2 comes from the archive; 1 would mean that the old file was chosen.
        Assert.Equal(2, GameData.S.rateCount);
        Assert.Contains("[存档导出器] 导入成功！建议重启游戏", Lines);
        Assert.True(panel.ImportDataManually(MMKVDataExporter.GetExportPath() + "old.json"));
        Assert.Equal(1, GameData.S.rateCount);
        Assert.False(panel.ImportDataManually("old.txt"));
    }

    [Fact]
    public void A_file_laid_down_by_another_tool_is_taken_also_an_archive()
    {
        var (helper, said) = (_exporter.Node.Add<FileImportHelper>(), new List<string>());
        helper.OnImportFailed += said.Add;
        helper.OnImportSuccess += said.Add;
        // Nothing has been laid down yet, so this call fails; the helper must still take the next
        // one.
        helper.ImportUsingDataTestMethod();
        var source = Path.Combine(Folder, "save.json");
        File.WriteAllText(source, "{}");
        Directory.CreateDirectory(helper.tempZipFolderPath);
        ZipUtility.Zip(source, Path.Combine(helper.tempZipFolderPath, "save.zip"));
        helper.ImportUsingDataTestMethod();
        // The call only begins the import, and the steps below finish it. Both events write to one
        // list, which therefore shows their order too.
        Assert.True(helper.IsImporting);
        for (var i = 0; i < 3; i++) _stage.Step(0.1);
        Assert.Equal(["未找到文件，请重试", "JSON文件导入成功"], said);
        helper.CleanupTempFiles();
        Assert.False(helper.IsImporting || Directory.Exists(helper.tempZipFolderPath) || Directory.Exists(helper.tempCacheFolderPath));
    }

    /// <summary>
    /// No JSON, no entries, and only a key that belongs to no record: all are refused with the same
    /// message.
    /// </summary>
    [Theory]
    [InlineData("no braces")]
    [InlineData("{}")]
    [InlineData("{\"Foreign_value\":1}")]
    public void A_file_that_is_no_save_changes_nothing(string text)
    {
        var file = Path.Combine(Folder, "x.json");
        File.WriteAllText(file, text);
        Assert.False(_exporter.ImportDataFromFile(file));
        Assert.Contains("导入文件数据格式无效或为空", Lines);
    }

    /// <summary>
    /// A text for a number, a number above int's limit of 2147483647, and broken JSON for a
    /// dictionary.
    /// </summary>
    [Theory]
    [InlineData("\"GameData_rateCount\":\"many\"")]
    [InlineData("\"GameData_rateCount\":99999999999")]
    [InlineData("\"GameData_gameState\":\"[broken\"")]
    public void A_value_that_does_not_fit_its_field_keeps_the_whole_file_out(string odd)
    {
        var file = Path.Combine(Folder, "x.json");
        // The good entry stands before the bad one, so an import that wrote entries as it read
        // them would already have changed it.
        File.WriteAllText(file, $"{{\"GameData_adRemoteConfig\":\"new\",{odd}}}");
        Assert.False(_exporter.ImportDataFromFile(file));
        Assert.NotEqual("new", GameData.S.adRemoteConfig);
    }
}
