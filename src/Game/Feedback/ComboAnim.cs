using Anvil;

namespace MainGame;

/// <summary>The number of the combo, as a word and digits.</summary>
public sealed class ComboAnim : Component
{
    const int MostShown = 99;

    public Node combo = null!;
    public Image number1 = null!;
    public Image number2 = null!;
    /// <summary>The digits from 0 to 9.</summary>
    public Picture[] numbers = [];

    public void ShowCombo(int cmb)
    {
        cmb = Math.Min(cmb, MostShown);
        var two = cmb >= 10;
        combo.LocalPosition = new(two ? -83 : -50, 0, 0);
        number1.Node.LocalPosition = new(two ? -33 : 0, 0, 0);
        number1.Picture = numbers[two ? cmb / 10 : cmb];
        number2.Picture = numbers[cmb % 10];
        number2.Node.Active = two;
    }
}
