/*
 * Checks that journal lines land in outLog.txt and that failures also appear in a label on the
 * screen.
 */
using Anvil;

namespace WrynFramework.Tests;

public sealed class DebugLoggerTests : StageTest
{
    readonly string m_Folder = Directory.CreateTempSubdirectory("tilewren").FullName;

    public override void Dispose()
    {
        // The event is static, so the handler would outlive the test and go on receiving lines
        // after its folder is deleted.
        Journal.Written -= DebugLogger.S.HandleLog;
        base.Dispose();
        Directory.Delete(m_Folder, recursive: true);
    }

    [Fact]
    public void LinesGoToTheFileAndFailuresToTheScreen()
    {
        DebugLogger.S.InitDebuggerLog(m_Folder);
        Log.i("fine");
        Log.e("broken");
        DebugLogger.DumpStack();
        Step();
        var lines = File.ReadAllLines(Path.Combine(m_Folder, "outLog.txt"));
        Assert.Equal(["fine", "broken", "********** BEGIN STACK **********"], lines[..3]);
        Assert.Contains($"{nameof(LinesGoToTheFileAndFailuresToTheScreen)}() :[", lines[3]);
        // The label starts with the error: the plain line "fine" went to the file only.
        Assert.StartsWith("broken\n****", Root.GetBelow<Label>().Single().Text);
    }
}
