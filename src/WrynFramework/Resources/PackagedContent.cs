using System.Collections.Concurrent;
using Anvil;

namespace WrynFramework;

/// <summary>The content that came with the program, or newer, by its path.</summary>
public static class PackagedContent
{
    static readonly ConcurrentDictionary<string, AssetPack?> Packs = new(StringComparer.OrdinalIgnoreCase);

    // Another player may have other updates.
    static PackagedContent() => PlayerFolder.Closed += Packs.Clear;

    /// <summary>The name of the bundle that holds a folder's files.</summary>
    public static string BundleOf(string folder) => $"game/{folder.ToLowerInvariant()}.pack";

    /// <summary>The bytes of a file such as "ui/HomePanel.xml"; null when there is none. For <see cref="Assets.Read"/>.</summary>
    public static byte[]? Read(string path)
    {
        var (pack, name) = Split(path);
        var suffix = Path.GetExtension(name);
        name = name[..^suffix.Length];
        return pack?.SuffixOf(name) == suffix ? pack.Read(name) : null;
    }

    /// <summary>What the file is to the game, by its path without suffix; null when there is none.</summary>
    public static object? Load(string path)
    {
        var (pack, name) = Split(path);
        return pack == null ? null : Load(pack, name);
    }

    /// <summary>
    /// A file of a pack as the game uses it. Templates, pictures and sounds are the engine's, which keeps each once for all.
    /// </summary>
    public static object? Load(AssetPack pack, string name)
    {
        var assets = Stage.IsOpen ? Stage.Current.Assets : null;
        return pack.SuffixOf(name) switch
        {
            null => null,
            ".xml" => assets?.Template(Below("ui")),
            ".skp" or ".png" => assets?.Picture(Below("art")),
            ".wav" => assets?.Sound(Below("sound")),
            ".atlas" => new SpriteAtlas(pack.Read(name)!),
            _ => new TextAsset(name, pack.Read(name)!),
        };

        string Below(string top) => $"{pack.Folder}/{name}"[(top.Length + 1)..];
    }

    static (AssetPack? Pack, string Name) Split(string path)
    {
        var slash = path.LastIndexOf('/');
        return slash < 0 ? (null, path) : (Packs.GetOrAdd(path[..slash], Open), path[(slash + 1)..]);
    }

    static AssetPack? Open(string folder)
    {
        var bundle = BundleOf(folder);
        var path = PlayerFolder.IsOpen ? PathHelper.AssetsBundleName2Path(bundle) : PathHelper.AssetBundleName2StreamingPath(bundle);
        return File.Exists(path) ? new AssetPack(path) : null;
    }
}
