/*
 * Checks what a panel gets from its template and what happens to it until it closes: bound fields,
 * the order of its hooks, a closing clip, the safe area beside a banner, and attached pages. Open
 * writes the Bound template, opens the panel and waits for it, so each test may vary the XML
 * first. BoundPanel and CountingPage record their hook calls for the tests to compare.
 */
using Anvil;

namespace WrynFramework.Tests.UI;

[UIInfoConfig("Bound")]
public sealed class BoundPanel : AbstractPanel
{
    /// <summary>
    /// Filled from the template before the panel opens, so the null! isn't seen by its hooks. The
    /// path begins at the panel's node.
    /// </summary>
    [Bind("Safe/+icon")] public readonly Image icon = null!;
    /// <summary>
    /// Without a path the node is found by the field's name with a plus before it, at any depth:
    /// here it lies in Safe/row.
    /// </summary>
    [Bind] public readonly Node count = null!;
    /// <summary>
    /// Nullable, so a missing node leaves it null and the check doesn't report it.
    /// </summary>
    [Bind("nowhere")] public readonly Label? spare;

    public readonly List<string> Seen = [];
    /// <summary>
    /// Set by the frame attribute, where "." means the panel's own node with its image.
    /// </summary>
    public Image frame { get; set; } = null!;

    protected override void OnOpen() => Seen.Add("OnOpen");
    protected override void OnPanelOpen(object[] args) => Seen.Add("OnPanelOpen");
    protected override void OnParamUpdate() => Seen.Add("OnParamUpdate");
    protected override void OnClose() => Seen.Add("OnClose");
    protected override void OnSortingLayerUpdate() => Seen.Add("OnSortingLayerUpdate");
    protected override void RemoveEvent() => Seen.Add("RemoveEvent");
}

public sealed class CountingPage : AbstractPage
{
    public int Opened, Closed;
    protected override void OnOpen() => Opened++;
    protected override void OnClose() => Closed++;
}

public sealed class ScreenTests : PanelTest
{
    const string Good = """
        <BoundPanel anchor="stretch" frame="." safeArea="Safe">
          <image/>
          <animator><clip name="out" length="0.5"/></animator>
          <Node name="Safe" anchor="stretch"><Image name="+icon"/><Node name="row"><Node name="+count"/></Node></Node>
        </BoundPanel>
        """;

    BoundPanel Open(string template = Good)
    {
        Template("Bound", template);
        Mgr.OpenPanel<BoundPanel>();
        Settle();
        return Mgr.FindPanel<BoundPanel>()!;
    }

    [Fact]
    public void FieldsAreFilledBeforeThePanelOpens()
    {
        var panel = Open();
        // Open has already settled; these fields could not be read before the panel was loaded.
        Assert.Equal("+icon", panel.icon.Node.Name);
        Assert.Equal("row", panel.count.Parent!.Name);
        Assert.Null(panel.spare);
        Assert.Empty(UIBinding.Check(Stage.Assets.Template("Bound")));
    }

    [Fact]
    public void TheCheckNamesWhatATemplateLacks()
    {
        // Here +icon exists but carries no Image, +count is missing and no frame is given. That
        // makes three complaints, and none about spare.
        Template("Bound", "<BoundPanel><Node name='Safe'><Node name='+icon'/></Node></BoundPanel>");
        Assert.Equal(
            ["BoundPanel.icon needs a Image at 'Safe/+icon'", "BoundPanel.count needs a Node at '+count'", "BoundPanel of 'Bound' needs its frame"],
            UIBinding.Check(Stage.Assets.Template("Bound")));
    }

    [Fact]
    public void TheStepsComeInTheirOrder()
    {
        var panel = Open();
        Assert.Equal(["OnOpen", "OnPanelOpen", "OnParamUpdate", "OnSortingLayerUpdate"], panel.Seen);
        panel.Seen.Clear();
        panel.CloseSelfPanel();
        // RemoveEvent runs twice in one close, so an override must bear being called again. The
        // hooks have run before the next step.
        Assert.Equal(["OnClose", "RemoveEvent", "RemoveEvent"], panel.Seen);
        Step();
        Assert.False(Mgr.uiEventSystem.Send(panel.GetParentPanelID()), "its events were forgotten with it");
    }

    [Fact]
    public void APanelClosesWhenItsClipHasPlayed()
    {
        var panel = Open();
        panel.CloseSelfPanel("out").Forget();
        // The clip lasts 0.5 s: after four steps the panel is still there, after six it is gone.
        Step(4);
        Assert.NotNull(Mgr.FindPanel<BoundPanel>());
        Step(2);
        Assert.Null(Mgr.FindPanel<BoundPanel>());

        panel = Open();
        var closing = panel.CloseSelfPanel("out");
        // Destroying the node while the clip plays cancels the waiting close; it doesn't fail and
        // nothing is logged.
        panel.Node.Destroy();
        Step(10);
        Assert.True(closing.IsCanceled);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(false, false, 230, 0)]
    [InlineData(true, false, 30, -200)]
    [InlineData(false, true, 30, 0)]
    public void TheSafeAreaMakesRoomForABannerOnce(bool top, bool ignore, float bottomEdge, float topEdge)
    {
        var area = Open(Good.Replace("safeArea=", $"ignoreBanner='{ignore}' safeAreaBottomOffset='30' safeArea=")).safeArea!.Rect;
        // Set twice with the same value, as a banner that added to the last result would give 430.
        for (var i = 0; i < 2; i++) Mgr.covered = top ? (200, 0) : (0, 200);
        Assert.Equal((bottomEdge, topEdge), (area.OffsetMin.Y, area.OffsetMax.Y));
    }

    /// <summary>A tall window shows more than the screen above and below it, and a banner lies there first.</summary>
    [Theory]
    [InlineData(1920, 200)]
    [InlineData(2120, 100)]
    [InlineData(2520, 0)]
    public void ABannerTakesRoomOnlyWhereItCoversTheScreen(int height, float bottomEdge)
    {
        var area = Open(Good).safeArea!.Rect;
        Mgr.covered = (0, 200);
        Stage.Host.WindowSize = new(1080, height);
        Stage.Step(0.1);
        Assert.Equal(bottomEdge, area.OffsetMin.Y);
    }

    [Fact]
    public void APageLivesWithItsPanelWhichHasOneOfEachKind()
    {
        var panel = Open();
        Template("Page", "<CountingPage><canvas/></CountingPage>");
        UIDataTable.AddPanelData(77, "Page", typeof(CountingPage), true, 0);
        var pages = new List<AbstractPage>();
        // The second request for id 77 builds no other page but hands the same one to its
        // callback.
        panel.AttachPage(77, panel.count, pages.Add);
        panel.AttachPage(77, panel.count, pages.Add);
        var page = Assert.IsType<CountingPage>(pages[0]);
        Assert.Equal([page, page], pages);
        Assert.Same(page, panel.GetPage(77));
        Step();
        Assert.Equal((1, 10), (page.Opened, page.Node.Get<Canvas>()!.Order - panel.sortOrder));
        // Closing the page closes the panel that holds it.
        page.CloseSelfPanel();
        Assert.Equal(1, page.Closed);
        Assert.Null(Mgr.FindPanel<BoundPanel>());

        Mgr.AttachPage(4711, 77, Root, pages.Add, true);
        Assert.Equal(["Not Find Panel To Attach Page:4711"], Errors);
    }
}
