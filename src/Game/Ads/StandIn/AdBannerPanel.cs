using System.Numerics;
using Anvil;
using WrynFramework;

namespace SdkAdapter;

/// <summary>Stands in for a banner: a strip at the edge of the screen, above all other panels.</summary>
[UIInfoConfig("AdBannerPanel")]
public sealed class AdBannerPanel : AbstractPanel
{
    [Bind] readonly Button Strip = null!;

    /// <param name="args">Whether it lies at the top, and who is told what happens.</param>
    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        var (top, tell) = ((bool)args[0], (Action<AdSignal>)args[1]);
        var (rect, edge) = (Node.Rect, top ? 1 : 0);
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.AnchoredPosition) = (new(0, edge), new(1, edge), new(0.5f, edge), Vector2.Zero);
        Strip.Clicked += () => tell(AdSignal.Clicked);
        tell(AdSignal.RevenuePaid);
    }
}
