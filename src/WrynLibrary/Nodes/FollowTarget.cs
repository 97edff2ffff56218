using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>Keeps its node at another one's place, in each frame.</summary>
public sealed class FollowTarget : Component, ILateUpdate
{
    /// <summary>Added to the target's place.</summary>
    public Vector3 m_Offset;

    /// <summary>How much of the target's place counts, for each axis.</summary>
    public Vector3 m_Axis = Vector3.One;

    public bool m_LookAtTarget;

    public Node? target
    {
        get;
        set
        {
            field = value;
            LateUpdate();
        }
    }

    public void LateUpdate()
    {
        if (target is not { Alive: true }) return;
        Node.Position = target.Position * m_Axis + m_Offset;
        if (!m_LookAtTarget) return;
        var way = -m_Offset;
        var ground = MathF.Sqrt(way.X * way.X + way.Z * way.Z);
        Node.Angles = new(-Helper.Radian2Angle(MathF.Atan2(way.Y, ground)), Helper.Radian2Angle(MathF.Atan2(way.X, way.Z)), 0);
    }
}
