using Anvil;

namespace MainGame;

/// <summary>A reward on its way to the player: its picture and how many.</summary>
public sealed class FlyRewardItem : Component
{
    public Image icon = null!;
    public Image iconBg = null!;
    /// <summary>Holds an effect around it.</summary>
    public Node efRoot = null!;
    public Label txt = null!;
}
