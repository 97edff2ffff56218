/*
 * Adds a decaying sine and a short burst of smoothed noise; the note's held seconds are ignored,
 * and the voice's decay sets the length.
 */
namespace Tilewren.Sound.Instruments;

/// <summary>A low soft drum: a skin whose pitch sinks by a fifth right after the stroke.</summary>
public sealed class Drum : IInstrument
{
    public float[] Play(in Tone tone)
    {
        var (voice, frequency, _, rate, seed) = tone;
        var random = new Random(seed);
        var output = new float[tone.Frames(voice.Decay * 1.1)];
        var fall = Tone.Fall(voice.Decay, rate);
        var strokeFall = Tone.Fall(0.12, rate);
        double phase = 0, level = 1, stroke = 1, hand = 0;
        for (var i = 0; i < output.Length; i++)
        {
            hand += (random.NextDouble() * 2 - 1 - hand) * 0.08;
            output[i] = (float)(Math.Sin(phase) * level + hand * stroke * voice.Bright);
            // Stroke starts at 1 and loses 60 dB in 0.12 seconds, so a 100 Hz drum begins at 150
            // Hz and settles at 100. It fades the hand noise too.
            phase += Math.Tau * frequency * (1 + 0.5 * stroke) / rate;
            level *= fall;
            stroke *= strokeFall;
        }

        return output;
    }
}
