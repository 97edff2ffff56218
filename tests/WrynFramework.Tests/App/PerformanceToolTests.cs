/*
 * Steps a node with PerformanceTool through thirty frames and reads the first line of its text,
 * where low rates are red.
 */
using Anvil;

namespace WrynFramework.Tests;

public sealed class PerformanceToolTests : PlayerTest
{
    [Theory]
    [InlineData(1 / 14.0, "FPS: <color=#FF0000>14.0</color>")]
    [InlineData(1 / 16.0, "FPS: <color=#FF0000>16.0</color>")]
    [InlineData(1 / 32.0, "FPS: 32.0")]
    public void TheRateIsThatOfThirtyFrames(double seconds, string expected)
    {
        var tool = new Node("tool", Root).Add<PerformanceTool>();
        string Rate() => tool.statsText.Split(Environment.NewLine)[0];
        Assert.Equal("", Rate());
        for (var i = 0; i < 30; i++)
        {
            // The rate stays at 0.0 through 29 refreshes; the thirtieth brings the first real
            // value.
            if (i > 0) Assert.Equal("FPS: <color=#FF0000>0.0</color>", Rate());
            Step(1, seconds);
            tool.RefreshUI();
        }
        Assert.Equal(expected, Rate());
        Assert.Matches("Draw Calls: [1-9]", tool.statsText);
    }
}
