/*
 * Sums 18 sines, six harmonics for each of three detuned voices, over the held time plus the
 * decay, then fades the tail.
 */
namespace Tilewren.Sound.Instruments;

/// <summary>A soft held sound: three voices a little apart in pitch, each of a few harmonics, that drift against each other.</summary>
public sealed class Pad : IInstrument
{
    const double CentsApart = 5;

    public float[] Play(in Tone tone)
    {
        var (voice, frequency, seconds, rate, seed) = tone;
        var random = new Random(seed);
        var held = tone.Frames(seconds);
        var output = new float[held + tone.Frames(voice.Decay)];
        for (var harmonic = 1; harmonic <= 6; harmonic++)
        {
            // Bright 0 gives the second harmonic 1/8 of the first, bright 1 gives it 1/2. The
            // division by 3 shares the level among the three voices.
            var level = Math.Pow(harmonic, -3 + 2 * voice.Bright) / 3;
            for (var side = -1; side <= 1; side++)
            {
                var step = Math.Tau * frequency * harmonic * Math.Pow(2, side * CentsApart / 1200) / rate;
                var phase = random.NextDouble() * Math.Tau;
                // Each next sample is turn times the current one minus the one before, which
                // continues a sine without calling Math.Sin per sample.
                var turn = 2 * Math.Cos(step);
                double last = Math.Sin(phase - step), now = Math.Sin(phase);
                for (var i = 0; i < output.Length; i++)
                {
                    output[i] += (float)(level * now);
                    (last, now) = (now, turn * now - last);
                }
            }
        }

        // The fade runs from 1 down towards 0 over the decay part only.
        for (var i = held; i < output.Length; i++)
            output[i] *= (float)Math.Pow(1 - (i - held) / (double)(output.Length - held), 2);
        return output;
    }
}
