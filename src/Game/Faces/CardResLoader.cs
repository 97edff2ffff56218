using Anvil;
using WrynFramework;

namespace GameScripts.Manager;

/// <summary>The pictures of the tiles, by the style they are drawn in. A style stays loaded.</summary>
public sealed class CardResLoader : TSingleton<CardResLoader>
{
    readonly Dictionary<string, SpriteAtlas?> _atlasDict = [];
    readonly ResLoader _resLoader = ResLoader.Allocate("sprite_loader");

    /// <summary>Null when the style has no such picture.</summary>
    public Picture? GetSpriteByName(string style, string spriteName)
    {
        if (!_atlasDict.TryGetValue(style, out var atlas)) _atlasDict[style] = atlas = _resLoader.LoadSync(style) as SpriteAtlas;
        return atlas?.GetSprite(spriteName);
    }
}
