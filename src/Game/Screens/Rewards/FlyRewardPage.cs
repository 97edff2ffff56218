using Anvil;

namespace MainGame;

/// <summary>What rewards fly over.</summary>
public sealed class FlyRewardPage : Component
{
    public Image bg = null!;
    public FlyRewardItem item = null!;
}
