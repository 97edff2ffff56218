namespace WrynFramework.Tests.UI;

public sealed class DialogTests : PanelTest
{
    [Fact]
    public void DialogsComeOneAfterTheOtherAndWaitOnlyOnce()
    {
        Mgr.OpenDialogPanel<FirstPanel>(1);
        Mgr.OpenDialogPanel<SecondPanel>(2);
        Mgr.OpenDialogPanel<SecondPanel>(3);
        Settle();
        var first = Mgr.FindPanel<FirstPanel>()!;
        Assert.True(Mgr.IsOnlyDialog(first));

        first.CloseSelfPanel();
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
        Mgr.FindPanel<SecondPanel>()!.Node.Destroy();
        Step();
        Mgr.ClosePanel<FirstPanel>();
        Settle();
        Assert.NotNull(Mgr.FindPanel<ThirdPanel>());
    }

    [Fact]
    public void ADialogShownAtOnceLeavesTheQueueAlone()
    {
        Mgr.OpenDialogPanel<FirstPanel>();
        Mgr.OpenDialogPanel<SecondPanel>(DialogShowType.ShowNew, true, null);
        Mgr.OpenDialogPanel<ThirdPanel>();
        Settle();
        Assert.Equal("First:20 Second:30", Stack);
        Assert.False(Mgr.IsOnlyDialog(Mgr.FindPanel<FirstPanel>()!));
        Mgr.ClosePanel<SecondPanel>();
        Settle();
        Assert.Null(Mgr.FindPanel<ThirdPanel>());
    }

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
}
