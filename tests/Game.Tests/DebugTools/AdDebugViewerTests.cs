/*
 * Checks the texts of the advertisement debug viewer without opening its panel. Units pairs the
 * fields of a unit with the status computed from them and the line drawn for it, and the second
 * test does the same for the two forms of the pool line.
 */
using System.Text;
using SdkAdapter.AdDebugViewer;

namespace Tilewren.Tests.DebugTools;

public sealed class AdDebugViewerTests
{
    /// <summary>
    /// A fixed clock makes the elapsed time exact: a request made 2.5 seconds before it reads
    /// "elapsed=2.5s".
    /// </summary>
    static readonly DateTime Now = new(2026, 5, 1, 8, 30, 10, DateTimeKind.Utc);

    /// <summary>
    /// The order of the cases matters in ComputeStatus: a unit that is loading counts as Loading
    /// although it still carries error code 7. A loading unit without a request time shows 0.0s,
    /// and an error message of 100 characters is cut to 80 and an ellipsis.
    /// </summary>
    public static TheoryData<AdDebugAdUnit, AdDebugStatus, string> Units => new()
    {
        { new(), AdDebugStatus.NotInitialized, "not initialized" },
        { new() { initialized = true, lastLoadScene = 3 }, AdDebugStatus.Initialized, "initialized, idle  (lastLoadScene=3)" },
        { new() { initialized = true, isLoading = true, lastErrorCode = 7, retryMax = 3 }, AdDebugStatus.Loading, "loading…  scene=0  elapsed=0.0s  retry=0/3" },
        { new() { initialized = true, isLoading = true, requestTimeUtc = Now.AddSeconds(-2.5) }, AdDebugStatus.Loading, "loading…  scene=0  elapsed=2.5s  retry=0/0" },
        { new() { initialized = true, isReady = true, loadRevenue = 0.01234 }, AdDebugStatus.Ready, "ready  rev=$0.0123  net=-  retry=0/0" },
        { new() { initialized = true, lastErrorMessage = new('x', 100) }, AdDebugStatus.Failed, $"failed  code=0  \"{new string('x', 80)}…\"  lastLoadScene=0" },
    };

    [Theory]
    [MemberData(nameof(Units))]
    public void A_row_says_how_its_unit_is(AdDebugAdUnit unit, AdDebugStatus status, string line)
    {
        // The status is stored in the unit before the row is described, as Describe is handed
        // nothing but the unit, the time and a builder.
        unit.status = unit.ComputeStatus();
        Assert.Equal(status, unit.status);
        Assert.EndsWith($"<size=18><color=#9AA4B0>{line}</color></size>", AdDebugRow.Describe(unit, Now, new StringBuilder()));
    }

    [Fact]
    public void The_pools_line_says_where_the_player_stands()
    {
        Assert.Equal("<color=#85C1E9>ZerkPool:</color> <b>NEW1</b>  stage=D0", AdDebugViewerPanel.FormatZerkPoolLine(new() { variant = "NEW1", stage = "D0", countryTier = "T1" }));
        // Two of three values are known, so the average is (0.1 + 0.2) / 2 = 0.15. The reward side
        // has nothing but a threshold, which gives a question mark for its pool and no average.
        Assert.Equal(
            "<color=#85C1E9>ZerkPool:</color> <b>NEW2</b>  tier=T1   inter:<color=#58D68D>H ✓</color> (2/3 avg 0.1500 / thr 0.1200)"
            + "   reward:<color=#F5B041>? ✗</color> (thr 0.5000)   <color=#F39C12>pendingSwap:I</color>",
            AdDebugViewerPanel.FormatZerkPoolLine(new()
            {
                variant = "NEW2", countryTier = "T1", interPool = "H", interEvaluated = true, interFirst3 = [0.1, 0.2], interThreshold = 0.12,
                rewardThreshold = 0.5, pendingSwapInter = true,
            }));
    }
}
