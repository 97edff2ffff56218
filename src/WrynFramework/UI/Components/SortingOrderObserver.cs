using Anvil;

namespace WrynFramework;

/// <summary>Keeps an effect just above a canvas, whatever order the canvas gets.</summary>
public sealed class SortingOrderObserver : Component
{
    public Canvas? targetCanvas { get; set; }
    public int orderOffset { get; set; }
    public Graphic? renderer { get; set; }
    /// <summary>Takes all that is drawn below this node along.</summary>
    public bool allChild { get; set; }

    public void OnSortingOrderUpdate()
    {
        if (renderer is null || targetCanvas is null) return;
        var order = targetCanvas.Order + orderOffset;
        renderer.Order = order;
        if (!allChild) return;
        foreach (var child in Node.GetBelow<Graphic>(includeInactive: true)) child.Order = order;
    }
}
