using Anvil;

namespace WrynFramework;

/// <summary>Switches for whole trees of the interface, inactive nodes included.</summary>
public static class UITools
{
    public static void SetSceneNodeLayer(Node root, int layer) => root.SetAllLayer(layer);

    /// <summary>Whether the pointer can hit what lies on the canvases that catch it at all.</summary>
    public static void SetGraphicRaycasterState(Node root, bool state)
    {
        foreach (var canvas in root.GetBelow<Canvas>(includeInactive: true)) canvas.Muted = !state;
    }

    public static void SetCanvasState(Node root, bool state)
    {
        foreach (var canvas in root.GetBelow<Canvas>(includeInactive: true)) canvas.Enabled = state;
    }
}
