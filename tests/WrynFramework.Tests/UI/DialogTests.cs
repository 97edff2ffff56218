/*
 * Tests how panels are opened, queued and closed through Mgr. Dialogs wait in a queue, and the
 * next one opens when the current one is gone, however it went; the tests therefore end dialogs in
 * many ways and check that the next still comes. Settle lets pending openings and closings finish
 * before the result is read. The rest covers the back key and chains of panels.
 */
namespace WrynFramework.Tests.UI;

public sealed class DialogTests : PanelTest
{
    [Fact]
    public void DialogsComeOneAfterTheOtherAndWaitOnlyOnce()
    {
        Mgr.OpenDialogPanel<FirstPanel>(1);
        Mgr.OpenDialogPanel<SecondPanel>(2);
        // SecondPanel is already waiting, so this request is dropped: it opens once, with 2.
        Mgr.OpenDialogPanel<SecondPanel>(3);
        Settle();
        var first = Mgr.FindPanel<FirstPanel>()!;
        Assert.True(Mgr.IsOnlyDialog(first));

        first.CloseSelfPanel();
        // The dialog is reported gone a second time, which must neither skip the next one nor open
        // two.
        Mgr.RemoveDialogPanel(first);
        Settle();
        var second = Mgr.FindPanel<SecondPanel>()!;
        Assert.Equal(["open(2)"], second.Seen);
        Assert.True(Mgr.IsOnlyDialog(second));
        second.CloseSelfPanel();
        Settle();
        Assert.Empty(Mgr.activePanelInfoList);
    }

    [Fact]
    public void ADialogThatNeverOpensDoesntHoldUpTheNext()
    {
        Mgr.OpenDialogPanel<LostPanel>();
        // No panel has this ID, so like LostPanel it must give up its place in the queue.
        Mgr.OpenDialogPanel(987654, DialogShowType.Normal, true, null);
        Mgr.OpenDialogPanel<FirstPanel>();
        Mgr.OpenDialogPanel<SecondPanel>();
        Settle();
        Assert.Null(Mgr.FindPanel<SecondPanel>());
        Mgr.ClosePanel<FirstPanel>();
        Settle();
        Assert.NotNull(Mgr.FindPanel<SecondPanel>());

        // Closed before it was there, and destroyed from outside.
        Mgr.OpenDialogPanel<FirstPanel>();
        Mgr.OpenDialogPanel<ThirdPanel>();
        // Destroying the node goes around the manager, which must still notice that the dialog is
        // gone.
        Mgr.FindPanel<SecondPanel>()!.Node.Destroy();
        Step();
        // FirstPanel's turn has come, but it is closed before it has opened.
        Mgr.ClosePanel<FirstPanel>();
        Settle();
        Assert.NotNull(Mgr.FindPanel<ThirdPanel>());
    }

    [Fact]
    public void ADialogThatGoesBeforeItOpensDoesntHoldUpTheNext()
    {
        // Closed by who asked for it first; then while a panel above keeps it from opening.
        Mgr.OpenPanel<FirstPanel>(panel => panel.CloseSelfPanel());
        Mgr.OpenDialogPanel<FirstPanel>();
        Mgr.OpenDialogPanel<SecondPanel>();
        Settle();
        Assert.NotNull(Mgr.FindPanel<SecondPanel>());
        Mgr.topPanelHideMask = PanelHideMask.Hide;
        Mgr.OpenDialogPanel<FirstPanel>();
        Mgr.OpenDialogPanel<ThirdPanel>();
        Mgr.ClosePanel<SecondPanel>();
        Settle();
        Mgr.ClosePanel<FirstPanel>();
        Settle();
        Assert.NotNull(Mgr.FindPanel<ThirdPanel>());
        Assert.Empty(Errors);
    }

    [Fact]
    public void ADialogShownAtOnceLeavesTheQueueAlone()
    {
        Mgr.OpenDialogPanel<FirstPanel>();
        // ShowNew opens beside the current dialog instead of queueing.
        Mgr.OpenDialogPanel<SecondPanel>(DialogShowType.ShowNew, true, null);
        Mgr.OpenDialogPanel<ThirdPanel>();
        Settle();
        Assert.Equal("First:20 Second:30", Stack);
        Assert.False(Mgr.IsOnlyDialog(Mgr.FindPanel<FirstPanel>()!));
        Mgr.ClosePanel<SecondPanel>();
        Settle();
        // FirstPanel is still open, so closing the extra dialog doesn't bring on the next.
        Assert.Null(Mgr.FindPanel<ThirdPanel>());
    }

    /// <summary>
    /// The upper panel is asked first. PROCESS marks the key as handled and lets it go on, BLOCK
    /// stops it unhandled, and PROCESS_AND_BLOCK does both.
    /// </summary>
    [Theory]
    [InlineData(BackKeyCodeResult.PROCESS, true, true)]
    [InlineData(BackKeyCodeResult.BLOCK, false, false)]
    [InlineData(BackKeyCodeResult.PROCESS_AND_BLOCK, true, false)]
    public void TheBackKeyGoesDownUntilItIsBlocked(BackKeyCodeResult answer, bool handled, bool goesOn)
    {
        Mgr.OpenPanel<FirstPanel>();
        Mgr.OpenPanel<SecondPanel>(panel => panel.BackKey = answer);
        Settle();
        var press = new KeyCodeEventInfo();
        EnumEventSystem.S.Send(EngineEventID.BackKeyDown, press);
        Assert.Equal(handled, press.IsProcess());
        Assert.Equal(goesOn, Mgr.FindPanel<FirstPanel>()!.Seen.Contains("back"));
    }

    [Fact]
    public void OfAChainOnlyTheLastPanelIsSeen()
    {
        int[] kinds = [UIInfoConfigAttribute.Of(typeof(FirstPanel))!.hashID, UIInfoConfigAttribute.Of(typeof(SecondPanel))!.hashID];
        var chain = new PanelChain();
        chain.Open(kinds[0], null);
        chain.Open(kinds[1], null);
        Settle();
        // The covered panel stays open but unseen, so closing the top one can bring it back.
        Assert.Equal([ePanelState.UnVisible, ePanelState.Interactive], Mgr.activePanelInfoList.Select(info => info.state));
        chain.CloseTopPanel();
        Settle();
        Assert.Equal(ePanelState.Interactive, Assert.Single(Mgr.activePanelInfoList).state);
        Assert.Equal(1, chain.panelCount);
    }

    [Fact]
    public void EscapeAndASwipeFromTheLeftEdgeAreTheBackKey()
    {
        Mgr.OpenPanel<FirstPanel>();
        Settle();
        var first = Mgr.FindPanel<FirstPanel>()!;
        Stage.PressKey("Escape");
        Step();
        Assert.Equal(["open()", "back"], first.Seen);
        // Only the first swipe counts: it starts at the left edge and covers 200. The second
        // covers just 100, and the third is long but starts in the middle.
        foreach (var (from, to) in new[] { (-500, -300), (-500, -400), (0, 300) })
        {
            Stage.Pointers.Post(Anvil.PointerAction.Down, new(from, 0));
            // A frame between down and up, so that the two are handled in separate frames.
            Step();
            Stage.Pointers.Post(Anvil.PointerAction.Up, new(to, 0));
            Step();
        }
        Assert.Equal(["open()", "back", "back"], first.Seen);
    }
}
