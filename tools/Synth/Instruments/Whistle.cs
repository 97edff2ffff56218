namespace Tilewren.Sound.Instruments;

/// <summary>A bird's whistle: one clear tone that glides from the note's pitch, swelling and fading once.</summary>
public sealed class Whistle : IInstrument
{
    public float[] Play(in Tone tone)
    {
        var (voice, frequency, seconds, rate, _) = tone;
        var output = new float[tone.Frames(seconds)];
        var phase = 0.0;
        for (var i = 0; i < output.Length; i++)
        {
            var along = i / (double)output.Length;
            phase += Math.Tau * frequency * Math.Pow(2, voice.Glide * along / 12) / rate;
            output[i] = (float)((Math.Sin(phase) + 0.2 * voice.Bright * Math.Sin(2 * phase)) * Math.Pow(Math.Sin(Math.PI * along), 2));
        }

        return output;
    }
}
