namespace Tilewren.Sound.Tests;

/// <summary>What a test asks of a clip's samples.</summary>
static class Wave
{
    public static double Level(this Clip clip, double from, double seconds)
    {
        var samples = clip.Samples.AsSpan((int)(from * clip.Rate) * Clip.Channels, (int)(seconds * clip.Rate) * Clip.Channels);
        var sum = 0.0;
        foreach (var sample in samples)
            sum += (double)sample * sample;
        return Math.Sqrt(sum / samples.Length);
    }

    /// <summary>How strongly the clip's left side holds a frequency during a second from its start.</summary>
    public static double Tone(this Clip clip, double frequency)
    {
        double along = 0, across = 0;
        for (var i = 0; i < clip.Rate; i++)
        {
            var weight = clip.Samples[i * 2] * Math.Pow(Math.Sin(Math.PI * i / clip.Rate), 2);
            along += weight * Math.Cos(Math.Tau * frequency * i / clip.Rate);
            across += weight * Math.Sin(Math.Tau * frequency * i / clip.Rate);
        }

        return Math.Sqrt(along * along + across * across);
    }
}
