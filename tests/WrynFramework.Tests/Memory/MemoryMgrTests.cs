/*
 * Checks that exceeding a memory limit is reported once, however often the figures are measured,
 * and that they appear on the screen.
 */
using Anvil;

namespace WrynFramework.Tests;

public class MemoryMgrTests : StageTest
{
    [Fact]
    public void TheFiguresAreShownAndALimitIsToldOnce()
    {
        var memory = MemoryMgr.S;
        memory.m_MaxMemoryUse = int.MaxValue;
        // Any heap exceeds zero, while the huge limit above keeps the other warning silent.
        memory.m_MaxHeapMemoryUse = 0;
        memory.MonitorMemorySize();
        memory.MonitorMemorySize();
        Assert.StartsWith("堆内存超标告警", Texts.Single());
        Step();
        Assert.StartsWith("Reserved：", Root.GetBelow<Label>().Single().Text);
    }
}
