/*
 * Passes a fixed point to the binding on each change; otherwise the binding updates only while
 * that point is in view.
 */
using System.Numerics;

namespace WrynFramework;

/// <summary>Follows a point.</summary>
public sealed class WorldUIBindPos : WorldUI
{
    public Vector3 followPosition { get; set { field = value; UpdateBinding(); } }

    protected override void OnWorldUIBinding() => m_Binding.Set(targetUI, followPosition, uiOffset, worldOffset);
    protected override bool IsNeedUpdate() => IsWorldPositionInView(followPosition);
}
