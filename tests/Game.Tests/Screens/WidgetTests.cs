/*
 * Tries single components on a bare stage, with no level open. Add hangs one on a new node below
 * the root, the player lets frames pass, and the test reads what became of it. xUnit makes a new
 * instance for each case, so each has its own player, which Dispose closes.
 */
using System.Numerics;
using Anvil;
using GameScripts.Core.Enums;
using GameScripts.UIModule.Components.Base;
using GameScripts.UIModule.Components.Widgets;
using Tilewren.Testing;
using WrynFramework;

namespace Tilewren.Tests.Screens;

public sealed class WidgetTests : IDisposable
{
    /// <summary>
    /// Writes the callbacks down in their order, so "longend" also proves that no tap was reported.
    /// </summary>
    sealed class Touch : BaseTouch
    {
        public string Heard { get; private set; } = "";

        protected override void OnTouchClick() => Heard += "tap";
        protected override void OnLongTouchClick() => Heard += "long";
        protected override void OnLongTouchEnd() => Heard += "end";
    }

    readonly Player _player = new(Singletons.Reset);

    public void Dispose() => _player.Dispose();

    static Node Add(Component component, Vector2 size)
    {
        var node = new Node("widget", Stage.Current.Root);
        node.Rect.Size = size;
        node.Add(component);
        return node;
    }

    [Theory]
    [InlineData(0.4, "tap")]
    [InlineData(0.6, "longend")]
    public void A_long_press_is_no_tap(double seconds, string heard)
    {
        var touch = new Touch();
        Add(touch, new(100));
        // A drag from a point to itself is a press held for that time.
        _player.Drag(default, default, seconds);
        _player.Frames(1);
        Assert.Equal(heard, touch.Heard);
    }

    /// <summary>
    /// The larger ratio wins: on a screen of 1080 by 1920, a width of 540 needs 2 and a height of
    /// 1600 needs 1.2.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920, 1)]
    [InlineData(540, 1920, 2)]
    [InlineData(1080, 1600, 1.2f)]
    public void A_background_covers_the_screen(float width, float height, float scale)
    {
        var node = Add(new SafeBackground(), new(width, height));
        _player.Frames(1);
        Assert.Equal(scale, node.Scale.X, 0.0001f);
    }

    [Fact]
    public void The_stand_in_for_the_splash_goes_when_that_opens()
    {
        var node = Add(new Holder(), new(100));
        // Shows that it doesn't leave by itself before the event.
        _player.Frames(2);
        Assert.True(node.Alive);
        EnumEventSystem.S.Send(GameEvent.RemoveHolder);
        _player.Frames(1);
        Assert.False(node.Alive);
    }
}
