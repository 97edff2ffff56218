/*
 * Follows single advertisement units from loading to their end. Start sets up the managers,
 * Service.Tell sends the signals an advertisement service would send, and Step moves time on, so
 * that retries, ageing and time limits can be checked without real waiting. Service.Asked records
 * the requests that reach the service; tests clear it before they count new ones.
 */
using MainGame.Manager;
using SdkAdapter;

namespace Tilewren.Tests.Ads;

/// <summary>Units load, try again, age, and tell each end of an advertisement once.</summary>
public sealed class UnitTests : AdTest
{
    [Fact]
    public void The_first_ready_unit_by_priority_is_shown()
    {
        Start();
        Load(AdType.Interstitial, "i1");
        Assert.Equal("i1", AdsMgr.S.ShowInter("inter0")?.adConfig.adUnit);
        See(AdType.Interstitial, "i1", 0.01);
        Load(AdType.Interstitial, "i0");
        Service.Tell(AdSignal.Loaded, AdType.Interstitial, "i1");
        Step(0.3);
        // Both units are ready now, and i0 comes first although i1 was shown before.
        Assert.Equal("i0", AdsMgr.S.ShowInter("inter0")?.adConfig.adUnit);
    }

    [Fact]
    public void A_failed_load_is_tried_again_three_times_ever_later()
    {
        Start();
        Service.Asked.Clear();
        // Each wait is checked from both sides: for the first, nothing is asked after 1.7 seconds
        // and exactly one load after 2.4. The fourth failure then starts no further wait.
        double[] waits = [2, 4, 8];
        foreach (var wait in waits)
        {
            Service.Tell(AdSignal.LoadFailed, AdType.Interstitial, "i0", error: new(7, "empty"));
            Step(wait - 0.3);
            Assert.DoesNotContain("load i0", Service.Asked);
            Step(0.7);
            Assert.Single(Service.Asked, "load i0");
            Service.Asked.Clear();
        }
        Service.Tell(AdSignal.LoadFailed, AdType.Interstitial, "i0", error: new(7, "empty"));
        Step(40);
        Assert.DoesNotContain("load i0", Service.Asked);
        Assert.Equal((7, "empty"), (Ad("i0").lastErrorCode, Ad("i0").lastErrorMessage));

        // A player waits for this one: it isn't tried again.
        Ad("i0").LoadAd((int)AdLoadScenario.ShowTiming);
        Service.Asked.Clear();
        Service.Tell(AdSignal.LoadFailed, AdType.Interstitial, "i0", error: new(7, "empty"));
        Step(20);
        Assert.DoesNotContain("load i0", Service.Asked);
    }

    [Fact]
    public void A_loaded_advertisement_ages()
    {
        Start();
        Load(AdType.Interstitial, "i0");
        // The age limit lies between these two looks: ready after 2999 seconds, no longer after
        // 3001.
        Step(2999);
        Assert.True(Ad("i0").IsReady());
        Step(2);
        Assert.False(Ad("i0").IsReady());
    }

    [Theory]
    [InlineData("earned", true)]
    [InlineData("left early", false)]
    [InlineData("fails", false)]
    [InlineData("never answers", false)]
    [InlineData("vanishes when earned", true)]
    public void However_an_advertisement_ends_its_caller_is_told_once(string course, bool reward)
    {
        Start();
        Load(AdType.Reward, "r");
        var answers = new List<bool>();
        Assert.True(GameAdMgr.S.ShowReward(answers.Add, RewardAdScene.Hint));
        if (course == "fails") Service.Tell(AdSignal.DisplayFailed, AdType.Reward, "r", error: new(1, "no"));
        else if (course == "vanishes when earned")
        {
            Service.Tell(AdSignal.Displayed, AdType.Reward, "r");
            Service.Tell(AdSignal.RewardReceived, AdType.Reward, "r");
        }
        else if (course != "never answers") See(AdType.Reward, "r", 0.01, earned: reward);
        // Long enough for the game to give up waiting, which is the only way "never answers" gets
        // its false.
        Step(6);
        Assert.Equal([reward], answers);

        // All that comes late or twice changes nothing.
        See(AdType.Reward, "r", 0);
        Service.Tell(AdSignal.DisplayFailed, AdType.Reward, "r");
        Step(6);
        Assert.Equal([reward], answers);
        Assert.False(Ad("r").IsReady());
        Load(AdType.Reward, "r");
        Assert.True(GameAdMgr.S.IsRewardReady());
    }

    [Fact]
    public void A_listener_that_fails_is_named_with_where_it_was_registered()
    {
        Start();
        AdsMgr.S.onAdLoaded += Fail;
        Assert.Throws<InvalidOperationException>(() => AdsMgr.S.NotifyAdLoaded(AdType.Reward));
        // The exception still reaches the caller, but the log first names the event, the type and
        // the method that added the listener, here this test.
        Assert.Contains(Lines, line => line.Contains("onAdLoaded handler exception. adType=Reward") && line.Contains(nameof(A_listener_that_fails_is_named_with_where_it_was_registered)));
        AdsMgr.S.onAdLoaded -= Fail;
        AdsMgr.S.NotifyAdLoaded(AdType.Reward);

        static void Fail(AdType type) => throw new InvalidOperationException("listener");
    }
}
