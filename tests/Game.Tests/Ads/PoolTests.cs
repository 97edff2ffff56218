/*
 * Checks how a player's test group, days since installation and first three interstitial revenues
 * decide which ad units are used. StartInPool prepares the player, and SeeInter plays one whole
 * view with a given revenue. The tests then look at the units in AdsMgr, at the event log and at
 * the snapshot for developers.
 */
using MainGame;
using MainGame.Manager;
using SdkAdapter;

namespace Tilewren.Tests.Ads;

/// <summary>The first revenues choose which units a player is served from.</summary>
public sealed class PoolTests : AdTest
{
    static readonly string High = ZerkPoolUnits.NEW2_H_NEW_INT, Low = ZerkPoolUnits.NEW2_R_NEW_INT;

    void StartInPool(int group, int days = 0)
    {
        // Installation time and group are set before Start, because the units are chosen while
        // advertising starts.
        GameData.S.SetInstallTimeStamp(new DateTimeOffset(Clock.Now.DateTime.AddDays(-days)).ToUnixTimeMilliseconds());
        GameData.S.Set_zerkPoolTestGroup(group);
        Start();
    }

    void SeeInter(string unit, double revenue)
    {
        Load(AdType.Interstitial, unit, revenue);
        // Asks AdsMgr directly, past the waiting times of GameAdMgr, so views can follow each
        // other without moving the clock.
        Assert.NotNull(AdsMgr.S.ShowInter("inter0"));
        See(AdType.Interstitial, unit, revenue);
    }

    [Fact]
    public void Three_good_revenues_swap_the_unit_at_the_next_close()
    {
        StartInPool(2);
        // Both units of the place were given one id: together they are one.
        Assert.Equal(Low, Assert.Single(AdsMgr.S.GetAds(AdType.Interstitial, "inter0")!).adConfig.adUnit);
        var loading = new List<bool>();
        AdsMgr.S.onAdLoadingStateChanged += (type, isLoading) =>
        {
            if (type == AdType.Interstitial) loading.Add(isLoading);
        };
        // The swap comes with the close of the third view, so the new unit is in place when the
        // loop ends.
        foreach (var revenue in new[] { 0.02, 0.01, 0.02 }) SeeInter(Low, revenue);

        Assert.Equal(High, Assert.Single(AdsMgr.S.GetAds(AdType.Interstitial, "inter0")!).adConfig.adUnit);
        var predicted = Assert.Single(Events, line => $"{line["name"]}" == "ad_tier_predicted")["args"]!;
        Assert.Equal(("interstitial", "T3", "H"), ($"{predicted["ad_format"]}", $"{predicted["country_tier"]}", $"{predicted["tier"]}"));
        // The old unit is silent, whatever is still told of it.
        Service.Asked.Clear();
        Service.Tell(AdSignal.LoadFailed, AdType.Interstitial, Low);
        Step(10);
        Assert.DoesNotContain($"load {Low}", Service.Asked);
        Service.Tell(AdSignal.Loaded, AdType.Interstitial, High);
        Step(0.3);
        Assert.False(loading[^1]);
        Assert.True(GameAdMgr.S.IsInterReady());
    }

    [Fact]
    public void Poor_revenues_keep_the_units_and_developers_can_change_that()
    {
        StartInPool(2);
        // Three times 0.0136 is not enough for the other pool, and the 5 comes too late, as only
        // the first three views are judged.
        foreach (var revenue in new[] { 0.0136, 0.0136, 0.0136, 5 }) SeeInter(Low, revenue);
        Assert.Equal(("R", Low), (GameVersionMgr.S.GetZerkPoolUserPoolInter(), ZerkPoolDebugSource.FindActiveMaxUnit(AdType.Interstitial, "inter0")));
        // The threshold is lowered and the old judgement dropped before the next views; then three
        // of 0.001 are enough to move the player to H.
        ZerkPoolDebugSource.HandleDebugCommand("zerkpool_force_low_thr");
        ZerkPoolDebugSource.HandleDebugCommand("zerkpool_reset_eval");
        for (var i = 0; i < 3; i++) SeeInter(Low, 0.001);
        var state = ZerkPoolDebugSource.BuildSnapshot()!;
        Assert.Equal(("NEW2", "H", High, 3), (state.variant, state.interPool, state.activeInterUnit, state.interFirst3.Count));
    }

    /// <summary>
    /// Group 0 keeps the units of the configuration and has no snapshot. In group 1 the unit
    /// changes with age: one at 1 day, another at 3 and a third at 4.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "i0")]
    [InlineData(1, 1, ZerkPoolUnits.NEW1_NEW_INT)]
    [InlineData(1, 3, ZerkPoolUnits.NEW1_MID_INT)]
    [InlineData(1, 4, ZerkPoolUnits.NEW1_OLD_INT)]
    [InlineData(2, 4, ZerkPoolUnits.NEW2_R_OLD_INT)]
    public void Units_follow_the_group_and_how_long_the_player_is_here(int group, int days, string unit)
    {
        StartInPool(group, days);
        Assert.Contains(AdsMgr.S.GetAdsReadOnly(AdType.Interstitial), ad => ad.adConfig.adUnit == unit);
        Assert.Equal(group > 0, ZerkPoolDebugSource.BuildSnapshot() is not null);
    }
}
