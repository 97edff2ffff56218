/*
 * Expects the smallest whole divisor that brings the display's rate to ninety or less: 240 / 3 =
 * 80.
 */
namespace Anvil.Tests;

public sealed class PaceTests
{
    [Theory]
    [InlineData(59.94, 1), InlineData(75, 1), InlineData(90, 1), InlineData(100, 2), InlineData(120, 2), InlineData(143.98, 2), InlineData(165, 2), InlineData(240, 3)]
    public void FramesComeInTheDisplaysRhythmAndAtMostNinetyASecond(double rate, int rounds) => Assert.Equal(rounds, Pace.Divisor(rate));
}
