/*
 * Each start ends the tween before it, puts the node at its start if wanted, and moves it to
 * endPos with an elastic ease, in local or world space.
 */
using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>Moves its node from one place to another, and lets it swing there.</summary>
public sealed class PositionTweenBehaviour : TweenBehaviour
{
    Tween? m_Tweener;
    bool m_HasInit;

    public float delayTime { get; set; }
    public bool isLocalPosition { get; set; } = true;
    /// <summary>Begins where the node is the first time.</summary>
    public bool autoSyncStartPosition { get; set; }
    /// <summary>Jumps to the start before it moves.</summary>
    public bool adjustStartPosition { get; set; } = true;
    public Vector3 startPos { get; set; }
    public Vector3 endPos { get; set; }
    public float duration { get; set; } = 0.6f;
    public float amplitude { get; set; } = 0.1f;
    public float period { get; set; } = 0.3f;

    public override void StartAnim(float delayTime)
    {
        // Taken before the jump below, which would otherwise use a startPos not yet read from the
        // node.
        TakeStart();
        StopAnim();
        if (adjustStartPosition)
            if (isLocalPosition) Node.LocalPosition = startPos;
            else Node.Position = startPos;
        // Only the local move uses amplitude and period.
        m_Tweener = isLocalPosition
            ? Node.MoveLocalTo(endPos, duration).Ease(Ease.Elastic(amplitude, period))
            : Node.MoveTo(endPos, duration).Ease(Ease.OutElastic);
        // A positive argument wins over the property: StartAnim(0) with a delayTime of 0.5 waits
        // 0.5.
        m_Tweener.After(delayTime > 0 ? delayTime : MathF.Max(this.delayTime, 0));
    }

    public override void StopAnim()
    {
        m_Tweener?.Kill();
        m_Tweener = null;
    }

    protected override void OnCreate() => TakeStart();

    void TakeStart()
    {
        // Reads the place only once, so a replay starts from the first place and not from where
        // the last move ended.
        if (m_HasInit || !autoSyncStartPosition) return;
        m_HasInit = true;
        startPos = isLocalPosition ? Node.LocalPosition : Node.Position;
    }
}
