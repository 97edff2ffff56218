using Anvil;

namespace MainGame;

/// <summary>Plays a banner: its entrance once, then its idle motion for as long as it is there.</summary>
public sealed class TopBoneworkAnim : Component
{
    public Skeleton view = null!;

    public void PlayAnim() => view.Play("animation");

    protected override void OnStart() => view.Completed += animation =>
    {
        if (animation == "animation") view.Play("loop", loop: true);
    };
}
