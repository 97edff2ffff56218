/*
 * Follows panels from the request to open them until they are closed, with loading that takes
 * several frames. Requests are made through Mgr, Settle lets loading finish, and the outcome is
 * read from Stack, which gives names and sort indexes, and from Seen, in which a test panel logs
 * its own openings and closings. Many tests act before Settle on purpose, to catch a panel while
 * it still loads.
 */
namespace WrynFramework.Tests.UI;

public sealed class OpeningTests : PanelTest
{
    [Fact]
    public void AnOpenPanelComesToTheFrontByClassAndOpensAnewById()
    {
        var calls = 0;
        // Null because the panel isn't loaded yet; the callback gets it later.
        Assert.Null(Mgr.OpenPanel<FirstPanel>(_ => calls++, 1));
        Mgr.OpenPanel<SecondPanel>();
        Settle();
        Assert.Equal("First:20 Second:30", Stack);

        // An open panel asked for by class is returned at once and moved from 20 to 40, above
        // Second's 30. Neither the callback nor the argument 2 is used, so calls stays at 1.
        var first = Mgr.OpenPanel<FirstPanel>(_ => calls++, 2)!;
        Settle();
        Assert.Equal("Second:30 First:40", Stack);
        Assert.Equal(["open(1)"], first.Seen);
        Assert.Equal(1, calls);

        // By id the callback runs straight away, before any step, and the panel opens again with
        // the new argument.
        Mgr.OpenPanel(first.uiID, _ => calls++, 3);
        Assert.Equal(2, calls);
        Settle();
        Assert.Equal(["open(1)", "open(3)"], first.Seen);
    }

    [Fact]
    public void TwoCallsWhileItLoadsMakeOnePanelWithTheLastArguments()
    {
        var order = new List<string>();
        Mgr.OpenPanel<FirstPanel>(panel => order.Add($"first, {panel.Seen.Count} opened"), 1);
        Mgr.OpenPanel<FirstPanel>(panel => order.Add($"second, {panel.Seen.Count} opened"), 2);
        Settle();
        // Both callbacks are kept and run in order before OnPanelOpen, hence 0 opened; of the
        // arguments the later ones win.
        Assert.Equal(["first, 0 opened", "second, 0 opened"], order);
        Assert.Equal(["open(2)"], Mgr.FindPanel<FirstPanel>()!.Seen);
        Assert.Single(Mgr.activePanelInfoList);
    }

    [Fact]
    public async Task ClosedWhileItLoadsItNeverAppears()
    {
        var called = false;
        var waiting = Mgr.OpenPanelAsync<FirstPanel>();
        Mgr.OpenPanel<FirstPanel>(_ => called = true);
        Mgr.OpenPanel<ThirdPanel>(_ => called = true);
        // One panel without a cache and one with cacheCount 1 are closed while loading, since both
        // kinds must drop the late result. The awaited call ends with null rather than hanging.
        Mgr.ClosePanel<FirstPanel>();
        Mgr.ClosePanel<ThirdPanel>();
        Settle();
        Assert.Equal((0, false), (Mgr.uiRoot!.panelRoot.Children.Count, called));
        Assert.Null(await waiting);

        Mgr.OpenPanel<ThirdPanel>();
        Settle();
        Assert.Equal(["open()"], Mgr.FindPanel<ThirdPanel>()!.Seen);
    }

    [Fact]
    public void ClosedWhileItLoadsItCanBeAskedForAgainAtOnce()
    {
        Mgr.OpenPanel<FirstPanel>(1);
        // One step lets the first load get under way, so its result must not pass for that of the
        // second request.
        Step();
        Mgr.ClosePanel<FirstPanel>();
        Mgr.OpenPanel<FirstPanel>(2);
        Settle();
        Assert.Equal(["open(2)"], Mgr.FindPanel<FirstPanel>()!.Seen);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AnOpeningPanelMayOpenAndCloseOthers()
    {
        Mgr.OpenPanel<SecondPanel>();
        Settle();
        // The callback runs before OnPanelOpen and can therefore still set Opening. The close and
        // the open inside it then change the panel list while First is being opened.
        Mgr.OpenPanel<FirstPanel>(panel => panel.Opening = _ =>
        {
            Mgr.ClosePanel<SecondPanel>();
            Mgr.OpenPanel<ThirdPanel>(7);
        });
        Settle();
        // Second's 20 is not filled again: First keeps 30 and Third comes after it with 40.
        Assert.Equal("First:30 Third:40", Stack);
        Assert.Equal(["open(7)"], Mgr.FindPanel<ThirdPanel>()!.Seen);
    }

    [Fact]
    public async Task AMissingTemplateIsLoggedAndLeavesNothingBehind()
    {
        var waiting = Mgr.OpenPanelAsync<LostPanel>();
        Mgr.OpenPanel<FirstPanel>();
        Settle();
        // First gets 20, the same index as if the failed panel had not been asked for.
        Assert.Equal("First:20", Stack);
        Assert.Null(await waiting);
        Assert.Contains(Errors, text => text.Contains("Path:NoSuchTemplate"));
    }

    [Fact]
    public void AFailingScreenDoesntKeepOthersFromOpening()
    {
        Mgr.OpenPanel<FirstPanel>(panel => panel.Opening = _ => throw new InvalidOperationException("broken"));
        Mgr.OpenPanel<SecondPanel>();
        Settle();
        Assert.Equal(["open()"], Mgr.FindPanel<SecondPanel>()!.Seen);
        Assert.Contains("broken", Assert.Single(Errors));
    }

    [Fact]
    public async Task AnAwaitedOpenEndsWithThePanelAlsoWhenItIsOpenAlready()
    {
        var first = Mgr.OpenPanelAsync<FirstPanel>();
        Settle();
        Assert.NotNull(await first);
        Assert.Same(await first, await Mgr.OpenPanelAsync<FirstPanel>());
    }

    [Fact]
    public void AKeptPanelIsUsedAgain()
    {
        Mgr.OpenPanel<ThirdPanel>(1);
        Settle();
        var panel = Mgr.FindPanel<ThirdPanel>()!;
        // Hidden before it is closed, so that opening it again has to undo both.
        panel.HideSelfPanel();
        Mgr.ClosePanel(panel);
        Settle();
        // cacheCount 1 keeps the closed panel alive on the hidden layer, and so the next OpenPanel
        // can return it at once instead of null.
        Assert.True(panel.Alive);
        Assert.Equal(LayerDefine.LAYER_HIDE_UI, panel.Node.Layer);
        Assert.Same(panel, Mgr.OpenPanel(panel.uiID, null, 2));
        Settle();
        Assert.Equal(["open(1)", "close", "open(2)"], panel.Seen);
        Assert.Equal(LayerDefine.LAYER_UI, panel.Node.Layer);
    }

    [Fact]
    public void AClassOpensWithAnotherTemplateByItsName()
    {
        // The offset of 5 marks this template, to show that it was used and not the class's own
        // "First".
        Template("Other", "<FirstPanel anchor='stretch' safeAreaTopOffset='5'/>");
        Mgr.OpenPanelWithName<FirstPanel>("Other");
        Settle();
        Assert.Equal(("Other", 5f), (Mgr.FindPanel<FirstPanel>()!.uiName, Mgr.FindPanel<FirstPanel>()!.safeAreaTopOffset));
        Mgr.ClosePanel<FirstPanel>();
        Assert.Empty(Mgr.activePanelInfoList);
    }

    /// <summary>As a dialog's mask: one for all, right below the topmost of them.</summary>
    [Fact]
    public void ADependentPanelStandsByItsHighestMasterAndGoesWithTheLast()
    {
        // The dependent panel stands one below its master, from the -1: 30 - 1 = 29 once Second
        // has opened it too.
        Mgr.OpenPanel<FirstPanel>(panel => panel.OpenDependPanel<ThirdPanel>(-1, null, "first"));
        Settle();
        Mgr.OpenPanel<SecondPanel>(panel => panel.OpenDependPanel<ThirdPanel>(-1, null, "second"));
        Settle();
        Assert.Equal("First:20 Third:29 Second:30", Stack);

        var mask = Mgr.FindPanel<ThirdPanel>()!;
        // Bringing a master to the front takes the mask along, 40 - 1 = 39, without opening it
        // anew.
        Mgr.OpenPanel<SecondPanel>();
        Step();
        Assert.Equal("First:20 Third:39 Second:40", Stack);
        Mgr.ClosePanel<SecondPanel>();
        Settle();
        // With Second gone the mask falls back to First, 20 - 1 = 19, and opens again with First's
        // arguments.
        Assert.Equal("Third:19 First:20", Stack);
        Assert.Equal(["open(first)", "open(second)", "open(first)"], mask.Seen);
        Mgr.ClosePanel<FirstPanel>();
        Assert.Empty(Mgr.activePanelInfoList);
    }
}
