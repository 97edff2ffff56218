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
        InitStyleAtlas(style);
        return _atlasDict[style]?.GetSprite(spriteName);
    }

    /// <summary>Loads the style's pictures, once, before the first is asked for.</summary>
    public void InitStyleAtlas(string style)
    {
        if (!_atlasDict.ContainsKey(style)) _atlasDict[style] = _resLoader.LoadSync(style) as SpriteAtlas;
    }
}
