using Anvil;

namespace MainGame;

/// <summary>The bird. It answers a tap with a hop and a song.</summary>
public sealed class Wren : Component, IPointerClick
{
    public Skeleton view = null!;

    public void PointerClick(PointerEvent pointer)
    {
        if (view.Current?.Name == "hop") return;
        Hop();
        AudioHelper.S.PlaySoundShoot("wren_song");
    }

    public void Hop() => view.Play("hop");

    protected override void OnCreate()
    {
        RaycastArea.Ensure(Node);
        view.Completed += animation =>
        {
            if (animation == "hop") view.Play("sit", loop: true);
        };
    }
}
