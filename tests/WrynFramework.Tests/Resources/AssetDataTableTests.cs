using WrynFramework.Tests.Storage;

namespace WrynFramework.Tests.Resources;

public sealed class AssetDataTableTests : StorageTest
{
    readonly AssetDataTable _table = new();

    string Write(string key, long buildTime, string md5, params string[] assets)
    {
        var package = new AssetDataPackage(key, buildTime);
        var index = package.AddAssetBundleName(new($"{key}/bundle", [$"{key}/other"], md5, 12, buildTime));
        foreach (var asset in assets) package.AddAssetData(new(asset, eResType.kABAsset, index));
        var path = Path.Combine(Folder, $"{Guid.NewGuid()}.bin");
        File.WriteAllBytes(path, package.Write());
        return path;
    }

    [Theory]
    [InlineData(100, 200, "second")]
    [InlineData(200, 100, "first")]
    [InlineData(100, 100, "second")]
    public void Of_two_packages_with_one_key_the_newer_answers_or_else_the_later(long first, long second, string winner)
    {
        _table.LoadPackageFromFile(Write("ui", first, "first", "MahjongItem"));
        _table.LoadPackageFromFile(Write("ui", second, "second", "MahjongItem"));
        _table.SetI18NRes("EN");
        Assert.Equal(winner, Assert.Single(_table.GetAllABUnit()).md5);

        var data = _table.GetAssetData("mahjongITEM")!;
        Assert.Equal(eResType.kABAsset, data.assetType);
        Assert.Equal("ui/bundle", _table.GetAssetBundleName("MahjongItem", data.assetBundleIndex));
        Assert.Equal(["ui/other"], _table.GetAllDependenciesByUrl("ui/bundle")!);
    }

    [Fact]
    public void A_saved_table_tells_where_each_asset_lies()
    {
        _table.AddAssetBundleName(new("ui/bundle", null, "", 0, 5), out _);
        Assert.True(_table.AddAssetData("ui", new("panel", eResType.kABAsset, 0)));
        Assert.False(_table.AddAssetData("art", new("panel", eResType.kABAsset, 0)));
        _table.Save(Folder);

        var read = new AssetDataTable();
        read.LoadPackageFromFile(Path.Combine(Folder, "ui", AssetDataPackage.FileName));
        read.SetI18NRes("EN");
        Assert.Equal(PathHelper.AssetsBundleName2Path("ui/bundle"), read.GetAssetBundlePath("Panel"));
        Assert.Null(read.GetAssetBundlePath("other"));
    }

    [Fact]
    public void Translated_packages_answer_for_their_language_only()
    {
        foreach (var key in (string[])["ui", "ui/i18res/[EN]", "ui/i18res/[FR]"]) _table.LoadPackageFromFile(Write(key, 1, "", $"in {key}"));
        _table.SetI18NRes("EN");
        Assert.NotNull(_table.GetAssetData("in ui"));
        Assert.NotNull(_table.GetAssetData("in ui/i18res/[EN]"));
        Assert.Null(_table.GetAssetData("in ui/i18res/[FR]"));
    }

    [Theory]
    [InlineData("ui", "ui", "ui")]
    [InlineData("ui/panel", "ui", "ui")]
    [InlineData("ui/i18res/EN/panel", "ui/i18res/[EN]", "ui/i18res/EN")]
    [InlineData("ui/i18res", "ui", "ui")]
    [InlineData("subres/a/i18res/EN/panel", "subres/a/i18res/[EN]", "subres/a/i18res/EN")]
    public void A_bundle_belongs_to_its_folder_s_package(string bundle, string key, string exportPath)
    {
        _table.AddAssetBundleName(new(bundle, null, "", 0, 5), out var package);
        Assert.Equal((key, exportPath, 5), (package!.key, package.exportPath, package.buildTime));
    }

    [Theory]
    [InlineData("")]
    [InlineData("/ui")]
    public void A_bundle_without_a_name_is_none(string bundle)
    {
        Assert.Equal(-1, _table.AddAssetBundleName(new(bundle, null, "", 0, 5), out _));
        Assert.Empty(_table.allAssetDataPackages);
    }

    [Fact]
    public void Only_bundles_that_differ_and_are_newer_are_late()
    {
        var old = new AssetDataTable();
        old.LoadPackageFromFile(Write("same", 1, "x"));
        old.LoadPackageFromFile(Write("late", 1, "x"));
        old.LoadPackageFromFile(Write("ahead", 9, "x"));
        _table.LoadPackageFromFile(Write("same", 2, "x"));
        _table.LoadPackageFromFile(Write("late", 2, "y"));
        _table.LoadPackageFromFile(Write("ahead", 2, "y"));
        _table.LoadPackageFromFile(Write("new", 2, "y"));
        Assert.Equal(["late/bundle"], ABUnitHelper.CalculateLateList(old, _table, addNew: false)!.Select(unit => unit.abName));
        Assert.Equal(["late/bundle", "new/bundle"], ABUnitHelper.CalculateLateList(old, _table, addNew: true)!.Select(unit => unit.abName));
    }

    [Fact]
    public void A_damaged_file_is_logged_and_leaves_the_rest()
    {
        _table.LoadPackageFromFile(Write("ui", 1, "", "a"));
        var cut = Write("art", 1, "", "b");
        File.WriteAllBytes(cut, File.ReadAllBytes(cut)[..^3]);
        var astray = new AssetDataPackage("fx", 1);
        astray.AddAssetData(new("c", eResType.kABAsset, 7));
        var lost = Path.Combine(Folder, "lost.bin");
        File.WriteAllBytes(lost, astray.Write());
        foreach (var damaged in new[] { cut, lost })
        {
            _table.LoadPackageFromFile(damaged);
            Assert.Contains(Texts, text => text.StartsWith($"Failed Deserialize AssetDataTable:{damaged}"));
        }
        Assert.Single(_table.allAssetDataPackages);
    }

    [Theory]
    [InlineData("../x")]
    [InlineData("/x")]
    [InlineData("a/../../x")]
    public void A_bundle_outside_its_folder_is_refused(string bundle)
    {
        var package = new AssetDataPackage("ui", 1);
        package.AddAssetBundleName(new(bundle, null, "", 0, 1));
        Assert.Throws<InvalidDataException>(() => AssetDataPackage.Read(new MemoryStream(package.Write()), ""));
    }

    [Fact]
    public void A_bundle_that_needs_itself_is_found()
    {
        var package = new AssetDataPackage("ui", 1);
        foreach (var (name, needs) in new[] { ("a", "b"), ("b", "c"), ("c", "b"), ("d", "e"), ("e", "f") })
            package.AddAssetBundleName(new(name, [needs], "", 0, 1));
        File.WriteAllBytes(Path.Combine(Folder, "x"), package.Write());
        _table.LoadPackageFromFile(Path.Combine(Folder, "x"));
        Assert.True(_table.CheckCircleDepends());
        Assert.Equal(["circle depend : b", "circle depend : c"], Texts);
    }

    [Fact]
    public void Of_two_entries_with_one_name_the_first_stays()
    {
        var package = new AssetDataPackage("ui", 1);
        var index = package.AddAssetBundleName(new("ui/one", null, "", 0, 1));
        Assert.True(package.AddAssetData(new("x", eResType.kABAsset, index)));
        Assert.False(package.AddAssetData(new("X", eResType.kABScene, index)));
        Assert.Equal(eResType.kABAsset, package.GetAssetData("x")!.assetType);
    }
}
