using WrynFramework;

namespace PlinthMaxAds;

/// <summary>Stands in for a native advertisement: a card like the game's own dialogs, which can be closed at once.</summary>
[UIInfoConfig("PlinthMaxNativeAdMockPanel")]
public sealed class PlinthMaxNativeAdMockPanel : CoveringPanel
{
    [Bind] readonly MyButton Close = null!;

    protected override void AddEvent()
    {
        base.AddEvent();
        Close.Clicked += TryClose;
    }
}
