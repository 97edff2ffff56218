/*
 * Passes a node to the binding, which reads the node's position anew at each update.
 */
using Anvil;

namespace WrynFramework;

/// <summary>Follows a node.</summary>
public sealed class WorldUIBindTransform : WorldUI
{
    public Node? followObject { get; set { field = value; UpdateBinding(); } }

    protected override void OnWorldUIBinding() => m_Binding.Set(targetUI, followObject, uiOffset, worldOffset);
    /// <summary>
    /// A missing or dead node is ruled out before its position is read.
    /// </summary>
    protected override bool IsNeedUpdate() => followObject is { Alive: true } node && IsWorldPositionInView(node.Position);
}
