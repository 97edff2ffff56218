using WrynFramework;

namespace SdkAdapter;

/// <summary>Stands in for a banner: a strip at the edge of the screen, above all other panels.</summary>
[UIInfoConfig("AdBannerPanel")]
public sealed class AdBannerPanel : AbstractPanel
{
    /// <param name="args">Whether it lies at the top.</param>
    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        var edge = args is [true, ..] ? 1 : 0;
        var rect = Node.Rect;
        rect.AnchorMin = new(0, edge);
        rect.AnchorMax = new(1, edge);
        rect.Pivot = new(0.5f, edge);
        rect.AnchoredPosition = default;
    }
}
