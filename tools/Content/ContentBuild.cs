using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using WrynFramework;

namespace Tilewren.Content;

/// <summary>Converts every content file whose bytes are new and packs the results, a pack for each folder.</summary>
sealed class ContentBuild(Converter converter, string cache)
{
    sealed record Result(string Path, string Source, string Key);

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
        foreach (var error in errors.Order()) Console.Error.WriteLine(error);
        if (!errors.IsEmpty) return false;

        Files = results.Count;
        foreach (var folder in results.Values.GroupBy(result => result.Path.Split('/')[0].ToLowerInvariant())) Pack(folder, output);
        var used = results.Values.Select(result => result.Key).ToHashSet();
        foreach (var old in Directory.GetFiles(cache))
            if (!used.Contains(Path.GetFileName(old))) File.Delete(old);
        return true;
    }

    /// <summary>The name in the cache under which the converted file lies.</summary>
    string Convert(string name, byte[] bytes)
    {
        var key = System.Convert.ToHexString(SHA256.HashData([.. Encoding.UTF8.GetBytes($"{converter.VersionFor(name)}{name}\n"), .. bytes]));
        var cached = Path.Combine(cache, key);
        if (File.Exists(cached)) return key;
        IOHelper.WriteFile(cached, converter.Convert(name, bytes));
        Interlocked.Increment(ref _converted);
        return key;
    }

    /// <summary>An unchanged pack isn't touched, so that nothing copies it again.</summary>
    void Pack(IGrouping<string, Result> folder, string output)
    {
        var path = Path.Combine(output, "export_bundles", folder.Key);
        var files = folder.OrderBy(file => file.Path, StringComparer.Ordinal)
            .Select(file => (file.Path[(folder.Key.Length + 1)..], File.ReadAllBytes(Path.Combine(cache, file.Key)))).ToList();
        var pack = AssetPack.Write(files);
        if (File.Exists(path) && File.ReadAllBytes(path).AsSpan().SequenceEqual(pack)) return;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        IOHelper.WriteFile(path, pack);
    }
}
