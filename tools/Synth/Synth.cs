using System.Runtime.InteropServices;
using System.Text;

namespace Tilewren.Sound;

/// <summary>Makes the game's sounds from their recipes. The same recipe always gives the same samples.</summary>
public static class Synth
{
    /// <summary>One-shots are cut where they have fallen this far below their peak.</summary>
    const double SilenceDecibels = -60;
    const double FadeSeconds = 0.01;

    /// <exception cref="RecipeError">The recipe can't be read.</exception>
    public static Clip Render(string recipe)
    {
        var parsed = Recipe.Parse(recipe);
        return new Clip(parsed.Rate, Master(Mixer.Mix(parsed), parsed));
    }

    /// <summary>Brings the sound to its level, lets a one-shot end in silence, and rounds to 16 bits.</summary>
    static short[] Master(float[] mix, Recipe recipe)
    {
        var loudest = mix.Max(Math.Abs);
        var end = mix.Length;
        if (!recipe.Loop)
        {
            var silence = loudest * Math.Pow(10, SilenceDecibels / 20);
            end = (Array.FindLastIndex(mix, sample => Math.Abs(sample) > silence) + 2) & ~1;
            var fade = Math.Min(end, (int)(FadeSeconds * recipe.Rate) * 2);
            for (var i = 1; i <= fade; i++)
                mix[end - i] *= (i - 1) / (float)fade;
        }

        var gain = short.MaxValue * Math.Pow(10, recipe.Peak / 20) / loudest;
        return [.. mix.Take(end).Select(sample => (short)Math.Round(sample * gain))];
    }

    public static void WriteWav(Stream stream, Clip clip)
    {
        var bytes = clip.Samples.Length * 2;
        using var writer = new BinaryWriter(stream, Encoding.ASCII, leaveOpen: true);
        writer.Write("RIFF"u8);
        writer.Write(36 + bytes);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)Clip.Channels);
        writer.Write(clip.Rate);
        writer.Write(clip.Rate * Clip.Channels * 2);
        writer.Write((short)(Clip.Channels * 2));
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(bytes);
        writer.Write(MemoryMarshal.AsBytes(clip.Samples.AsSpan()));
    }
}
