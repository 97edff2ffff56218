namespace Anvil;

/// <summary>Plays one clip at a time, such as music, and any number of short sounds over it. Disabling it silences both.</summary>
public sealed class SoundSource : Component
{
    readonly List<IVoice> _shots = [];
    IVoice? _voice;
    float _volume = 1, _pitch = 1;

    public SoundClip? Clip { get; set; }
    public bool Loop { get; set; }

    public float Volume
    {
        get => _volume;
        set { _volume = Math.Clamp(value, 0, 1); if (_voice is not null) _voice.Volume = _volume; }
    }

    public float Pitch
    {
        get => _pitch;
        set { _pitch = Math.Max(value, 0.01f); if (_voice is not null) _voice.Pitch = _pitch; }
    }

    public bool IsPlaying => _voice is { Playing: true, Paused: false };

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
        _shots.RemoveAll(static s => !s.Playing);
        _shots.Add(Stage.Current.Host.Sound.Play(clip, false, Volume * scale, Pitch));
    }

    public void Pause()
    {
        if (_voice is not null) _voice.Paused = true;
    }

    public void Stop()
    {
        _voice?.Stop();
        _voice = null;
        foreach (var shot in _shots) shot.Stop();
        _shots.Clear();
    }

    protected override void OnDisable() => Stop();
}
