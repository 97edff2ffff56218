using Tilewren.Sound.Instruments;

namespace Tilewren.Sound;

/// <summary>Plays a recipe's notes into one stereo sound, left and right in turn, and puts a room around them.</summary>
static class Mixer
{
    const double LowestHertz = 35;

    public static float[] Mix(Recipe recipe)
    {
        var tones = new Dictionary<(Voice, int, double), (float[] Left, float[] Right)>();
        var random = new Random(recipe.Notes.Count);
        var parts = new List<(int Start, double Loudness, Voice Voice, float[] Left, float[] Right)>();
        foreach (var note in recipe.Notes)
        {
            var key = (note.Voice, note.Pitch, note.Seconds);
            if (!tones.TryGetValue(key, out var tone))
                tones[key] = tone = Play(note, recipe.Rate);
            var start = note.Start + random.NextDouble() * note.Voice.Loose;
            var loudness = note.Loudness * (1 - random.NextDouble() * Math.Min(0.3, note.Voice.Loose * 10));
            parts.Add(((int)(start * recipe.Rate), loudness, note.Voice, tone.Left, tone.Right));
        }

        var frames = recipe.Loop
            ? (int)Math.Round(recipe.Seconds * recipe.Rate)
            : parts.Max(part => part.Start + part.Left.Length) + (int)(recipe.Room * recipe.Rate);
        var mix = new float[frames * 2];
        foreach (var (start, loudness, voice, left, right) in parts)
        {
            var side = (voice.Pan + 1) * Math.PI / 4;
            var (leftGain, rightGain) = (loudness * voice.Gain * Math.Cos(side), loudness * voice.Gain * Math.Sin(side));
            // What rings on past the end of a loop is heard at its start, as it will be when the loop comes round.
            for (int i = 0, at = start % frames; i < left.Length; i++, at = at + 1 == frames ? 0 : at + 1)
            {
                mix[at * 2] += (float)(left[i] * leftGain);
                mix[at * 2 + 1] += (float)(right[i] * rightGain);
            }
        }

        AddRoom(mix, recipe);
        return mix;
    }

    static (float[] Left, float[] Right) Play(Note note, int rate)
    {
        var left = Play(0);
        if (note.Voice.Width == 0)
            return (left, left);
        var right = Play(1);
        for (var i = 0; i < right.Length; i++)
            right[i] = (float)(left[i] + (right[i] - left[i]) * note.Voice.Width);
        return (left, right);

        float[] Play(int side)
        {
            var frequency = 440 * Math.Pow(2, (note.Pitch - 69) / 12.0);
            var samples = note.Voice.Instrument.Play(new Tone(note.Voice, frequency, note.Seconds, rate, note.Pitch * 2 + side));
            var attack = Math.Min(samples.Length, (int)(note.Voice.Attack * rate));
            for (var i = 0; i < attack; i++)
                samples[i] *= (float)Math.Pow(Math.Sin(Math.PI / 2 * i / attack), 2);
            return samples;
        }
    }

    /// <summary>
    /// Adds the room's answer and takes away what is too low to hear. A loop is entered some seconds before its end,
    /// so that its start already stands in the echoes of its end.
    /// </summary>
    static void AddRoom(float[] mix, Recipe recipe)
    {
        var room = new Room(recipe.Room, recipe.Rate);
        var pole = Math.Exp(-Math.Tau * LowestHertz / recipe.Rate);
        var frames = mix.Length / 2;
        var dry = (float[])mix.Clone();
        double lowLeft = 0, lowRight = 0;
        for (var i = recipe.Loop ? -(int)(2 * recipe.Room * recipe.Rate) : 0; i < frames; i++)
        {
            var at = (i % frames + frames) % frames * 2;
            double left = dry[at], right = dry[at + 1];
            if (recipe.Reverb > 0)
            {
                var (echoLeft, echoRight) = room.Answer(left, right);
                left += echoLeft * recipe.Reverb;
                right += echoRight * recipe.Reverb;
            }

            lowLeft += (left - lowLeft) * (1 - pole);
            lowRight += (right - lowRight) * (1 - pole);
            (mix[at], mix[at + 1]) = ((float)(left - lowLeft), (float)(right - lowRight));
        }
    }
}
