namespace Anvil;

/// <summary>Plays one clip at a time, such as music, and any number of short sounds over it. Disabling it silences both.</summary>
public sealed class SoundSource : Component
{
    readonly List<(IVoice Voice, float Scale)> _shots = [];
    IVoice? _voice;

    public SoundClip? Clip { get; set; }
    public bool Loop { get; set; }

    /// <summary>How loud all of it is, the short sounds that play already among it.</summary>
    public float Volume
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, 1);
            if (_voice is not null) _voice.Volume = field;
            foreach (var (shot, scale) in _shots) shot.Volume = field * scale;
        }
    } = 1;

    public float Pitch
    {
        get;
        set
        {
            field = Math.Max(value, 0.01f);
            ForEach(voice => voice.Pitch = field);
        }
    } = 1;

    /// <summary>Whether anything sounds.</summary>
    public bool IsPlaying
    {
        get
        {
            var playing = false;
            ForEach(voice => playing |= voice is { Playing: true, Paused: false });
            return playing;
        }
    }

    /// <summary>Plays the clip from its start; a paused one goes on.</summary>
    public void Play()
    {
        if (!IsRunning) return;
        if (_voice is { Playing: true, Paused: true }) { _voice.Paused = false; return; }
        _voice?.Stop();
        _voice = Clip is null ? null : Stage.Current.Host.Sound.Play(Clip, Loop, Volume, Pitch);
    }

    public void PlayOneShot(SoundClip clip, float scale = 1)
    {
        if (!IsRunning) return;
        _shots.RemoveAll(static shot => !shot.Voice.Playing);
        _shots.Add((Stage.Current.Host.Sound.Play(clip, false, Volume * scale, Pitch), scale));
    }

    public void Pause() => ForEach(static voice => voice.Paused = true);
    public void Resume() => ForEach(static voice => voice.Paused = false);

    public void Stop()
    {
        ForEach(static voice => voice.Stop());
        _voice = null;
        _shots.Clear();
    }

    protected override void OnDisable() => Stop();

    void ForEach(Action<IVoice> change)
    {
        if (_voice is not null) change(_voice);
        foreach (var (shot, _) in _shots) change(shot);
    }
}
