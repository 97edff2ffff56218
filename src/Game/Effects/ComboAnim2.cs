using Anvil;

namespace MainGame;

/// <summary>The number of the combo as a plain text.</summary>
public sealed class ComboAnim2 : Component
{
    public Label comboTxt = null!;

    public void ShowCombo(int cmb) => comboTxt.Text = $"Combo {cmb}";
}
