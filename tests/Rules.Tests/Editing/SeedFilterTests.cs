/*
 * Checks the bounds on deadlock per cent, danger and pairs that a simulated seed has to meet, how
 * typed text changes them, and the search that uses them. The six bounds are numbered 0 to 5 in
 * the order of the constructor, minimum before maximum.
 */
using System.Globalization;
using GameEditorScripts;

namespace Tilewren.RulesTests;

public class SeedFilterTests
{
    [Theory]
    [InlineData(0.125f, 0, 12, true)] // Halves of a per cent go to the even neighbour,
    [InlineData(0.375f, 0, 38, true)]
    [InlineData(0, 0.125f, 0, false)] // halves of a hundredth up.
    public void RatesAreComparedAsThePanelShowsThem(float deadlock, float danger, int percent, bool accepted)
    {
        // Equal deadlock bounds accept one rounded value only. Danger 0.125 counts as 0.13 and
        // misses the maximum of 0.12.
        var filter = new SeedFilter(percent, percent, 0, 0.12f, 0, 999);
        Assert.Equal(accepted, filter.IsSeedWithinRange(new SimulateInfo { count = 1, deadlockRate = deadlock, dangerFactor = danger }));
    }

    [Fact]
    public void BoundsArePulledIntoTheirRange() =>
        Assert.Equal(new SeedFilter(100, 100, 0, 0.5f, 0, 0), new SeedFilter(150, 20, -1, 0.5f, -3, -4).Clamp());

    /// <summary>
    /// The typed bound wins: a minimum of 150 is cut to 100 and lifts the maximum from 60, a
    /// maximum of 5 pulls the minimum down from 10. Text that gives no usable number changes
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData(0, "150", 100, 100, 0.5f, 1, 2, 9)]
    [InlineData(1, "5", 5, 5, 0.5f, 1, 2, 9)]
    [InlineData(2, "0.125", 10, 60, 0.12f, 1, 2, 9)]
    [InlineData(3, "-3", 10, 60, 0, 0, 2, 9)]
    [InlineData(4, "12", 10, 60, 0.5f, 1, 12, 12)]
    [InlineData(5, "x", 10, 60, 0.5f, 1, 2, 9)]
    [InlineData(2, "nan", 10, 60, 0.5f, 1, 2, 9)]
    [InlineData(3, "1e37", 10, 60, 0.5f, 1, 2, 9)]
    [InlineData(3, "0,75", 10, 60, 0.5f, 0.75f, 2, 9)]
    public void ATypedBoundTakesItsCounterpartAlong(int bound, string text, int deadlockMin, int deadlockMax, float dangerMin, float dangerMax, int pairsMin, int pairsMax) =>
        Assert.Equal(new SeedFilter(deadlockMin, deadlockMax, dangerMin, dangerMax, pairsMin, pairsMax), new SeedFilter(10, 60, 0.5f, 1, 2, 9).Submit(bound, text));

    [Fact]
    public void APointBeginsTheDecimalsWhereTheSystemWritesAComma()
    {
        var culture = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
        // Under German rules the point groups thousands, and 2.00 would be read as 200.
        Assert.Equal(2, SeedFilter.Default.Submit(3, "2.00").DangerMax);
        CultureInfo.CurrentCulture = culture;
    }

    [Fact]
    public void ARunGivesUpWithItsLastCandidate()
    {
        var level = Layouts.Blocks(8);
        // A minimum of 100 per cent asks for a seed that loses all its plays, which this flat
        // layout doesn't give. After three candidates the last one is returned with its ids and
        // its 100 plays.
        var result = new SeedGeneration(level, SeedFilter.Default with { DeadlockMin = 100 }, new(1)).Run(maxLoop: 3);
        Assert.False(result.Matched);
        Assert.Equal((8, 100), (result.Seed.ids!.Count, result.Info.count));
        Assert.True(new SeedGeneration(level, SeedFilter.Default, new(1)).Run().Matched);
    }
}
