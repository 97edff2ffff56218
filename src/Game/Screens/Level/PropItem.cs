using System.Numerics;
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>A booster button: how many the player has, or why it can't be used. It also knows how to ask for attention.</summary>
public sealed class PropItem : Component
{
    const int BounceRepeatCount = 3;
    const float BounceRepeatInterval = 1;

    /// <summary>Shown when the player has none: a tap offers more.</summary>
    public Node add = null!;
    public Node normal = null!;
    public Node locked = null!;
    /// <summary>What lies on the locked look: without it the button is merely grey.</summary>
    public Node lockMark = null!;
    public Label lockMsg = null!;
    public Node countBadge = null!;
    public Label count = null!;
    public Node free = null!;
    public Skeleton anim = null!;
    public string idleAnimName = "idle";
    public string shakeAnimName = "shake";
    public string shakeAnimName2 = "shake2";

    Sequence? _bounce;
    Vector2 _rest;

    public void UpdateCount(int count)
    {
        SetNormal();
        add.Active = count <= 0;
        countBadge.Active = count > 0;
        this.count.Text = $"{count}";
        TryLoadRewardByProp(count);
    }

    /// <summary>Prepares an advertisement when the player has none left.</summary>
    public void TryLoadRewardByProp(int count)
    {
        if (count > 0) return;
        Log.i($"try load prop reward{Node.Name}");
        AdsMgr.S.LoadReward(AdsMgr.WantedSoon);
    }

    public void SetNormal() => Show(normal);
    public void SetFree() => Show(free);

    public void SetLocked(string? text)
    {
        Show(locked);
        SetLockedChildrenVisible(true);
        lockMsg.Text = text ?? "";
    }

    public void SetGray()
    {
        Show(locked);
        SetLockedChildrenVisible(false);
    }

    public void SetLockedChildrenVisible(bool visible) => lockMark.Active = visible;

    /// <summary>Asks for attention, in the way of the player's group.</summary>
    public void PlayTipAnim(int group)
    {
        if (group == 2) PlayTipLightAnim();
        if (group is 1 or 2) PlayBounceAnim();
        else PlayShakeAnim();
    }

    public void PlayIdleAnim() => anim.Play(idleAnimName);
    public void PlayShakeAnim() => anim.Play(shakeAnimName);
    public void PlayShakeAnim2() => anim.Play(shakeAnimName2);

    public void PlayTipLightAnim() => anim.Play("ic_tips_JumpGlow");

    /// <summary>Bounces like a ball, three times.</summary>
    public void PlayBounceAnim()
    {
        KillBounceAndReset();
        _rest = Node.Rect.AnchoredPosition;
        _bounce = new Sequence();
        for (var i = 0; i < BounceRepeatCount; i++)
        {
            if (i > 0) _bounce.Wait(BounceRepeatInterval);
            Hop(72, 0.343f);
            Hop(36, 0.171f);
            Hop(18, 0.086f);
        }

        void Hop(float height, float duration) => _bounce
            .Append(Node.Rect.MoveTo(_rest + new Vector2(0, height), duration))
            .Append(Node.Rect.MoveTo(_rest, duration).Ease(Ease.InQuad));
    }

    public void KillBounceAndReset()
    {
        if (_bounce is { Active: true })
        {
            _bounce.Kill();
            Node.Rect.AnchoredPosition = _rest;
        }
        _bounce = null;
    }

    void Show(Node look)
    {
        foreach (var node in (ReadOnlySpan<Node>)[normal, locked, free]) node.Active = node == look;
        add.Active = countBadge.Active = false;
    }
}
