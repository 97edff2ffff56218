/*
 * Drives buttons, lists, toggles, sliders and text inputs as a user would, with posted pointer
 * events, wheel turns and keys. Each test builds its controls with Make, steps the stage so that
 * the input takes effect, and compares what the handlers wrote to the log. Points are measured
 * from the middle of the stage, where a new node stands too, so a tap at 0, 0 hits it.
 */
using System.Numerics;

namespace Anvil.Tests;

public class ControlTests : StageTest
{
    Node Make(string name, Vector2 size, Node? parent = null)
    {
        var node = new Node(name, parent ?? Stage.Root);
        node.Rect.SizeDelta = size;
        return node;
    }

    void Tap(float x, float y)
    {
        Stage.Pointers.Post(PointerAction.Down, new(x, y));
        Stage.Pointers.Post(PointerAction.Up, new(x, y));
        // After a click the pointer rests for a moment.
        Step(2);
    }

    [Fact]
    public void AButtonHeedsItsSwitchItsGroupsAndStillCoversWhatIsBelow()
    {
        Make("below", new(100)).Add<Button>().Clicked += () => Log.Add("below");
        var panel = Make("panel", new(200));
        var group = panel.Add<Group>();
        var button = Make("button", new(100), panel).Add<Button>();
        button.Clicked += () => Log.Add("click");
        Tap(0, 0);
        button.Interactable = false;
        Tap(0, 0);
        (button.Interactable, group.Interactable) = (true, false);
        Tap(0, 0);
        // Three taps give one click and no "below": a button that is switched off, by itself or by
        // its group, still keeps the pointer from what lies under it.
        Assert.Equal(["click"], Log);
        group.CatchesPointer = false;
        Tap(0, 0);
        Assert.Equal(["click", "below"], Log);
    }

    [Fact]
    public void AListIsDraggedGlidesStopsAtItsEndsAndTellsEachMove()
    {
        var view = Make("view", new(300));
        var scroll = new ScrollView { Content = Make("content", new(300, 1300), view) };
        view.Add(scroll);
        var tapped = 0;
        Make("row", new(300, 100), scroll.Content).Add<Button>().Clicked += () => tapped++;
        scroll.Moved += place => Log.Add($"{place.Y:0.00}");
        scroll.Position = new(0, 1);
        Step();
        // Position 1 shows the top: the middle of the content is at 150 - 650 = -500.
        Assert.Equal(-500, scroll.Content.LocalPosition.Y);

        Stage.Pointers.Post(PointerAction.Down, new(0, 0));
        for (var y = 10; y <= 100; y += 10)
        {
            Stage.Pointers.Post(PointerAction.Move, new(0, y));
            Step();
        }
        // The content can move 1300 - 300 = 1000 units, so a drag of 100 takes a tenth off the
        // position.
        Assert.Equal(0.9f, scroll.Position.Y, 0.001f);
        Stage.Pointers.Post(PointerAction.Up, new(0, 100));
        Step(10);
        // Below 0.9 although the pointer is up: the list glides on.
        Assert.InRange(scroll.Position.Y, 0.7f, 0.88f);
        Assert.Equal(0, tapped);

        Stage.Pointers.PostWheel(new(0, 0), new(0, -100));
        Step();
        Assert.Equal(0, scroll.Position.Y, 0.001f);
        Assert.Equal("0.00", Log[^1]);
        scroll.Content.Rect.Size = new(300, 200);
        Step();
        // Content shorter than the view rests at the top, with its middle at 150 - 100 = 50.
        Assert.Equal(50, scroll.Content.LocalPosition.Y, 0.001f);
    }

    [Fact]
    public void ValuesSetInSilenceAreShownAndNotTold()
    {
        var mark = Make("mark", new(10));
        var toggle = Make("toggle", new(100)).Add(new Toggle { Mark = mark });
        toggle.Changed += on => Log.Add($"toggle {on}");
        toggle.SetWithoutNotify(true);
        Assert.True(mark.Active);
        Tap(0, 0);
        Assert.False(mark.Active);

        var node = Make("slider", new(200, 20));
        // Out of the toggle's area, so that each tap reaches one control.
        node.Rect.AnchoredPosition = new(0, 300);
        var slider = node.Add(new Slider { Max = 10, WholeNumbers = true });
        slider.Changed += value => Log.Add($"slider {value}");
        slider.SetWithoutNotify(20);
        // Values set by code are held to the range as well.
        Assert.Equal(10, slider.Value);
        Tap(-41, 300);
        // The slider runs from -100 to 100, so -41 is 59 / 200 of the way, or 2.95 of 10, rounded
        // to 3. Neither silent change is in the log.
        Assert.Equal(["toggle False", "slider 3"], Log);
    }

    [Fact]
    public void TypingTakesAllKeysUntilItEnds()
    {
        Stage.KeyPressed += key => Log.Add(key);
        var input = Make("input", new(200, 50)).Add(new TextInput { DigitsOnly = true, MaxLength = 3 });
        input.Ended += text => Log.Add($"ended {text}");
        Tap(0, 0);
        Stage.EnterText("1a2");
        Stage.EnterText("345");
        Stage.PressKey("Backspace");
        Stage.PressKey("Escape");
        Stage.PressKey("Escape");
        Tap(0, 0);
        Tap(300, 0);
        // The letter is dropped, the length stops at "123" and Backspace leaves "12". The first
        // Escape only ends the typing; the second finds no input active and reaches KeyPressed.
        // The next tap starts the typing again, and the one at 300, outside the field, ends it.
        Assert.Equal(["ended 12", "Escape", "ended 12"], Log);
    }

    [Fact]
    public void AFieldThatCannotTakeItsTextDoesNotEndTheProgram()
    {
        var input = Make("input", new(200, 50)).Add(new TextInput());
        input.Ended += _ => throw new FormatException();
        Tap(0, 0);
        Stage.PressKey("Return");
        // The handler's exception is collected here and doesn't come out of PressKey.
        Assert.Single(Failures);
        Failures.Clear();
    }
}
