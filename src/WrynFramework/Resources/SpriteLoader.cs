using Anvil;

namespace WrynFramework;

/// <summary>Pictures by name, kept for the rest of the run.</summary>
public sealed class SpriteLoader : TSingleton<SpriteLoader>
{
    readonly Dictionary<string, Picture> m_Sprites = [];
    ResLoader? m_ResLoader;

    /// <summary>Null, after a log line, when there is no such picture.</summary>
    public Picture? GetSpriteByName(string? name)
    {
        if (string.IsNullOrEmpty(name))
        {
            Log.e("sprite name is null");
            return null;
        }
        if (m_Sprites.TryGetValue(name, out var known)) return known;
        m_ResLoader ??= ResLoader.Allocate("sprite_loader");
        if (m_ResLoader.LoadSync(name) is Picture picture) return m_Sprites[name] = picture;
        Journal.Error($"load sprite {name} error !");
        return null;
    }
}
