/*
 * Checks when interstitials are let through, what room a banner takes, and how the revenue of a
 * view is reported and remembered. Most tests hand GameAdMgr a continuation that raises _next: it
 * runs at once when no advertisement comes, and otherwise only after the advertisement has ended
 * or failed. Waiting times are tested by moving Clock by hand, which Step leaves alone, so the
 * limits can be hit to the second.
 */
using Anvil;
using MainGame;
using MainGame.Manager;
using SdkAdapter;
using WrynFramework;

namespace Tilewren.Tests.Ads;

/// <summary>When an advertisement may come, and what is booked when it was seen.</summary>
public sealed class PolicyTests : AdTest
{
    int _next;

    void Ask() => GameAdMgr.S.TryShowLevelInter(InterAdScene.PassLevel, () => _next++);

    [Fact]
    public void Levels_are_followed_by_an_advertisement_after_the_tenth_win_and_not_too_often()
    {
        Start();
        // Start has set this state for a player who is far enough; without it the number of wins
        // decides.
        GameData.S.SetGameState(Define.CanShowInterAd, false);
        Load(AdType.Interstitial, "i0");
        AnalyseData.S.passLevelCount = 10;
        Ask();
        // At 10 wins the game goes on without an advertisement, so _next is 1 at once. At 11 it is
        // shown, and _next stays 1 until See ends it.
        Assert.Equal((1, false), (_next, Service.Asked.Contains("show i0")));
        AnalyseData.S.passLevelCount = 11;
        Ask();
        Assert.Equal((1, true), (_next, Service.Asked.Contains("show i0")));
        See(AdType.Interstitial, "i0", 0.01);
        Assert.Equal(2, _next);

        // The time counts from its end.
        Load(AdType.Interstitial, "i0");
        Service.Asked.Clear();
        // After 119 seconds the request is still turned down and the game goes on; one second more
        // makes 120 and lets it through.
        Clock.Now += TimeSpan.FromSeconds(119);
        Ask();
        Assert.Equal(3, _next);
        Clock.Now += TimeSpan.FromSeconds(1);
        Ask();
        Assert.Equal((3, 1), (_next, Service.Asked.Count(asked => asked == "show i0")));
        // A failed display must let the game go on as well, or the player would be stuck.
        Service.Tell(AdSignal.DisplayFailed, AdType.Interstitial, "i0");
        Step(0.5);
        Assert.Equal(4, _next);
    }

    /// <summary>What follows may itself ask for the next one, which must not be taken for the first.</summary>
    [Fact]
    public void Who_goes_on_after_an_advertisement_may_ask_for_another()
    {
        Start();
        Load(AdType.Interstitial, "i0");
        Load(AdType.Interstitial, "i1");
        GameAdMgr.S.TryShowLevelInter(InterAdScene.GameRestart, () =>
        {
            _next++;
            // 200 seconds get past the 120 between two advertisements, so the inner request is
            // granted while the first is still being finished. i0 was used up by its showing,
            // which leaves i1.
            Clock.Now += TimeSpan.FromSeconds(200);
            Ask();
        });
        See(AdType.Interstitial, "i0", 0.01);
        Assert.Equal((1, true), (_next, Service.Asked.Contains("show i1")));
        See(AdType.Interstitial, "i1", 0.01);
        Assert.Equal(2, _next);
    }

    /// <summary>
    /// The first session of a day waits 300 seconds from its opening, the second 90. When shown,
    /// the advertisement is still open at the check, so the continuation hasn't run.
    /// </summary>
    [Theory]
    [InlineData(1, 299, false)]
    [InlineData(1, 300, true)]
    [InlineData(2, 89, false)]
    [InlineData(2, 90, true)]
    public void A_level_begins_with_one_only_some_minutes_after_the_start(int session, int seconds, bool shown)
    {
        Start();
        Load(AdType.Interstitial, "i0");
        GameData.S.dailySession = session;
        GameData.S.SetLastOpenTimeStamp(DateHelper.GetNowTimeStampMil());
        Clock.Now += TimeSpan.FromSeconds(seconds);
        GameAdMgr.S.TryShowHomeInter(() => _next++);
        Assert.Equal((shown, shown ? 0 : 1), (Service.Asked.Contains("show i0"), _next));
    }

    /// <summary>
    /// A configured banner unit gets its 200 of room even though nothing has loaded; with only a
    /// reward unit the room is 0.
    /// </summary>
    [Theory]
    [InlineData("Banner", 200)]
    [InlineData("Reward", 0)]
    public void A_place_without_anything_to_show_takes_no_room_and_is_no_error(string only, float room)
    {
        List<string> errors = [];
        Journal.Written += Hear;
        Start($$"""[{"enable": true, "platformName": "Max", "adConfigs": [{"platformName": "Max", "adTypeName": "{{only}}", "sceneName": "banner0", "adUnit": "u"}]}]""");
        AnalyseData.S.passLevelCount = 20;
        GameAdMgr.S.ShowBanner();
        Ask();
        // The event is static, so the handler is taken off before the checks, where a failure
        // would leave it behind for other tests.
        Journal.Written -= Hear;
        Assert.Equal((0, room), UIMgr.S.covered);
        Assert.Equal(1, _next);
        Assert.Empty(errors);

        void Hear(JournalLevel level, string text)
        {
            if (level >= JournalLevel.Error) errors.Add(text);
        }
    }

    /// <summary>
    /// Events come from the highest down. Exactly 0.05 does not bring purchase_value_005 yet, while
    /// 0.06 does.
    /// </summary>
    [Theory]
    [InlineData(0.01)]
    [InlineData(0.05, "purchase_value_002", "purchase_value_001")]
    [InlineData(0.06, "purchase_value_005", "purchase_value_002", "purchase_value_001")]
    public void What_a_view_pays_is_reported_by_thresholds(double revenue, params string[] expected)
    {
        Start();
        Load(AdType.Reward, "r");
        GameAdMgr.S.ShowReward(_ => { }, RewardAdScene.Hint);
        See(AdType.Reward, "r", revenue);
        Assert.Equal(expected, Names("purchase_value"));
        Assert.Equal((1, revenue), (AnalyseData.S.rewardCount, AdsMgr.S.ltv));
        // Filtered to four names, so other events in between don't matter, only the order of
        // these.
        var order = Events.Select(line => $"{line["name"]}").Where(name => name is "game_reward_ad_prepare" or "ad_show" or "ad_impression_revenue" or "game_reward_ad_show");
        Assert.Equal(["game_reward_ad_prepare", "ad_show", "ad_impression_revenue", "game_reward_ad_show"], order);
    }

    [Fact]
    public void Revenues_are_remembered_over_restarts_the_last_five_of_a_kind()
    {
        Start();
        // Of 1 to 6 the first drops out, and 2 to 6 average 4. These calls leave the lifetime sum
        // alone: ltv ends at the 0.5 that OnAdRevenue adds, which is also the only interstitial
        // value. Banners have none and give 0.
        for (var i = 1; i <= 6; i++) AdsMgr.S.RecordAdRevenue(AdType.Reward, i);
        AdsMgr.S.OnAdRevenue(AdType.Interstitial, 0.5, "USD", AdPlatform.Max, "", "", "Interstitial", "");
        Step(0.3);
        Restart();
        AdsMgr.S.LoadLTV();
        AdsMgr.S.LoadLast5AdRevenue();
        Assert.Equal((0.5, 4, 0.5, 0), (AdsMgr.S.ltv, AdsMgr.S.GetLast5AverageAdRevenue(AdType.Reward),
            AdsMgr.S.GetLast5AverageAdRevenue(AdType.Interstitial), AdsMgr.S.GetLast5AverageAdRevenue(AdType.Banner)));
    }
}
