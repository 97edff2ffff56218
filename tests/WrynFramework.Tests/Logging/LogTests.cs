/*
 * Checks which categories Log lets through and how tags and colours shape a line. The categories
 * are flags in the static CurLogFlag, so the first test relies on the defaults that FreshProcess
 * provides before it changes them.
 */
using Anvil;

namespace WrynFramework.Tests;

public class LogTests : FreshProcess
{
    [Fact]
    public void OnlyActiveCategoriesAreWritten()
    {
        Log.Log_Game("game");
        Log.ErrorLog_FrameWork("framework");
        Log.e(new InvalidOperationException("lost"));
        Log.i("kept");
        Log.w("careful");
        Log.e("broken");
        // One active category is enough: Game is off at this point, but Normal is on.
        Log.i("either", LogFlag.Game | LogFlag.Normal);
        Assert.Equal([(JournalLevel.Info, "kept"), (JournalLevel.Warning, "careful"), (JournalLevel.Error, "broken"), (JournalLevel.Info, "either")], Lines);

        Lines.Clear();
        Log.CurLogFlag.AddFlag([LogFlag.Game, LogFlag.Exception]);
        Log.CurLogFlag.RemoveFlag(LogFlag.Normal);
        Log.Log_Game("game");
        Log.i("dropped");
        Log.e(new InvalidOperationException("told"));
        Assert.Equal([(JournalLevel.Info, "game"), (JournalLevel.Exception, "System.InvalidOperationException: told")], Lines);
    }

    [Fact]
    public void ALineCanCarryATagOrAColour()
    {
        Log.i("[A]", "b");
        Log.i(null, "b");
        Log.logRed("x");
        Log.logYellow("y");
        // Components are clamped to 0 through 1 before conversion: 0.5 gives 80, 2 gives FF and -1
        // gives 00.
        Log.log("z", new Color(0.5f, 2, -1));
        Log.LogErrorFormat("{0} of {1}", LogFlag.Error, 1, 2);
        Assert.Equal(
            ["[A]b", "b", "<color=#FF0000>x</color>", "<color=#FFEB04>y</color>", "<color=#80FF00>z</color>", "1 of 2"], Texts);
    }
}
