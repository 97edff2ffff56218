using System.Numerics;
using Anvil;
using WrynFramework;

namespace MainGame;

// Where the player's group has it, boosters fly: from the advertisement into the gift, and from the gift to the next level.
public partial class GiftPage
{
    const int FlyOrder = 1050;

    /// <summary>Seconds of each flight.</summary>
    public float flyEffectDuration = 0.5f;

    /// <summary>What the boosters fly to; without it nothing flies.</summary>
    protected Node? _rewardTarget { get; private set; }

    public void SetRewardTarget(Node target)
    {
        if (GameVersionMgr.S.IsAdReward()) _rewardTarget = target;
    }

    protected async Task PlayRewardFlyEffects(Vector3 from)
    {
        foreach (var item in items.Items) PlaySingleFlyEffect(from, item.Node.Position);
        await Wait.Seconds(flyEffectDuration, Node.Destroyed);
        foreach (var item in items.Items) item.Burst();
    }

    void PlayRewardExitFlyAnim(Node target)
    {
        var end = target.Position;
        foreach (var item in items.Items)
        {
            PlaySingleFlyEffect(item.Node.Position, end);
            item.Booster.MoveTo(end, flyEffectDuration).Ease(Ease.InQuad);
            item.Group.FadeTo(0, flyEffectDuration);
        }
        this.CallWithDelay(flyEffectDuration, () =>
        {
            target.PunchScale(new(0.2f), 0.3f, vibrato: 5, elasticity: 0.5f);
            EffectMgr.S.ShowUIEffectInPanel("eff_Suc_Item1", end, 1.5f, target.Parent, FlyOrder);
            Close();
        });
    }

    void PlaySingleFlyEffect(Vector3 start, Vector3 end) =>
        EffectMgr.S.ShowUIEffectInPanel("eff_Fly_P2", start, flyEffectDuration + 0.2f, Node.Parent, FlyOrder)
            ?.MoveTo(end, flyEffectDuration).Ease(Ease.InQuad).Then(() => AudioHelper.S.PlaySoundShoot("sound_flyreward"));
}
