using Anvil;

namespace MainGame;

/// <summary>A booster button: how many the player has, or why it can't be used.</summary>
public sealed class PropItem : Component
{
    public Skeleton anim = null!;
    public string shakeAnimName = "";

    public void PlayShakeAnim() => anim.Play(shakeAnimName);
}
