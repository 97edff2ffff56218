using Anvil;

namespace WrynFramework;

public sealed class RotateForever : Component
{
    Tween? m_Tweener;

    /// <summary>What turns; the own node unless it is set.</summary>
    public Node? target { get; set; }
    /// <summary>Seconds for a turn.</summary>
    public float duration { get; set; } = 5;
    public bool clockwise { get; set; } = true;
    /// <summary>Turns about the upright axis, as a coin does.</summary>
    public bool y_Axis { get; set; }

    public void StartAnim(Node? target)
    {
        m_Tweener?.Kill();
        var turn = clockwise ? -360 : 360;
        m_Tweener = (target ?? Node).TurnBy(y_Axis ? new(0, turn, 0) : new(0, 0, turn), duration).Ease(Ease.Linear).Repeat(-1).With(this);
    }

    protected override void OnEnable() => StartAnim(target);
    protected override void OnDisable() => m_Tweener?.Kill();
}
