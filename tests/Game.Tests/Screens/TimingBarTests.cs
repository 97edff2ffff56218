/*
 * Plays the bar whose pointer slides over zones of multipliers until a button stops it. Show
 * clones a bar and a button into the open level, binds them and writes what the bar reports into
 * _heard. Each test then calls Init, waits for a zone, clicks and compares the reports, their
 * order included. NotifyAdCompleted stands for the advertisement having paid.
 */
using Anvil;
using MainGame;
using Tilewren.Testing;

namespace Tilewren.Tests.Screens;

public sealed class TimingBarTests : LevelScreenTest
{
    readonly List<string> _heard = [];

    /// <summary>A bar of its own, whose best multiplier can always be had or never.</summary>
    (TimingBarControler Bar, MyButton Button) Show(bool best)
    {
        Open(7);
        var bar = Stage.Current.Assets.Template("SucceedRewardPage2").Find("bar")!.Clone(Panel.Node).Get<TimingBarControler>()!;
        // A chance of 1 or 0 leaves nothing to luck, so the outcome can be checked exactly.
        bar.x4RealProbability = best ? 1 : 0;
        bar.OnMultiplierLocked += multiplier => _heard.Add($"locked {multiplier}");
        bar.OnFeedbackStart += _ => _heard.Add("feedback");
        bar.OnAdTrigger += multiplier => _heard.Add($"ad {multiplier}");
        var button = Player.Shown("+Settings")!.Get<MyButton>()!.Node.Clone(Panel.Node).Get<MyButton>()!;
        bar.BindButtons(button);
        return (bar, button);
    }

    [Fact]
    public void The_best_multiplier_is_won_once_and_asks_for_its_advertisement_until_that_has_paid()
    {
        var (bar, button) = Show(best: true);
        bar.Init(0, lastGotX4: false);
        Player.Until(() => bar.GetCurrentMultiplier() == 4, 2);
        button.Click();
        // The second click comes before any frame has passed and must add nothing to the list.
        button.Click();
        Assert.Equal(["locked 4", "feedback"], _heard);
        // One request comes by itself during this wait and one from the click after it. The click
        // after NotifyAdCompleted adds no third.
        Player.Wait(1.1);
        button.Click();
        bar.NotifyAdCompleted();
        button.Click();
        Assert.Equal(["locked 4", "feedback", "ad 4", "ad 4"], _heard);
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(0, true)]
    public void Who_had_it_often_or_last_slides_on_into_the_next_zone(int today, bool last)
    {
        // The chance is 1, so only the count of today or the last win can be what denies the 4.
        var (bar, button) = Show(best: true);
        for (var i = 0; i < 20; i++)
        {
            bar.Init(today, last);
            Assert.DoesNotContain(bar.zoneSelectedMarks, mark => mark.Active);
            Player.Until(() => bar.CurrentZoneIndex == 2, 2);
            // Every second time it comes from the right.
            if (i % 2 == 1)
            {
                Player.Until(() => bar.CurrentZoneIndex == 4, 2);
                Player.Until(() => bar.CurrentZoneIndex == 2, 2);
            }
            button.Click();
            Player.Wait(0.3);
            // Coming from the left the pointer goes on from zone 2 to zone 3, from the right to
            // zone 1. Both pay 3.
            Assert.Equal((3, i % 2 == 0 ? 3 : 1), (bar.LockedMultiplier, bar.CurrentZoneIndex));
        }
        // No run asked for an advertisement after the next had begun.
        Assert.DoesNotContain(_heard, word => word.StartsWith("ad"));
    }

    [Fact]
    public void A_gift_that_is_collected_while_the_pointer_slides_needs_no_advertisement()
    {
        var (bar, button) = Show(best: false);
        bar.Init(0, lastGotX4: false);
        Player.Until(() => bar.CurrentZoneIndex == 2, 2);
        button.Click();
        // With a chance of 0 the click in zone 2 locks nothing yet: the pointer is still sliding
        // when the gift is paid, and the bar must end without any report.
        Assert.Equal(BarState.Sliding, bar.CurrentState);
        bar.NotifyAdCompleted();
        Player.Wait(2);
        Assert.Equal(BarState.Done, bar.CurrentState);
        Assert.Empty(_heard);
    }
}
