using Anvil;

namespace MainGame;

/// <summary>The number of the combo, as a word and digits. There are two sets of them; the player's group decides.</summary>
public class ComboAnim : Component
{
    const int MostShown = 99;

    public Image? combo;
    public Image? number1;
    public Image? number2;
    public Picture? combo1;
    public Picture? combo2;
    /// <summary>The digits from 0 to 9.</summary>
    public Picture[] numbers = [];
    public Picture[] numbers2 = [];

    public void ShowCombo(int cmb) => InitCombo(cmb);

    public Picture GetNumber(int num) => numbers[num];

    /// <summary>For numbers that move; this one stands still.</summary>
    public virtual void PlayComboAnim() { }

    protected virtual void InitCombo(int cmb)
    {
        if (combo is null || number1 is null || number2 is null) return;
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
