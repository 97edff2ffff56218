namespace Anvil;

/// <summary>One sound being played.</summary>
public interface IVoice
{
    bool Playing { get; }
    bool Paused { get; set; }
    float Volume { get; set; }
    float Pitch { get; set; }
    void Stop();
}

/// <summary>What plays sounds, many at once.</summary>
public interface ISoundOutput
{
    IVoice Play(SoundClip clip, bool loop, float volume, float pitch);
    /// <summary>Is called once a frame with the real time that went by.</summary>
    void Update(double seconds);
    void StopAll();
}
