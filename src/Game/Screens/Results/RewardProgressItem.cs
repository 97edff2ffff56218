using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>One step of the way to a chest. The first and the last have round ends.</summary>
public sealed class RewardProgressItem : Component
{
    const float FadeDuration = 0.3f;

    public Image fill = null!;
    /// <summary>Lies over the other when the step is done.</summary>
    public Image slider = null!;
    public Picture unselect = null!, select = null!, startSelect = null!, startUnselect = null!;

    public void Init(bool start, bool end, bool selected)
    {
        if (end) Node.Scale = new Vector3(-1, 1, 1);
        fill.Picture = start || end ? startUnselect : unselect;
        slider.Picture = start || end ? startSelect : select;
        slider.Color = Color.White.WithAlpha(selected ? 1 : 0);
    }

    public void UpdateSelected(bool selected, bool anim) => slider.FadeTo(selected ? 1 : 0, anim ? FadeDuration : 0);
}
