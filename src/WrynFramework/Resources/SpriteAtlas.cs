using System.Text.Json;
using Anvil;

namespace WrynFramework;

/// <summary>Pictures under names of their own; several names may show one picture.</summary>
public sealed class SpriteAtlas(byte[] json) : IAsset
{
    readonly Dictionary<string, string> _pictures = JsonSerializer.Deserialize<Dictionary<string, string>>(json)!;

    public IEnumerable<string> names => _pictures.Keys;

    public Picture? GetSprite(string name) => _pictures.TryGetValue(name, out var picture) ? Stage.Current.Assets.Picture(picture) : null;
}
