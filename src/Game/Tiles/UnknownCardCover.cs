using Anvil;

namespace MainGame;

/// <summary>A rock or sticker that hides the face of an unknown card until it breaks.</summary>
public sealed class UnknownCardCover : Component
{
    public Image image = null!;
    public Particles effect = null!;

    public void Show(bool shown)
    {
        image.StopTweens();
        image.Color = image.Color.WithAlpha(1);
        effect.Node.Active = false;
        Node.Active = shown;
    }

    /// <param name="order">The pieces fly above the tiles around.</param>
    public void Break(int order)
    {
        effect.Order = order;
        effect.Node.Active = true;
        image.FadeTo(0, 0.2f);
    }
}
