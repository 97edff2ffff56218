using Anvil;

namespace WrynFramework;

/// <summary>Dims what lies below a dialog, and keeps it from being touched.</summary>
[UIInfoConfig("MaskPanel")]
public sealed class MaskPanel : AbstractPanel
{
    const float Dim = 0.75f, Time = 0.2f;

    public Image img { get; set; } = null!;

    protected override void OnUIInit()
    {
        base.OnUIInit();
        img.Color = Color.Black.WithAlpha(0);
        // Hardly at first: where another dialog follows, what lies below isn't to light up in between.
        RegisterEvent(MainGame.EventID.OnFadeMask, (_, _) => img.FadeTo(0, Time).Ease(Ease.InCubic));
    }

    /// <summary>Runs for each dialog that it comes to lie under; the one before may have faded it out.</summary>
    protected override void OnPanelOpen(object[] args) => img.FadeTo(Dim, Time);
}
