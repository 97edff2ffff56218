/*
 * Mixes the playing clips into one stereo stream of 48000 frames a second and measures it as it
 * goes by. Play adds a voice; Update has the voices add their samples to a buffer, drops those
 * that ended, then sends both sides through two filters and sums the squares into blocks. Voices,
 * filters and the unfinished block carry over from one Update to the next, so the stream has no
 * seams between them. Loudness is worked out anew from the finished blocks whenever it is read.
 */
using Anvil;

namespace Tilewren.Playtest;

/// <summary>
/// Hears all sounds of a play together, and tells how loud that was as broadcasters measure it (ITU-R BS.1770): in LUFS, of
/// which full scale is about 0.
/// </summary>
sealed class Ears : ISoundOutput
{
    /// <summary>The measure's filters are given for this rate.</summary>
    const int Rate = 48000;
    /// <summary>
    /// At 48000 frames a second a block has 4800 frames.
    /// </summary>
    const double BlockSeconds = 0.1;

    sealed class Voice(SoundClip clip, bool loop) : IVoice
    {
        /// <summary>
        /// Place in the clip, counted in the clip's own frames and with a fraction.
        /// </summary>
        double _at;

        public bool Playing { get; private set; } = true;
        public bool Paused { get; set; }
        public float Volume { get; set; }
        public float Pitch { get; set; }
        public void Stop() => Playing = false;

        public void AddTo(Span<float> mix)
        {
            if (Paused) return;
            var samples = clip.Samples;
            var (channels, frames) = (clip.Channels, samples.Length / clip.Channels);
            // A clip of 24000 Hz at pitch 1 moves on half a frame for each frame of the mix.
            var step = (double)Pitch * clip.Rate / Rate;
            for (var i = 0; i < mix.Length && Playing; i += 2, _at += step)
            {
                if (_at >= frames)
                {
                    // The remainder is kept, so a loop of 100 frames goes from 100.5 to 0.5 and
                    // stays in time.
                    if (loop) _at %= frames;
                    else { Playing = false; break; }
                }
                var (frame, part) = ((int)_at, (float)(_at % 1));
                // The last frame blends into the first of a loop, or into itself where the clip
                // ends.
                var next = frame + 1 < frames ? frame + 1 : loop ? 0 : frame;
                for (var side = 0; side < 2; side++)
                {
                    // A mono clip gives its only channel to both sides.
                    var channel = Math.Min(side, channels - 1);
                    float a = samples[frame * channels + channel], b = samples[next * channels + channel];
                    mix[i + side] += (a + (b - a) * part) / -short.MinValue * Volume;
                }
            }
        }
    }

    /// <summary>A filter of second order.</summary>
    struct Filter(double b0, double b1, double b2, double a1, double a2)
    {
        double _one, _two;

        public double Next(double sample)
        {
            // The order matters: _one needs the old _two, which the line after it overwrites.
            var result = b0 * sample + _one;
            _one = b1 * sample - a1 * result + _two;
            _two = b2 * sample - a2 * result;
            return result;
        }
    }

    readonly List<Voice> _voices = [];
    readonly List<double> _blocks = [];
    /// <summary>
    /// Filter is a struct, so each side gets a copy with its own memory. It must stay in an array,
    /// where Next changes the element itself; a list would hand out copies.
    /// </summary>
    readonly Filter[] _head = [.. Enumerable.Repeat(new Filter(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585), 2)];
    readonly Filter[] _low = [.. Enumerable.Repeat(new Filter(1, -2, 1, -1.99004745483398, 0.99007225036621), 2)];
    double _time, _power;
    int _inBlock;

    /// <summary>The loudest sample; what is above 1 gets clipped.</summary>
    public float Peak { get; private set; }

    /// <summary>How loud all of it was. Silence doesn't count, nor what is far softer than the rest.</summary>
    public double Loudness
    {
        // Ten blocks give seven overlapping windows of 0.4 seconds; fewer than four give none.
        get
        {
            // Four blocks at a time, each time one further.
            var powers = Enumerable.Range(0, Math.Max(0, _blocks.Count - 3)).Select(i => _blocks.Skip(i).Take(4).Average()).Where(power => ToLoudness(power) > -70).ToList();
            var gate = powers.Count > 0 ? ToLoudness(powers.Average()) - 10 : 0;
            // With no window left the average is that of a single 0, and the result is negative
            // infinity instead of an exception.
            return ToLoudness(powers.Where(power => ToLoudness(power) > gate).DefaultIfEmpty().Average());
        }
    }

    public IVoice Play(SoundClip clip, bool loop, float volume, float pitch)
    {
        var voice = new Voice(clip, loop) { Volume = volume, Pitch = pitch };
        _voices.Add(voice);
        return voice;
    }

    public void Update(double seconds)
    {
        // Subtracting rounded totals keeps fractions from getting lost: three updates of 0.48
        // frames give 0, 0 and 1.
        var frames = (int)((_time + seconds) * Rate) - (int)(_time * Rate);
        _time += seconds;
        var mix = new float[frames * 2];
        foreach (var voice in _voices) voice.AddTo(mix);
        _voices.RemoveAll(static voice => !voice.Playing);
        for (var i = 0; i < mix.Length; i += 2)
        {
            for (var side = 0; side < 2; side++)
            {
                Peak = MathF.Max(Peak, MathF.Abs(mix[i + side]));
                var heard = _low[side].Next(_head[side].Next(mix[i + side]));
                _power += heard * heard;
            }
            // Both sides are summed, but the division is by frames, so the powers of left and
            // right add up.
            if (++_inBlock < BlockSeconds * Rate) continue;
            _blocks.Add(_power / _inBlock);
            (_power, _inBlock) = (0, 0);
        }
    }

    public void StopAll()
    {
        // Stopped voices stay in the list until the next Update, and add nothing there.
        foreach (var voice in _voices) voice.Stop();
    }

    static double ToLoudness(double power) => -0.691 + 10 * Math.Log10(power);
}
