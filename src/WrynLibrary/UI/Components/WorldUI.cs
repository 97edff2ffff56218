using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>Keeps a part of the interface over something in the scene, for as long as that is in sight.</summary>
public abstract class WorldUI : Component, ILateUpdate
{
    /// <summary>How far beyond the edge something still counts as in sight, as a share of the screen.</summary>
    const float Margin = 0.2f;

    protected readonly WorldUIBinding m_Binding = new();
    bool m_IsDirty;

    public Node? targetUI { get; set { field = value; UpdateBinding(); } }
    public Vector3 worldOffset { get; set { field = value; UpdateBinding(); } }
    public Vector3 uiOffset { get; set { field = value; UpdateBinding(); } }

    public void UpdateBinding()
    {
        m_IsDirty = true;
        OnWorldUIBinding();
    }

    /// <summary>Places the interface anew even if the point stands still.</summary>
    public void SetDirty()
    {
        m_IsDirty = true;
        m_Binding.SetDirty();
    }

    public static bool IsWorldPositionInView(Vector3 pos)
    {
        var share = Vector2.Abs(new Vector2(pos.X, pos.Y) / Stage.Size);
        return share.X <= 0.5f + Margin && share.Y <= 0.5f + Margin;
    }

    public void LateUpdate()
    {
        if (!m_IsDirty && !IsNeedUpdate()) return;
        m_IsDirty = false;
        m_Binding.Update();
    }

    /// <summary>Tells the binding what to follow.</summary>
    protected abstract void OnWorldUIBinding();
    protected abstract bool IsNeedUpdate();
}
