/*
 * Places the target on the line between two local positions, but only when progress is set;
 * changing an end alone doesn't move it.
 */
using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>A mark that moves with a progress, also past its end.</summary>
public sealed class ProgressPositionSetter : Component
{
    float m_Progress;

    public Node? target { get; set; }
    public Vector3 startLocalPosition { get; set; }
    public Vector3 endLocalPosition { get; set; }

    public float progress
    {
        get => m_Progress;
        set
        {
            m_Progress = value;
            // Not clamped: from 0 to 10, a progress of 1.2 gives 12.
            if (target is not null) target.LocalPosition = startLocalPosition + (endLocalPosition - startLocalPosition) * value;
        }
    }
}
