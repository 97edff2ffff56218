using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using WrynFramework;

namespace Tilewren.Content;

/// <summary>Converts every content file whose bytes are new and packs the results, a pack for each folder.</summary>
sealed class ContentBuild(Converter converter, string cache)
{
    sealed record Result(string Path, string Source, string Key);

    readonly Dictionary<string, Result> _names = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<string> _written = [];
    int _converted;

    public int Files { get; private set; }
    public int Converted => _converted;

    /// <summary>False, with the errors written out, when something in the content is wrong; the output stays as it was.</summary>
    public bool Run(string source, string output)
    {
        Directory.CreateDirectory(cache);
        // By the name under which the game finds them.
        var results = new ConcurrentDictionary<string, Result>(StringComparer.OrdinalIgnoreCase);
        var errors = new ConcurrentBag<string>();
        Parallel.ForEach(Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories), file =>
        {
            var name = Path.GetRelativePath(source, file).Replace('\\', '/');
            if (converter.PathOf(name) is not { } path) return;
            try
            {
                var result = new Result(path, file, Convert(name, File.ReadAllBytes(file)));
                var id = Path.ChangeExtension(path, null);
                if (!results.TryAdd(id, result)) throw new ContentError($"'{id}' is also the name of {results[id].Source}");
            }
            catch (ContentError e)
            {
                errors.Add(e.At(file));
            }
        });
        if (errors.IsEmpty) PackScenes(results, errors);
        // Screens name pictures by their path: a picture leaves the bare name to anything else that wants it.
        foreach (var result in results.Values.Where(result => converter.HasBareName(result.Path)).OrderBy(IsPicture).ThenBy(result => result.Source, StringComparer.Ordinal))
        {
            var name = Path.GetFileNameWithoutExtension(result.Path);
            if (!_names.TryAdd(name, result) && !IsPicture(result)) errors.Add(new ContentError($"'{name}' is also the name of {_names[name].Source}").At(result.Source));
        }
        foreach (var error in errors.Order()) Console.Error.WriteLine(error);
        if (!errors.IsEmpty) return false;

        Files = results.Count;
        // The window and the build of the program want it as a file.
        if (results.TryGetValue("art/icon", out var icon)) Write($"{output}/icon.ico", ProgramIcon.Write(File.ReadAllBytes(Path.Combine(cache, icon.Key))));
        Pack(results.Values, $"{output}/export_bundles/");
        // For the developers' check of a level file, which looks for it on the disk.
        if (results.Values.Where(result => result.Path.StartsWith("levels/")).MinBy(result => result.Path, StringComparer.Ordinal) is { } level)
            Write($"{output}/Res/FileMode/LevelData/backTest.txt", File.ReadAllBytes(Path.Combine(cache, level.Key)));
        var used = results.Values.Select(result => result.Key).ToHashSet();
        foreach (var old in Directory.GetFiles(cache))
            if (!used.Contains(Path.GetFileName(old))) File.Delete(old);
        return true;
    }

    /// <summary>The name in the cache for what is made of these bytes.</summary>
    static string KeyOf(string maker, byte[] bytes) => System.Convert.ToHexString(SHA256.HashData([.. Encoding.UTF8.GetBytes(maker), .. bytes]));

    static bool IsPicture(Result result) => result.Path.StartsWith("art/");

    /// <summary>The name in the cache under which the converted file lies.</summary>
    string Convert(string name, byte[] bytes)
    {
        var key = KeyOf($"{converter.VersionFor(name)}{name}\n", bytes);
        var cached = Path.Combine(cache, key);
        if (File.Exists(cached)) return key;
        IOHelper.WriteFile(cached, converter.Convert(name, bytes));
        Interlocked.Increment(ref _converted);
        return key;
    }

    /// <summary>Adds the archive of the landscapes that the scene lists name.</summary>
    void PackScenes(ConcurrentDictionary<string, Result> results, ConcurrentBag<string> errors)
    {
        var pictures = new SortedDictionary<string, Result>(StringComparer.Ordinal);
        foreach (var list in results.Values.Where(result => result.Path.StartsWith("config/scene_config")))
            foreach (var name in SceneArchive.PicturesOf(Cached(list)))
                if (results.TryGetValue($"art/scenes/{name}", out var picture)) pictures[name] = picture;
                else errors.Add(new ContentError($"there is no picture 'scenes/{name}'").At(list.Source));
        var key = KeyOf(SceneArchive.Password, Encoding.UTF8.GetBytes(string.Concat(pictures.Values.Select(picture => picture.Key))));
        if (!File.Exists(Path.Combine(cache, key)))
            IOHelper.WriteFile(Path.Combine(cache, key), SceneArchive.Write(pictures.Values.Select(picture => (Path.GetFileName(picture.Path), Cached(picture)))));
        results["config/scene_bg_configs"] = new("config/scene_bg_configs.zip", "the scene lists", key);

        byte[] Cached(Result result) => File.ReadAllBytes(Path.Combine(cache, result.Key));
    }

    /// <summary>Packs each folder, and lists in the asset table what the game asks for by its bare name.</summary>
    void Pack(IEnumerable<Result> results, string output)
    {
        var table = new AssetDataTable();
        foreach (var folder in results.GroupBy(result => Path.GetDirectoryName(result.Path)!.Replace('\\', '/')).OrderBy(folder => folder.Key, StringComparer.Ordinal))
        {
            var files = folder.OrderBy(file => file.Path, StringComparer.Ordinal).ToList();
            var pack = AssetPack.Write(folder.Key, [.. files.Select(file => (Path.GetFileName(file.Path), File.ReadAllBytes(Path.Combine(cache, file.Key))))]);
            var name = PackagedContent.BundleOf(folder.Key);
            var written = Write(output + name, pack);
            var index = table.AddAssetBundleName(
                new(name, null, System.Convert.ToHexString(MD5.HashData(pack)), pack.Length, written.Ticks), out var package);
            foreach (var file in files)
                if (_names.GetValueOrDefault(Path.GetFileNameWithoutExtension(file.Path)) == file)
                    package!.AddAssetData(new(AssetTableUtils.AssetPath2Name(file.Path), eResType.kABAsset, index));
        }
        foreach (var package in table.allAssetDataPackages) Write($"{output}{package.exportPath}/{AssetDataPackage.FileName}", package.Write());
        foreach (var file in Directory.GetFiles(output, "*", SearchOption.AllDirectories))
            if (!_written.Contains(Path.GetFullPath(file))) File.Delete(file);
    }

    /// <summary>An unchanged file isn't touched, so that nothing copies it again.</summary>
    /// <returns>When the file was last written.</returns>
    DateTime Write(string path, byte[] bytes)
    {
        if (!File.Exists(path) || !File.ReadAllBytes(path).AsSpan().SequenceEqual(bytes))
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            if (!IOHelper.WriteFile(path, bytes)) throw new IOException($"Can't write '{path}'");
        }
        _written.Add(Path.GetFullPath(path));
        return File.GetLastWriteTimeUtc(path);
    }
}
