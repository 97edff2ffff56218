using System.Collections.Concurrent;

namespace WrynFramework;

/// <summary>The content that came with the program, by path: the first folder names the pack, the rest the file in it.</summary>
public static class PackagedContent
{
    static readonly ConcurrentDictionary<string, AssetPack?> Packs = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The bytes of a file such as "ui/HomePanel.xml"; null when there is none.</summary>
    public static byte[]? Read(string path)
    {
        var suffix = Path.GetExtension(path);
        var (pack, name) = Split(path[..^suffix.Length]);
        return pack?.SuffixOf(name) == suffix ? pack.Read(name) : null;
    }

    /// <summary>The full path of the file whose path without suffix this is; null when there is none.</summary>
    public static string? Find(string path)
    {
        var (pack, name) = Split(path);
        return pack?.SuffixOf(name) is { } suffix ? path + suffix : null;
    }

    static (AssetPack? Pack, string Name) Split(string path)
    {
        var slash = path.IndexOf('/');
        return slash < 0 ? (null, path) : (Packs.GetOrAdd(path[..slash], Open), path[(slash + 1)..]);
    }

    static AssetPack? Open(string folder)
    {
        var path = PathHelper.AssetBundleName2StreamingPath(folder.ToLowerInvariant());
        return File.Exists(path) ? new AssetPack(path) : null;
    }
}
