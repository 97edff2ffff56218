/*
 * Triggers the level screen's effects directly, without the play that leads to them, by calling
 * the same methods as the game or opening the same dialog.
 */
using WrynFramework;

namespace MainGame;

/// <summary>For developers: shows at once what else must be played for.</summary>
public sealed partial class GamePanel
{
    public void TestClearEffect() => PlayHolderClearEffect();
    public void TestCriticalMomentEnter() => OnCriticalMomentEnter();
    public void TestCriticalMomentExit() => OnCriticalMomentExit();
    public void TestTurnaroundEncouragement() => PlayTurnaroundEncouragement();
    public void TestEncourageWord5() => TestCombo(5);
    public void TestEncourageWord8() => TestCombo(8);
    public void TestEncourageWord10() => TestCombo(10);
    public void TestEncourageWord15() => TestCombo(15);
    public void TestEncourageWord20() => TestCombo(20);
    public void TestEncourageWord25() => TestCombo(25);
    public void TestNoMatch() => UIMgr.S.OpenDialogPanel<NoMatchPopPanel>();
    /// <summary>
    /// Shows nothing outside the comment group or while a booster's words are on their way; the
    /// text is picked for the level last given to OnLevelStart.
    /// </summary>
    public void TestDanmu() => DanmuComponent.ShowDanmu();
    public void TestExtraGuide() => ShowExtraGuide();

    void TestCombo(int combo) => PlayComboChangeAnim(combo, perfect: true);
}
