using Anvil;

namespace MainGame;

/// <summary>Tiles that can't be taken yet lie in a light shade, so that the free ones catch the eye.</summary>
public sealed partial class MahjongItem : IUpdate
{
    const float ShadeTime = 0.25f;

    public Image shade = null!;

    /// <summary>The light follows the rules at its own pace, whatever it was that freed or covered the tile.</summary>
    public void Update()
    {
        var depth = IsInactiveOnBoard() || Touchable ? 0 : 1;
        var now = shade.Color.A;
        if (now == depth) return;
        var step = Stage.Current.Clock.Delta / ShadeTime;
        shade.Color = shade.Color.WithAlpha(now + Math.Clamp(depth - now, -step, step));
    }
}
