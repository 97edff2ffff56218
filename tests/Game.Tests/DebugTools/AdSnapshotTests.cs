/*
 * Drives advertisement units through loading, showing and failing, and reads their state as the
 * debug viewer would, from snapshots of AdsMgr. A second test makes the pool callbacks throw and
 * checks that the rest of the snapshot survives.
 */
using SdkAdapter;
using SdkAdapter.AdDebugViewer;
using Tilewren.Tests.Ads;

namespace Tilewren.Tests.DebugTools;

public sealed class AdSnapshotTests : AdTest
{
    readonly AdsMgrSnapshotProvider _provider = new();

    /// <summary>
    /// Takes a new snapshot on each call, as an earlier one would show an old state. Single also
    /// fails when two platforms list the same unit.
    /// </summary>
    AdDebugStatus Status(string unit) => _provider.Capture().platforms.SelectMany(platform => platform.units).Single(known => known.adUnit == unit).status;

    [Fact]
    public void A_snapshot_follows_its_units()
    {
        Assert.False(_provider.Capture().adsMgrReady);
        Start();
        var first = _provider.Capture();
        Assert.True(first is { adsMgrReady: true, errorMessage: null, zerkPool: null });
        // CloudX is listed although it is switched off, with no units of its own.
        Assert.Equal([("Max", true, true, 5), ("CloudX", false, false, 0)], first.platforms.Select(platform => (platform.platform, platform.enable, platform.adapterInited, platform.units.Count)));

        var inter = Ad("i0");
        inter.LoadAd(1);
        Assert.Equal(AdDebugStatus.Loading, Status("i0"));
        Service.Tell(AdSignal.Loaded, AdType.Interstitial, "i0", 0.02);
        Step(0.3);
        Assert.Equal(AdDebugStatus.Ready, Status("i0"));
        AdsMgr.S.ShowInter("inter0");
        See(AdType.Interstitial, "i0", 0.02);
        // The test doesn't ask for this load: once the advertisement has been seen, its unit loads
        // the next one by itself.
        Assert.Equal(AdDebugStatus.Loading, Status("i0"));
        Service.Tell(AdSignal.LoadFailed, AdType.Interstitial, "i0");
        Step(0.3);
        Assert.Equal(AdDebugStatus.Failed, Status("i0"));
    }

    [Fact]
    public void A_pool_that_fails_costs_only_itself()
    {
        Start();
        AdsMgrSnapshotProvider.SetZerkPoolSource(() => throw new InvalidOperationException("no pool"));
        var snapshot = _provider.Capture();
        Assert.Null(snapshot.zerkPool);
        // The exception of the source leaves zerkPool null and isn't reported as an error of the
        // whole snapshot.
        Assert.Null(snapshot.errorMessage);
        AdsMgrSnapshotProvider.SetZerkPoolCommandHandler(_ => throw new InvalidOperationException("no"));
        // There is nothing to assert: the test fails if the handler's exception gets out.
        AdsMgrSnapshotProvider.InvokeZerkPoolCommand("x");
    }
}
