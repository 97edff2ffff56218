using Anvil;

namespace MainGame;

/// <summary>The number of the combo, as a word and digits. There are two sets of them; the player's group decides.</summary>
public sealed class ComboAnim : Component
{
    const int MostShown = 99;

    public Image combo = null!;
    public Image number1 = null!;
    public Image number2 = null!;
    public Picture combo1 = null!;
    public Picture combo2 = null!;
    /// <summary>The digits from 0 to 9.</summary>
    public Picture[] numbers = [];
    public Picture[] numbers2 = [];

    public void ShowCombo(int cmb)
    {
        var (word, digits) = ABTestMgr.S.GetABTestGroup(ABTestMgr.TEST_Combo) == 2 ? (combo2, numbers2) : (combo1, numbers);
        cmb = Math.Min(cmb, MostShown);
        var two = cmb >= 10;
        combo.Picture = word;
        combo.Node.LocalPosition = new(two ? -83 : -50, 0, 0);
        number1.Node.LocalPosition = new(two ? -33 : 0, 0, 0);
        number1.Picture = digits[two ? cmb / 10 : cmb];
        number2.Picture = digits[cmb % 10];
        number2.Node.Active = two;
    }
}
