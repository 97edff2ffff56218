using System.Numerics;
using Anvil;
using WrynFramework;

namespace MainGame;

// Where the player's group has it, boosters fly: from the advertisement into the gift, and from the gift to the next level.
public partial class BaseRewardPage
{
    /// <summary>Seconds of each flight.</summary>
    public float flyEffectDuration = 0.5f;
    public int flyEffectSortOrder = 1050;
    /// <summary>Burst where the boosters are hit.</summary>
    public Node rewardEffect1 = null!, rewardEffect2 = null!;

    /// <summary>What the boosters fly to; without it nothing flies.</summary>
    protected Node? _rewardTarget;

    async Task PlayRewardFlyEffects()
    {
        foreach (var item in new[] { shuffle, hint }) PlaySingleFlyEffect(collect2.Node.Position, item.Position);
        await Wait.Seconds(flyEffectDuration, Node.Destroyed);
        rewardEffect1.Active = rewardEffect2.Active = true;
    }

    void PlayRewardExitFlyAnim(Node target)
    {
        var end = target.Position;
        foreach (var (item, canvas) in new[] { (shuffle, shuffleCanvas), (hint, hintCanvas) })
        {
            PlaySingleFlyEffect(item.Position, end);
            item.MoveTo(end, flyEffectDuration).Ease(Ease.InQuad);
            canvas.FadeTo(0, flyEffectDuration);
        }
        this.CallWithDelay(flyEffectDuration, () =>
        {
            target.PunchScale(new(0.2f), 0.3f, vibrato: 5, elasticity: 0.5f);
            EffectMgr.S.ShowUIEffectInPanel("eff_Suc_Item1", end, 1.5f, target.Parent, flyEffectSortOrder);
            Close();
        });
    }

    void PlaySingleFlyEffect(Vector3 start, Vector3 end) =>
        EffectMgr.S.ShowUIEffectInPanel("eff_Fly_P2", start, flyEffectDuration + 0.2f, Node.Parent, flyEffectSortOrder)
            ?.MoveTo(end, flyEffectDuration).Ease(Ease.InQuad).Then(() => AudioHelper.S.PlaySoundShoot("sound_flyreward"));
}
