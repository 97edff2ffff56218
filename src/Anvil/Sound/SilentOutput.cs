/*
 * Stands in for a sound device by counting down each clip's length. Play adds a voice, and Update,
 * which the stage calls once a frame with unscaled seconds, ages the voices and then drops those
 * that have ended.
 */
namespace Anvil;

/// <summary>Plays nothing and takes as long as the sound would: for tests and machines without a sound card.</summary>
public sealed class SilentOutput : ISoundOutput
{
    sealed class Voice(SoundClip clip, bool loop) : IVoice
    {
        double _left = clip.Length;

        public SoundClip Clip => clip;
        public bool Playing { get; private set; } = true;
        public bool Paused { get; set; }
        public float Volume { get; set; }
        public float Pitch { get; set; }
        public void Stop() => Playing = false;

        public void Update(double seconds)
        {
            // A looping voice never runs down, so it stays listed until it is stopped.
            if (Paused || loop) return;
            // At pitch 2, a clip of 3 seconds ends after 1.5.
            _left -= seconds * Pitch;
            if (_left <= 0) Playing = false;
        }
    }

    readonly List<Voice> _voices = [];

    /// <summary>The names of what plays now.</summary>
    public IEnumerable<string> Playing => _voices.Where(v => v is { Playing: true, Paused: false }).Select(v => v.Clip.Name);

    public IVoice Play(SoundClip clip, bool loop, float volume, float pitch)
    {
        var voice = new Voice(clip, loop) { Volume = volume, Pitch = pitch };
        _voices.Add(voice);
        return voice;
    }

    public void Update(double seconds)
    {
        foreach (var voice in _voices) voice.Update(seconds);
        _voices.RemoveAll(static v => !v.Playing);
    }

    public void StopAll()
    {
        // Callers may still hold these voices and must see them as ended.
        foreach (var voice in _voices) voice.Stop();
        _voices.Clear();
    }
}
