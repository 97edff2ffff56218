using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>Runs along the label of its node once a second: the letters there hop, in other colours.</summary>
public sealed class RichLabelColorWave : LetterEffect
{
    const int Reach = 3;
    const float Height = 20;

    /// <summary>From that of resting letters to that of the highest.</summary>
    public Color[] rainbow { get; set; } = [Color.White, Color.Parse("#FFD447"), Color.Parse("#FF7A45")];

    /// <param name="main">The letter that is highest.</param>
    /// <returns>How far the letter is up, from 0 to 1, and in units.</returns>
    public static (float Rate, Vector2 Offset) Wobble(int main, int cur)
    {
        var rate = MathF.Max(0, 1 - MathF.Abs(main - cur) / Reach);
        return (rate, new(0, Height * rate));
    }

    protected override (Color Color, Vector2 Offset) Change(int letter, int letters)
    {
        var (rate, offset) = Wobble((int)(Stage.Current.Clock.Time % 1 * letters - 1), letter);
        return (ColorAt(rate), offset);
    }

    Color ColorAt(float rate)
    {
        var at = rate * (rainbow.Length - 1);
        var below = Math.Min((int)at, rainbow.Length - 2);
        return below < 0 ? rainbow[0] : Color.Lerp(rainbow[below], rainbow[below + 1], at - below);
    }
}
