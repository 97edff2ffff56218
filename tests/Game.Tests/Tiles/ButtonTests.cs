/*
 * Checks how buttons, links and swipe areas answer the pointer while their nodes are being
 * animated or carry little else. The tests build their nodes directly below the stage's root, post
 * pointer events and let time pass between them. Taps go to the zero point, where a new node lies
 * unless it is moved.
 */
using Anvil;
using MainGame;
using WrynFramework;

namespace Tilewren.Tests.Tiles;

public sealed class ButtonTests : TileScene
{
    [Fact]
    public void A_pulsing_button_gives_way_clicks_and_pulses_again()
    {
        var (clicks, presses) = (0, 0);
        var button = new Node("button", Stage.Root).Add(new MyButton { buttonIdle = true });
        button.Clicked += () => clicks++;
        button.AddDownListener(() => presses++);
        Player.Wait(0.7);
        Assert.Equal(0.95f, button.Node.Scale.X, 0.02f);
        Stage.Pointers.Post(PointerAction.Down, default);
        Player.Wait(0.5);
        // The tolerance is much tighter than before the press: while held, the button must rest at
        // 0.95 and not go on pulsing.
        Assert.Equal(0.95f, button.Node.Scale.X, 0.001f);
        Stage.Pointers.Post(PointerAction.Up, default);
        Player.Wait(0.1);
        Assert.Equal((1, 1f), (clicks, MathF.Round(button.Node.Scale.X, 2)));
        Player.Wait(0.7);
        Assert.Equal(0.95f, button.Node.Scale.X, 0.02f);

        // Both counts stand at 1 from the press above and must stay there, the one for pressing
        // down included.
        button.Interactable = false;
        Player.Tap(default(System.Numerics.Vector2));
        Assert.Equal((1, 1), (clicks, presses));
    }

    [Fact]
    public void A_link_is_tapped_and_a_swipe_felt_without_more_on_their_nodes()
    {
        // The swipe expected below reports 0, so -1 tells it apart from none at all.
        var (link, way) = ("", -1);
        var text = new Node("text", Stage.Root).Add(new MyRichLabel { Text = "<link=there>over there</link>" });
        text.Node.Rect.Size = new(600, 100);
        text.Node.Add<RichLabelClick>().SetLinkClick(tapped => link = tapped);
        new Node("area", Stage.Root) { LocalPosition = new(0, 300, 0) }.Add(new ScrollInput { endDragAction = swiped => way = swiped });
        Player.Tap(default(System.Numerics.Vector2));
        Stage.Pointers.Post(PointerAction.Down, new(0, 300));
        // Seven moves from 0 to 120, a frame for each, so the pointer travels and doesn't jump.
        for (var x = 0; x <= 120; x += 20)
        {
            Stage.Pointers.Post(PointerAction.Move, new(x, 300));
            Player.Frames(1);
        }
        Stage.Pointers.Post(PointerAction.Up, new(120, 300));
        Player.Frames(1);
        Assert.Equal(("there", 0), (link, way));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void No_tap_ends_the_way_in_which_a_button_arrives(bool usable)
    {
        var button = new Node("button", Stage.Root).Add(new MyButton { Interactable = usable });
        var arrived = false;
        button.Node.Scale = new(0.5f);
        button.Node.ScaleTo(1, 0.5f).Then(() => arrived = true);
        // Eight taps while the button is still growing. If one of them replaced that animation,
        // its Then would not run or the scale would end short of 1.
        for (var i = 0; i < 8; i++) Player.Tap(default(System.Numerics.Vector2));
        Player.Wait(0.5);
        Assert.Equal((true, 1), (arrived, button.Node.Scale.X));
    }
}
