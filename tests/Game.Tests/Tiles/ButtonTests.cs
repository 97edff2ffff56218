using Anvil;
using MainGame;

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
        Assert.Equal(0.95f, button.Node.Scale.X, 0.001f);
        Stage.Pointers.Post(PointerAction.Up, default);
        Player.Wait(0.1);
        Assert.Equal((1, 1f), (clicks, MathF.Round(button.Node.Scale.X, 2)));
        Player.Wait(0.7);
        Assert.Equal(0.95f, button.Node.Scale.X, 0.02f);

        button.Interactable = false;
        Player.Tap(default(System.Numerics.Vector2));
        Assert.Equal((1, 1), (clicks, presses));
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
        for (var i = 0; i < 8; i++) Player.Tap(default(System.Numerics.Vector2));
        Player.Wait(0.5);
        Assert.Equal((true, 1), (arrived, button.Node.Scale.X));
    }
}
