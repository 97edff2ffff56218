using Anvil;

namespace WrynFramework;

/// <summary>One of the nodes that a list has: it shows one part of the data after another.</summary>
public sealed class CellHandler(Node node)
{
    public Node root { get; } = node;

    /// <summary>What it shows; -1 for nothing.</summary>
    public int dataIndex { get; internal set; } = -1;
}
