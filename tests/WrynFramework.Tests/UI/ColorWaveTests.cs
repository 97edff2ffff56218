/*
 * Checks the wave that runs through a label, first its formula for single letters, then the drawn
 * pixels.
 */
using Anvil;
using MainGame;
using SkiaSharp;

namespace WrynFramework.Tests.UI;

public sealed class ColorWaveTests : StageTest
{
    /// <summary>
    /// The rate falls by a third for each letter of distance from the middle, 4: letter 6 is two
    /// away and gets 1 - 2/3 = 1/3, letter 7 gets 0. The lift is 20 times the rate.
    /// </summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 1 / 3f)]
    [InlineData(3, 2 / 3f)]
    [InlineData(4, 1)]
    [InlineData(6, 1 / 3f)]
    [InlineData(7, 0)]
    public void LettersNearTheMiddleHop(int letter, float rate)
    {
        var (actual, offset) = RichLabelColorWave.Wobble(4, letter);
        Assert.Equal((rate, 20 * rate), (actual, offset.Y), (a, b) => MathF.Abs(a.Item1 - b.Item1) < 0.001f && MathF.Abs(a.Item2 - b.Item2) < 0.001f);
    }

    [Fact]
    public void TheWaveColoursAndLiftsWhereItIs()
    {
        var node = new Node("label", Root);
        node.Rect.Size = new(1000, 200);
        node.Add(new Label { Text = "IIII IIIII", FontSize = 150 });
        using var screen = SKSurface.Create(new SKImageInfo(1080, 1920));
        node.Add(new RichLabelColorWave { rainbow = [new(1, 0, 0), new(0, 1, 0)] });
        for (var i = 0; i < 2; i++) Stage.Step(0.55 / 2);
        Stage.Draw(screen);
        using var pixels = screen.PeekPixels();
        // Gives the topmost row with a fitting pixel. The cast to int? makes a miss null instead
        // of row 0.
        int? TopOf(Func<SKColor, bool> fits) => Enumerable.Range(800, 320).Cast<int?>().FirstOrDefault(y => Enumerable.Range(0, 1080).Any(x => fits(pixels.GetPixelColor(x, y!.Value))));
        var (resting, hopping) = (TopOf(color => color is { Red: > 200, Green: < 50 }), TopOf(color => color is { Green: > 150, Red: < 100 }));
        // Rows count downwards, so the lifted green letters have the smaller number.
        Assert.InRange(resting!.Value - hopping!.Value, 10, 15);
    }
}
