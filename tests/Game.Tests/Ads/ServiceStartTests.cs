/*
 * Checks the start of the ad service: late answers, repeated attempts, missing configuration and
 * the report on consent. Most tests call Start with a silent service or a useless configuration
 * and step the stage to let waiting times pass. The retry test drives AdapterInitRetryHelper alone
 * and uses the stage only for its clock.
 */
using MainGame.Manager;
using SdkAdapter;
using WrynFramework;

namespace Tilewren.Tests.Ads;

/// <summary>How services start, and how the game goes on when they don't.</summary>
public sealed class ServiceStartTests : AdTest
{
    [Fact]
    public void A_service_that_answers_late_still_gets_its_units()
    {
        var failures = 0;
        AdsMgr.S.onAdapterInitFailed += () => failures++;
        Start(answers: false);
        Step(3);
        // The failure is reported once while the service is silent, but a later answer is still
        // accepted.
        Assert.Equal((1, false), (failures, AdsMgr.S.IsPlatformReady(AdPlatform.Max)));
        Service.Start();
        Step(0.3);
        Assert.True(AdsMgr.S.IsPlatformReady(AdPlatform.Max));
        // All units are handed over in the order of the configuration. Interstitials load right
        // away, while the reward unit is first asked for during the next 11 seconds.
        Assert.Equal(["start b,i1,i0,r,n", "banner b", "hide b", "load i1", "load i0"], Service.Asked);
        Step(11);
        Assert.Equal("load r", Service.Asked[^1]);
    }

    /// <summary>Attempts get 2, 4 and 8 seconds; the network brings them back.</summary>
    [Fact]
    public void Starts_are_tried_again_and_the_last_failure_is_told_once()
    {
        var log = new List<string>();
        var helper = new AdapterInitRetryHelper(new() { maxAttempts = 3 }, () => log.Add($"{(int)Stage.Clock.RealTime}"), () => log.Add("runs"), () => log.Add("given up"));
        helper.Begin();
        // Waiting counts from the start of an attempt, not from its failure: the second starts at
        // 2 and fails at 2.5, yet the third starts at 6, which is 2 + 4. The third fails at 7 and
        // gives up at once; the repeated failure adds nothing.
        helper.NotifyAttemptResult(false);
        Step(2.5);
        helper.NotifyAttemptResult(false);
        Step(4.5);
        helper.NotifyAttemptResult(false);
        helper.NotifyAttemptResult(false);
        Assert.Equal(["0", "2", "6", "given up"], log);
        EnumEventSystem.S.Send(MainGame.EventID.OnNetStateChange);
        // Once an attempt has succeeded, neither a late failure nor another Begin starts anything,
        // so "runs" stays the last entry.
        helper.NotifyAttemptResult(true);
        helper.NotifyAttemptResult(false);
        helper.Begin();
        Assert.Equal("runs", log[^1]);
    }

    /// <summary>
    /// Three ways to end up without units: an unknown type name, text that is not JSON, and a
    /// platform that is switched off.
    /// </summary>
    [Theory]
    [InlineData("""[{"enable": true, "platformName": "Max", "adConfigs": [{"platformName": "Max", "adTypeName": "Rewarded"}]}]""")]
    [InlineData("not a list")]
    [InlineData("""[{"enable": false, "platformName": "Max"}]""")]
    public void Without_advertisements_nothing_is_out_of_reach(string configuration)
    {
        Start(configuration);
        Assert.Equal((true, false), (GameAdMgr.S.IsRewardReady(), GameAdMgr.S.IsInterReady()));
        bool? earned = null;
        // The reward is given without an advertisement, but only in a later frame, so the caller
        // must not count on it when ShowReward returns.
        Assert.True(GameAdMgr.S.ShowReward(result => earned = result, RewardAdScene.Revive));
        Assert.Null(earned);
        Step(0.3);
        Assert.True(earned);
        var next = 0;
        GameAdMgr.S.TryShowLevelInter(InterAdScene.PassLevel, () => next++);
        GameAdMgr.S.ShowBanner();
        Assert.Equal((1, false), (next, GameAdMgr.S.bannerShowing));
    }

    /// <summary>
    /// Under Gdpr a player without an earlier answer should be asked, and the form counts as shown
    /// when the answer differs afterwards: null to false or false to true gives 1, null to null
    /// gives 0. Elsewhere both stay 0.
    /// </summary>
    [Theory]
    [InlineData(ConsentGeography.Other, null, true, 0, 0)]
    [InlineData(ConsentGeography.Gdpr, null, null, 1, 0)]
    [InlineData(ConsentGeography.Gdpr, null, false, 1, 1)]
    [InlineData(ConsentGeography.Gdpr, false, true, 0, 1)]
    [InlineData(ConsentGeography.Gdpr, true, true, 0, 0)]
    public void The_start_reports_whether_the_player_was_asked_for_consent(ConsentGeography geography, bool? before, bool? after, int should, int shown)
    {
        // The earlier answer must be set before Start and the new one before the service reports,
        // as the report compares the two.
        Service.Consent = before;
        Start(answers: false);
        Service.Consent = after;
        Service.Start(geography);
        Step(0.3);
        var args = Assert.Single(Events, line => $"{line["name"]}" == "sdk_initial")["args"]!;
        Assert.Equal((should, shown), ((int)args["cmpShouldShow"]!, (int)args["cmpLikelyShown"]!));
    }
}
