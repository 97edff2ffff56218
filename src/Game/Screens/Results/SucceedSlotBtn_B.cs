using Anvil;

namespace MainGame;

/// <summary>The machine for the hurried: it spins for half as long and stops without swinging.</summary>
public sealed class SucceedSlotBtn_B : SucceedSlotBtn
{
    protected override Spin[] Spins => [new(5, 0.6f, 0.4f), new(10, 0.9f, 0.6f), new(15, 1.6f, 0.9f)];
    protected override float[] ShowTimes => [0.8f, 1.5f];

    public void UpdateAllSlotTierStyle(int tier) => SetAllSlotTierStyle(tier);

    protected override void Settle(Sequence spin, Node reel, float end, float duration) =>
        spin.Append(reel.MoveLocalYTo(end, duration).Ease(Ease.OutCubic));
}
