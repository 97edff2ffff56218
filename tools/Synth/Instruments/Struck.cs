namespace Tilewren.Sound.Instruments;

/// <summary>
/// Anything that is struck and rings: bars, blocks, bells. Each partial is a sine that dies away by itself;
/// the mallet adds a short soft noise.
/// </summary>
public sealed class Struck(double mallet, params (double Ratio, double Gain, double Ring)[] partials) : IInstrument
{
    const double MalletSeconds = 0.012;

    public float[] Play(in Tone tone)
    {
        var (voice, frequency, _, rate, seed) = tone;
        var output = new float[tone.Frames(voice.Decay * 1.1)];
        foreach (var (ratio, gain, ring) in partials)
        {
            var hertz = frequency * ratio;
            if (hertz > rate * 0.4)
                continue;
            // A bright voice has all of its upper partials, a dark one a quarter of them.
            var level = gain * (ratio > 1 ? 0.25 + 0.75 * voice.Bright : 1);
            AddPartial(output, hertz / rate, level, Tone.Fall(voice.Decay * ring, rate));
        }

        AddMallet(output, tone.Frames(MalletSeconds), mallet * (0.3 + voice.Bright), new Random(seed));
        return output;
    }

    static void AddPartial(float[] output, double turns, double level, double fall)
    {
        var turn = 2 * fall * Math.Cos(Math.Tau * turns);
        double last = 0, now = level * Math.Sin(Math.Tau * turns);
        for (var i = 1; i < output.Length && Math.Abs(now) + Math.Abs(last) > 1e-6; i++)
        {
            output[i] += (float)now;
            (last, now) = (now, turn * now - fall * fall * last);
        }
    }

    static void AddMallet(float[] output, int frames, double level, Random random)
    {
        var soft = 0.0;
        for (var i = 0; i < Math.Min(frames, output.Length); i++)
        {
            soft += (random.NextDouble() * 2 - 1 - soft) * 0.25;
            var left = 1 - i / (double)frames;
            output[i] += (float)(soft * level * left * left);
        }
    }
}
