/*
 * Holds event names whose text is the constant's own name, taken with nameof, so renaming a
 * constant also changes the string that reports would carry and breaks the match with older ones.
 */
namespace GameScripts.ABTest;

/// <summary>Variants of tests that are over, as old reports name them.</summary>
public static class ABTestEvent
{
    public const string TEST_Combo_Old = nameof(TEST_Combo_Old);
    public const string TEST_Combo_New = nameof(TEST_Combo_New);
    public const string TEST_Combo_Ou_Old = nameof(TEST_Combo_Ou_Old);
    public const string TEST_Combo_Ou_New = nameof(TEST_Combo_Ou_New);
    public const string TEST_Inter_Cap_V2_120s = nameof(TEST_Inter_Cap_V2_120s);
    public const string TEST_Voice_Crush_Test3 = nameof(TEST_Voice_Crush_Test3);
    public const string Mahjong_Max_Ru = nameof(Mahjong_Max_Ru);
}
