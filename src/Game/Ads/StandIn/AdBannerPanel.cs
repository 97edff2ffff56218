using Anvil;
using WrynFramework;

namespace SdkAdapter;

/// <summary>Stands in for a banner: a strip at the edge of the window, above all other panels.</summary>
[UIInfoConfig("AdBannerPanel")]
public sealed class AdBannerPanel : AbstractPanel, IUpdate
{
    [Bind] readonly Button Strip = null!;

    bool _isTop;

    public void Update() => Node.Rect.AnchoredPosition = new(0, _isTop ? Stage.Current.Margin : -Stage.Current.Margin);

    /// <param name="args">Whether it lies at the top, and who is told what happens.</param>
    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        (_isTop, var tell) = ((bool)args[0], (Action<AdSignal>)args[1]);
        var (rect, edge) = (Node.Rect, _isTop ? 1 : 0);
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new(0, edge), new(1, edge), new(0.5f, edge));
        Update();
        Strip.Clicked += () => tell(AdSignal.Clicked);
        tell(AdSignal.RevenuePaid);
    }
}
