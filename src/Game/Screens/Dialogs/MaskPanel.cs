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
        RegisterEvent(MainGame.EventID.OnFadeMask, (_, _) => Fade(0));
    }

    /// <summary>Runs for each dialog that it comes to lie under; the one before may have faded it out.</summary>
    protected override void OnPanelOpen(object[] args) => Fade(Dim);

    void Fade(float alpha) => img.FadeTo(alpha, Time);
}
