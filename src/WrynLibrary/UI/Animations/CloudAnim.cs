using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>Drifts across an area, one way or the other, and begins anew at its edge.</summary>
public sealed class CloudAnim : Component, IUpdate
{
    float m_BaseY, m_CurrentSpeed, m_Wave;
    Vector3 m_OriPosition;

    /// <summary>The area in the parent's space: x, y, width, height.</summary>
    public Vector4 rect { get; set; }
    /// <summary>One end of the range from which each pass takes its speed; the other is 30.</summary>
    public float speedX { get; set; } = 10;

    public void Update()
    {
        var place = Node.LocalPosition;
        place.X += m_CurrentSpeed * Stage.Current.Clock.Delta;
        place.Y = m_BaseY + m_Wave * MathF.Sin(place.X * 0.03f);
        Node.LocalPosition = place;
        if (place.X < rect.X || place.X > rect.X + rect.Z) NextPass(first: false);
    }

    protected override void OnCreate()
    {
        m_OriPosition = Node.LocalPosition;
        NextPass(first: true);
    }

    void NextPass(bool first)
    {
        var left = RandomHelper.Range(0, 10) >= 6;
        m_CurrentSpeed = MathF.Truncate(RandomHelper.Range(MathF.Min(speedX, 30), MathF.Max(speedX, 30))) * (left ? -1 : 1);
        m_BaseY = m_OriPosition.Y + RandomHelper.Range(10, 100);
        m_Wave = RandomHelper.Range(MathF.Min(15, rect.W), MathF.Max(15, rect.W));
        if (!first) Node.LocalPosition = new(left ? rect.X + rect.Z : rect.X, m_BaseY, 0);
    }
}
