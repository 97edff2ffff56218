/*
 * Sends seeded white noise through a resonant two-stage filter, sample by sample, and shapes the
 * result with one swell, so the same tone gives the same samples.
 */
namespace Tilewren.Sound.Instruments;

/// <summary>Air: noise through a narrow band that glides from the note's pitch, swelling and fading once.</summary>
public sealed class Breath : IInstrument
{
    public float[] Play(in Tone tone)
    {
        var (voice, frequency, seconds, rate, seed) = tone;
        var random = new Random(seed);
        var output = new float[tone.Frames(seconds)];
        var damping = 0.2 + voice.Bright;
        double low = 0, band = 0;
        for (var i = 0; i < output.Length; i++)
        {
            var along = i / (double)output.Length;
            var hertz = frequency * Math.Pow(2, voice.Glide * along / 12);
            // Glide counts semitones: 12 ends an octave up. The cap at a seventh of the rate keeps
            // tuning below 0.87, as this filter becomes unstable when tuned too high.
            var tuning = 2 * Math.Sin(Math.PI * Math.Min(hertz, rate / 7.0) / rate);
            low += tuning * band;
            band += tuning * (random.NextDouble() * 2 - 1 - low - damping * band);
            output[i] = (float)(band * damping * Math.Pow(Math.Sin(Math.PI * along), 2));
        }

        return output;
    }
}
