namespace Tilewren.Sound.Instruments;

/// <summary>
/// A string as a delay line of one period, whose end is fed back through a filter: high partials die first, as on gut or nylon.
/// </summary>
public sealed class PluckedString : IInstrument
{
    /// <summary>Where the filter's loss is set: the string's brightness is how long this frequency rings.</summary>
    const double BrightHertz = 3000;

    const double BodySharpness = 5;
    static readonly (double Hertz, double Gain)[] Body = [(118, 0.25), (215, 0.25), (390, 0.2), (640, 0.15)];

    public float[] Play(in Tone tone)
    {
        var (voice, frequency, _, rate, seed) = tone;
        var omega = Math.Tau * frequency / rate;
        var loss = Tone.Fall(Math.Max(0.02, voice.Decay * voice.Bright), frequency);
        var pole = PoleFor(loss, Math.Tau * BrightHertz / rate);

        // The filter delays and weakens the fundamental; the loop gives both back, so that pitch and length come out as asked.
        var filterDelay = Math.Atan2(pole * Math.Sin(omega), 1 - pole * Math.Cos(omega)) / omega;
        var filterGain = (1 - pole) / Math.Sqrt(1 - 2 * pole * Math.Cos(omega) + pole * pole);
        var feedback = Math.Min(0.99995, Tone.Fall(voice.Decay, frequency) / filterGain);
        var delay = rate / frequency - filterDelay;
        var line = Pluck((int)(delay - 0.3), voice.Bright, seed);
        var fraction = delay - line.Length;
        var allpass = (1 - fraction) / (1 + fraction);

        var output = new float[tone.Frames(voice.Decay * 1.1)];
        double filtered = 0, lastIn = 0, lastOut = 0;
        for (int i = 0, at = 0; i < output.Length; i++, at = at + 1 == line.Length ? 0 : at + 1)
        {
            var sample = line[at];
            output[i] = (float)sample;
            filtered = sample * (1 - pole) + filtered * pole;
            var fed = filtered * feedback;
            lastOut = allpass * (fed - lastOut) + lastIn;
            lastIn = fed;
            line[at] = lastOut;
        }

        Resonate(output, rate);
        return output;
    }

    /// <summary>The pole of a one-pole low-pass that lets <paramref name="gain"/> through at <paramref name="omega"/>.</summary>
    static double PoleFor(double gain, double omega)
    {
        var q = (1 / (gain * gain) - 1) / (2 - 2 * Math.Cos(omega));
        return (2 * q + 1 - Math.Sqrt(4 * q + 1)) / (2 * q);
    }

    /// <summary>
    /// The string drawn aside by a finger at a fifth of its length: the softer the finger, the rounder the corner,
    /// and a bright one adds its nail and the noise of its skin.
    /// </summary>
    static double[] Pluck(int length, double bright, int seed)
    {
        var random = new Random(seed);
        var line = new double[length];
        var finger = length / 5.0;
        var soft = 0.0;
        for (var i = 0; i < length; i++)
        {
            var drawn = i < finger ? i / finger + bright : (length - i) / (length - finger);
            soft += (drawn + (random.NextDouble() - 0.5) * bright - soft) * (0.3 + 0.5 * bright);
            line[i] = soft;
        }

        var mean = line.Average();
        for (var i = 0; i < length; i++)
            line[i] -= mean;
        return line;
    }

    static void Resonate(float[] output, int rate)
    {
        var dry = (float[])output.Clone();
        foreach (var (hertz, gain) in Body)
        {
            var radius = Math.Exp(-Math.PI * hertz / BodySharpness / rate);
            var turn = 2 * radius * Math.Cos(Math.Tau * hertz / rate);
            var level = gain * (1 - radius * radius) / 2;
            double one = 0, two = 0;
            for (var i = 0; i < dry.Length; i++)
            {
                var now = level * dry[i] + turn * one - radius * radius * two;
                output[i] += (float)(now - two);
                (one, two) = (now, one);
            }
        }
    }
}
