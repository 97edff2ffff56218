/*
 * Checks the short messages that float up and fade over the other panels. The constructor supplies
 * the panel's template, each test calls the static ShowFloatMsg, and Frames then moves time on in
 * steps of 10 ms so that rise, fade and refusal can be read at known moments.
 */
using System.Numerics;
using Anvil;

namespace WrynFramework.Tests.UI;

public sealed class FloatMessageTests : PanelTest
{
    public FloatMessageTests() => Template("FloatMessagePanel", """
        <FloatMessagePanel anchor="stretch" root="messages" blueprint="message">
          <Node name="messages"/>
          <FloatMessageItem name="message" active="false" text="text" bg="board">
            <Image name="board" size="500,100" color="#FFFFFF80"/>
            <MyRichLabel name="text" size="400,50" fontSize="40"/>
          </FloatMessageItem>
        </FloatMessagePanel>
        """);

    /// <summary>
    /// Looked up at each read, so it turns null once the last message has taken the panel away.
    /// </summary>
    static FloatMessagePanel? Panel => Mgr.FindPanel(EngineUI.FloatMessagePanel) as FloatMessagePanel;

    /// <summary>
    /// Needs an open panel. The inactive blueprint isn't counted, which is why one message gives a
    /// single item.
    /// </summary>
    static FloatMessageItem[] Shown => [.. Panel!.root.GetBelow<FloatMessageItem>()];

    void Frames(double seconds) => Step((int)Math.Round(seconds * 100), 0.01);

    [Fact]
    public void AMessageRisesFadesAndTakesThePanelWithIt()
    {
        Mgr.OpenTopPanel<FirstPanel>();
        FloatMessagePanel.ShowFloatMsg("one");
        Frames(0.5);
        var item = Assert.Single(Shown);
        Assert.Equal("one", item.text.Text);
        Assert.InRange(item.Node.LocalPosition.Y, 80, 110);
        Assert.Same(Panel, Mgr.activePanelInfoList[^1].abstractPanel);
        Assert.Contains(item.text, Stage.DrawList.Visible);
        // At 1.25 s in all the rise has ended at 200 while the text is still fading; by 1.65 s the
        // panel is gone.
        Frames(0.75);
        Assert.Equal(200, item.Node.LocalPosition.Y);
        Assert.InRange(item.text.Color.A, 0.1f, 0.9f);
        Frames(0.4);
        Assert.Null(Panel);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheSameTextBeginsAnewAndAnotherOneTooSoonIsDropped()
    {
        FloatMessagePanel.ShowFloatMsg("one");
        Frames(1.2);
        FloatMessagePanel.ShowFloatMsg("one");
        var item = Assert.Single(Shown);
        // Read without a step in between: the restart itself resets place and alpha. 128/255 is
        // the board's own alpha, 80 in hex in the template.
        Assert.Equal((0f, 1f, 128 / 255f), (item.Node.LocalPosition.Y, item.text.Color.A, item.bg.Color.A));
        Frames(0.05);
        // 0.05 s after the last message is too soon; "three" comes after 0.15 s and gets through.
        FloatMessagePanel.ShowFloatMsg("two");
        Assert.Single(Shown);
        Frames(0.1);
        FloatMessagePanel.ShowFloatMsg("three", new Vector3(100, -300, 0));
        Assert.Equal(["one", "three"], Shown.Select(shown => shown.text.Text));
        Frames(1.1);
        // The given place is where the rise starts: -300 + 200 = -100.
        Assert.Equal(new(100, -100, 0), Shown[^1].Node.LocalPosition);
    }

    [Fact]
    public void ABoardGrowsWithItsText()
    {
        FloatMessagePanel.ShowFloatMsg("a text that is far too long for one line and needs at least three of them");
        Frames(0.3);
        var item = Assert.Single(Shown);
        Assert.Equal(50 + item.text.GetPreHeight(), item.bg.Node.Rect.Height);
        Assert.True(item.bg.Node.Rect.Height > 200);
    }
}
