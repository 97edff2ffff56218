/*
 * Checks which panel stands above which, and what that means for drawing, input and opening. Two
 * numbers matter: the sort index, given out per layer when a panel is asked for, and the canvas
 * orders, given out from the lowest panel to the highest. The tests open, close and hide panels,
 * step the stage and compare the list of active panels, their canvases and what a pointer hits.
 */
using System.Numerics;
using Anvil;

namespace WrynFramework.Tests.UI;

public sealed class StackTests : PanelTest
{
    [Fact]
    public void OnlyTheNewestPlaceOfALayerIsGivenOutAgain()
    {
        Mgr.OpenTopPanel<ThirdPanel>();
        Mgr.OpenPanel<FirstPanel>();
        Mgr.OpenPanel<SecondPanel>();
        // Second held 30, the newest index, so it gets 30 back. First's 20 is older when it closes
        // and is not reused: First comes back with 40.
        Mgr.ClosePanel<SecondPanel>();
        Mgr.OpenPanel<SecondPanel>();
        Mgr.ClosePanel<FirstPanel>();
        Mgr.OpenPanel<FirstPanel>();
        Step();
        Assert.Equal([30, 40, 10000010], Mgr.activePanelInfoList.Select(info => info.sortIndex));
    }

    [Fact]
    public void EachPanelGetsItsBandOfOrders()
    {
        // The inner canvas takes part in the numbering. The other one has its own order, is to be
        // skipped and is inactive, so 500 must survive.
        Template("Second", """
            <SecondPanel anchor="stretch">
              <Node name="inner"><canvas/></Node>
              <Node name="fixed" active="false"><canvas ownOrder="true" order="500"/><fixCanvas skip="true"/></Node>
            </SecondPanel>
            """);
        Mgr.OpenPanel<FirstPanel>();
        Mgr.OpenPanel<SecondPanel>();
        Settle();
        var second = Mgr.FindPanel<SecondPanel>()!;
        // First takes 0. Second's own canvas gets 10 and the inner one 20, which puts its upper
        // end at 30.
        Assert.Equal([10, 20, 500], second.Node.GetBelow<Canvas>(includeInactive: true).Select(canvas => canvas.Order));
        Assert.Equal(30, second.maxSortingOrder);

        Mgr.OpenPanel<FirstPanel>();
        Step();
        // With First in front, Second starts again at 0 and uses 0 and 10, so First follows with
        // 20. The node order changes along with it.
        Assert.Equal((0, 20, 1), (second.sortOrder, Mgr.FindPanel<FirstPanel>()!.sortOrder, Mgr.FindPanel<FirstPanel>()!.Node.Index));
    }

    /// <summary>A level has a sheet for each tile: their orders go into the thousands, and the panels above stay above.</summary>
    [Fact]
    public void APanelWithManySheetsStaysBelowTheNextOne()
    {
        // The sheets cover the stage and catch the pointer, so a hit at the centre would go to
        // First if its orders reached past Second's.
        var sheets = string.Concat(Enumerable.Repeat("<RaycastArea anchor='stretch'><canvas catchesPointer='true'/></RaycastArea>", 150));
        Template("First", $"<FirstPanel anchor='stretch'>{sheets}</FirstPanel>");
        Template("Second", "<SecondPanel anchor='stretch'><RaycastArea anchor='stretch'/></SecondPanel>");
        Mgr.OpenPanel<FirstPanel>();
        Mgr.OpenPanel<SecondPanel>();
        Settle();
        Assert.True(Stage.DrawList.HitTest(Vector2.Zero)!.Node.IsBelow(Mgr.FindPanel<SecondPanel>()!.Node));
    }

    [Theory]
    [InlineData("None", ePanelState.Interactive, true)]
    [InlineData("UnInteractive", ePanelState.OnlyVisible, false)]
    [InlineData("Hide", ePanelState.UnVisible, false)]
    public void APanelDecidesAboutThoseBelow(string mask, ePanelState below, bool hit)
    {
        Template("First", "<FirstPanel anchor='stretch'><RaycastArea anchor='stretch'/></FirstPanel>");
        // Second has nothing that can be hit, so any hit comes from First below it.
        Template("Second", $"<SecondPanel anchor='stretch' hideMask='{mask}'/>");
        Mgr.OpenPanel<FirstPanel>();
        Settle();
        Mgr.OpenPanel<SecondPanel>();
        Settle();
        Assert.Equal([below, ePanelState.Interactive], Mgr.activePanelInfoList.Select(info => info.state));
        Assert.Equal(hit, Stage.DrawList.HitTest(Vector2.Zero) is not null);

        Mgr.HidePanel<SecondPanel>();
        Settle();
        // A hidden panel keeps its place in the list but no longer holds back those below.
        Assert.Equal([ePanelState.Interactive, ePanelState.UnVisible], Mgr.activePanelInfoList.Select(info => info.state));
        Assert.NotNull(Stage.DrawList.HitTest(Vector2.Zero));
    }

    [Fact]
    public void APanelLoadedBelowAHidingOneOpensWhenItCanBeSeen()
    {
        Template("Second", "<SecondPanel anchor='stretch' hideMask='Hide'/>");
        // Second is on the top layer and hides what lies under it, so First loads inactive. Its
        // argument 1 must be kept until Second has closed.
        Mgr.OpenTopPanel<SecondPanel>();
        Settle();
        Mgr.OpenPanel<FirstPanel>(1);
        Settle();
        var first = Mgr.FindPanel<FirstPanel>()!;
        Assert.False(first.Node.Active);
        Mgr.ClosePanel<SecondPanel>();
        Settle();
        Assert.Equal(["open(1)"], first.Seen);
    }

    [Fact]
    public void HiddenPanelsAreParkedAboveEachOther()
    {
        Mgr.OpenPanel<FirstPanel>();
        Mgr.OpenPanel<SecondPanel>();
        Settle();
        var (first, second) = (Mgr.FindPanel<FirstPanel>()!, Mgr.FindPanel<SecondPanel>()!);
        first.HideSelfPanel();
        Step();
        second.HideSelfPanel();
        Step();
        // Each hidden panel gets a height of its own, 1000 apart. First still holds 6000 when
        // Second is hidden again, so Second returns to 7000.
        Assert.Equal((6000f, 7000f), (first.Node.LocalPosition.Y, second.Node.LocalPosition.Y));
        second.ShowSelfPanel();
        Step();
        Assert.Equal(Vector3.Zero, second.Node.LocalPosition);
        second.HideSelfPanel();
        Step();
        Assert.Equal(7000, second.Node.LocalPosition.Y);
    }
}
