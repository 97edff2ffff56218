using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>Holds a part of the interface over a point or a node of the scene.</summary>
public sealed class WorldUIBinding
{
    public enum BindMode { None, Position, Transform }

    Node? m_TargetUI, m_TargetObject;
    Vector3 m_TargetPosition, m_UIOffset, m_WorldOffset;
    Vector3? m_OldPos;

    public BindMode bindMode { get; private set; }

    public void Set(Node? ui, Vector3 position, Vector3 uiOffset, Vector3 worldOffset)
    {
        Set(ui is null ? BindMode.None : BindMode.Position, ui, uiOffset, worldOffset);
        m_TargetPosition = position;
    }

    public void Set(Node? ui, Node? worldObj, Vector3 uiOffset, Vector3 worldOffset)
    {
        Set(ui is null || worldObj is null ? BindMode.None : BindMode.Transform, ui, uiOffset, worldOffset);
        m_TargetObject = worldObj;
    }

    /// <summary>Has the next update place it even if the point stands still.</summary>
    public void SetDirty() => m_OldPos = null;

    /// <summary>Places it when the point has moved. The world and the interface are seen in the same way, so a place is the same in both.</summary>
    public void Update()
    {
        if (bindMode == BindMode.None || m_TargetUI is not { Alive: true }) return;
        if (bindMode == BindMode.Transform)
        {
            if (m_TargetObject is not { Alive: true }) return;
            m_TargetPosition = m_TargetObject.Position;
        }
        var place = m_TargetPosition + m_WorldOffset;
        if (place == m_OldPos) return;
        m_OldPos = place;
        m_TargetUI.Position = place;
        m_TargetUI.LocalPosition = m_TargetUI.LocalPosition with { Z = 0 } + m_UIOffset;
    }

    void Set(BindMode mode, Node? ui, Vector3 uiOffset, Vector3 worldOffset)
    {
        (bindMode, m_TargetUI, m_UIOffset, m_WorldOffset) = (mode, ui, uiOffset, worldOffset);
        SetDirty();
    }
}
