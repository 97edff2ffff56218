using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>Keeps a part of the interface over something in the scene, for as long as that is in sight.</summary>
public abstract class WorldUI : Component, ILateUpdate
{
    /// <summary>How far beyond the edge something still counts as in sight, as a share of the screen.</summary>
    const float Margin = 0.2f;

    Vector3? m_OldPos;

    public Node? targetUI { get; set { field = value; SetDirty(); } }
    public Vector3 worldOffset { get; set { field = value; SetDirty(); } }
    public Vector3 uiOffset { get; set { field = value; SetDirty(); } }

    /// <summary>The point to be over; null when there is none.</summary>
    protected abstract Vector3? Followed { get; }

    /// <summary>Places the interface anew even if the point stands still.</summary>
    public void SetDirty() => m_OldPos = null;

    public static bool IsWorldPositionInView(Vector3 pos)
    {
        var share = Vector2.Abs(new Vector2(pos.X, pos.Y) / Stage.Size);
        return share.X <= 0.5f + Margin && share.Y <= 0.5f + Margin;
    }

    public void LateUpdate()
    {
        if (targetUI is not { Alive: true } || Followed is not { } followed) return;
        var place = followed + worldOffset;
        if (place == m_OldPos || m_OldPos is not null && !IsWorldPositionInView(followed)) return;
        m_OldPos = place;
        targetUI.Position = place;
        targetUI.LocalPosition = targetUI.LocalPosition with { Z = 0 } + uiOffset;
    }
}

/// <summary>Follows a point.</summary>
public sealed class WorldUIBindPos : WorldUI
{
    public Vector3 followPosition { get; set; }
    protected override Vector3? Followed => followPosition;
}

/// <summary>Follows a node.</summary>
public sealed class WorldUIBindTransform : WorldUI
{
    public Node? followObject { get; set; }
    protected override Vector3? Followed => followObject is { Alive: true } node ? node.Position : null;
}
