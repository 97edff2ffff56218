using System.Collections;
using Anvil;

namespace WrynFramework;

/// <summary>Swings like a sign when it is tapped, until it hangs still.</summary>
public sealed class CircleRotateAnim : Component, IPointerPress
{
    Routine? m_Swing;

    public Node? target { get; set; }
    /// <summary>How far it swings at first, in degrees.</summary>
    public float maxOffsetAngle { get; set; } = 45;
    /// <summary>How many degrees of that it loses in a second.</summary>
    public float decalFactor { get; set; } = 10;
    /// <summary>Degrees of a full swing in a second.</summary>
    public float rotateSpeed { get; set; } = 10;
    /// <summary>Makes each swing a little different.</summary>
    public bool randomDecalFactor { get; set; }

    public event Action? OnFinish;

    public void PointerDown(PointerEvent pointer) => StartAction();
    public void PointerUp(PointerEvent pointer) { }

    public void StartAction()
    {
        m_Swing?.Stop();
        var (decay, reach) = randomDecalFactor
            ? (MathF.Max(decalFactor + RandomHelper.Range(-5, 5), 2), MathF.Max(maxOffsetAngle + RandomHelper.Range(-10, 10), 5))
            : (decalFactor, maxOffsetAngle);
        m_Swing = Run(Swing(decay, reach));
    }

    protected override void OnCreate() => RaycastArea.Ensure(Node);

    protected override void OnEnable()
    {
        if (target is not null) target.Angle = 0;
    }

    IEnumerator Swing(float decay, float reach)
    {
        for (float phase = 0, time = 0; reach - time * decay > 0;)
        {
            if (target is not null) target.Angle = (reach - time * decay) * MathF.Sin(phase * MathF.PI / 180);
            var delta = Stage.Current.Clock.Delta;
            phase += rotateSpeed * delta;
            time += delta;
            yield return null;
        }
        OnFinish?.Invoke();
    }
}
