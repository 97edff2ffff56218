using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Anvil;
using SkiaSharp;

namespace WrynFramework;

/// <summary>Pictures by name, from files and from addresses, kept for the rest of the run. What can't be had is null, after a log line.</summary>
public sealed class SpriteLoader : TSingleton<SpriteLoader>
{
    /// <summary>What was made here; the loader keeps the rest.</summary>
    readonly Dictionary<string, Picture> m_Sprites = [];
    readonly Dictionary<string, Picture> m_SpriteCache = [];
    ResLoader? m_ResLoader;

    public Picture? GetSpriteByName(string? name) => GetSpriteByName(name, null);

    /// <summary>Gives the picture other borders than its own. Who asks for it later gets them too.</summary>
    public Picture? GetSpriteByName(string? name, Vector4? border)
    {
        if (!CheckName(name)) return null;
        if (m_Sprites.TryGetValue(name, out var known)) return known;
        m_ResLoader ??= ResLoader.Allocate("sprite_loader");
        if (m_ResLoader.LoadSync(name) is Picture picture) return border is { } borders ? m_Sprites[name] = picture.WithBorders(borders) : picture;
        Journal.Error($"load sprite {name} error !");
        return null;
    }

    /// <summary>The picture that a folder has as "name.png", or else the one of that name in the content.</summary>
    /// <param name="folder">Ends in "/".</param>
    public Picture? GetSpriteCacheFirst(string? name, string folder)
    {
        if (!CheckName(name)) return null;
        if (m_Sprites.TryGetValue(name, out var known)) return known;
        var path = $"{folder}{name}.png";
        if (!IOHelper.IsFileExist(path)) return GetSpriteByName(name);
        return GetSpriteByTexture2D(name, SKImage.FromEncodedData(IOHelper.ReadFileBytes(path))) is { } picture ? m_Sprites[name] = picture : null;
    }

    public async Task<Picture?> LoadSpriteFromURL(string url)
    {
        if (!Uri.IsWellFormedUriString(url, UriKind.Absolute))
        {
            Journal.Error($"Invalid URL: {url}");
            return null;
        }
        if (m_SpriteCache.TryGetValue(url, out var known)) return known;
        try
        {
            var image = SKImage.FromEncodedData(await Web.GetBytes(url, NetRes.TimeOut));
            return GetSpriteByTexture2D(url, image) is { } picture ? m_SpriteCache[url] = picture : null;
        }
        catch (Exception e)
        {
            Journal.Error($"下载失败: {e.Message}");
            return null;
        }
    }

    public static Picture? GetSpriteByTexture2D(string name, SKImage? texture)
    {
        if (texture is not null) return new(name, texture);
        Journal.Error("texture is null!");
        return null;
    }

    static bool CheckName([NotNullWhen(true)] string? name)
    {
        if (!string.IsNullOrEmpty(name)) return true;
        Log.e("sprite name is null");
        return false;
    }
}
