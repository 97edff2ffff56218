using Anvil;

namespace MainGame;

/// <summary>The number of the combo as a plain text.</summary>
public sealed class ComboAnim2 : ComboAnim
{
    public Label comboTxt = null!;

    protected override void InitCombo(int cmb) => comboTxt.Text = $"Combo {cmb}";
}
