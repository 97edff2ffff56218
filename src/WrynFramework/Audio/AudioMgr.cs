using Anvil;

namespace WrynFramework;

/// <summary>
/// Plays music and sounds by the names of their clips. Every play has an id, by which it can be changed while it lasts;
/// -1 means that nothing was played.
/// </summary>
[TAnvilSingletonName("[Tools]/AudioMgr")]
public sealed class AudioMgr : TAnvilSingleton<AudioMgr>
{
    const string SOUND_STATE_RECORD_KEY = "sound_state_key_1087";
    const string MUSIC_STATE_RECORD_KEY = "music_state_key_1088";

    readonly Dictionary<int, AudioUnit> m_AudioUnitMap = [];
    readonly Dictionary<string, AudioUnit> m_SingletonSoundMap = [];
    AudioUnit m_MainUnit = null!;
    AudioUnit m_SecondUnit = null!;
    int m_MaxCacheSoundCount = 5;
    int m_MaxPlaySoundCount = -1;
    int m_NextID;
    bool m_IsSoundEnable = true;
    bool m_IsMusicEnable = true;

    public int maxPlaySoundCount
    {
        get => m_MaxPlaySoundCount;
        set
        {
            m_MaxPlaySoundCount = value;
            m_MaxCacheSoundCount = Math.Max(m_MaxCacheSoundCount, value);
            ObjectPool<AudioUnit>.S.maxCreateCount = value;
        }
    }

    /// <summary>Whether sounds are heard. It is kept between runs, as is the switch for music.</summary>
    public bool isSoundEnable
    {
        get => m_IsSoundEnable;
        set
        {
            if (m_IsSoundEnable == value) return;
            m_IsSoundEnable = value;
            StoredPreferences.SetInt(SOUND_STATE_RECORD_KEY, value ? 1 : 0);
            foreach (var source in Node.Components.OfType<SoundSource>())
                if (source != m_MainUnit.audioSource) source.Enabled = value;
        }
    }

    public bool isMusicEnable
    {
        get => m_IsMusicEnable;
        set
        {
            if (m_IsMusicEnable == value) return;
            m_IsMusicEnable = value;
            StoredPreferences.SetInt(MUSIC_STATE_RECORD_KEY, value ? 1 : 0);
            foreach (var unit in new[] { m_MainUnit, m_SecondUnit })
                if (unit.audioSource is { } source) source.Enabled = value;
        }
    }

    public override void OnSingletonInit()
    {
        m_IsSoundEnable = StoredPreferences.GetInt(SOUND_STATE_RECORD_KEY, 1) > 0;
        m_IsMusicEnable = StoredPreferences.GetInt(MUSIC_STATE_RECORD_KEY, 1) > 0;
        ObjectPool<AudioUnit>.S.Init(m_MaxCacheSoundCount, 1);
        m_MainUnit = new AudioUnit { usedCache = false };
        m_SecondUnit = new AudioUnit { usedCache = false };
    }

    /// <summary>The unit that plays the music. It stays the same while its id changes with each clip.</summary>
    public AudioUnit GetBGUnit() => m_MainUnit;

    /// <summary>Plays music in place of what played. The clip that plays already goes on undisturbed.</summary>
    /// <param name="callBack">Told at the end of each play.</param>
    /// <param name="customEventID">An event to send at the end of each play; below 1 there is none.</param>
    public int PlayBg(string clipName, bool loop = true, Action<int>? callBack = null, int customEventID = -1) =>
        isMusicEnable ? Play(m_MainUnit, clipName, loop, callBack, customEventID) : -1;

    /// <summary>Plays a second layer of music.</summary>
    public int PlayMusicWithBgm(string clipName, bool loop = true, Action<int>? callBack = null, int customEventID = -1) =>
        isMusicEnable ? Play(m_SecondUnit, clipName, loop, callBack, customEventID) : -1;

    public int PlaySound(string clipName, bool loop = false, Action<int>? callBack = null, int customEventID = -1) =>
        isSoundEnable && !string.IsNullOrEmpty(clipName) ? Play(ObjectPool<AudioUnit>.S.Allocate(), clipName, loop, callBack, customEventID) : -1;

    /// <summary>Plays a short sound that may come in quick succession: the same clip always uses the same unit.</summary>
    public int PlaySoundShoot(string clipName, float vol = 1)
    {
        if (!isSoundEnable) return -1;
        if (m_SingletonSoundMap.TryGetValue(clipName, out var playing))
        {
            playing.PlayShoot(1);
            return playing.id;
        }
        var id = PlaySingle(clipName);
        SetVolume(id, vol);
        return id;
    }

    /// <summary>Plays a clip that isn't playing; one that is plays on, or from its start with replace.</summary>
    public int PlaySoundSingleton(string clipName, bool replace)
    {
        if (!isSoundEnable) return -1;
        if (m_SingletonSoundMap.TryGetValue(clipName, out var playing))
        {
            if (!replace) return -1;
            playing.Release();
        }
        return PlaySingle(clipName);
    }

    // Each answers whether a sound with this id is there.
    public bool Stop(int id) => With(id, unit => unit.Stop());
    public bool SetVolume(int id, float volume) => With(id, unit => unit.SetVolume(volume));
    public bool SetPitch(int id, float pitch) => With(id, unit => unit.SetPitch(pitch));
    public bool SetOnFinishListener(int id, Action<int>? l) => With(id, unit => unit.SetOnFinishListener(l));
    public bool Pause(int id) => With(id, unit => unit.Pause());
    public bool Resume(int id) => With(id, unit => unit.Resume());

    internal int RegisterActiveAudioUnit(AudioUnit unit)
    {
        m_AudioUnitMap.Add(++m_NextID, unit);
        return m_NextID;
    }

    internal void UnRegisterActiveAudioUnit(int id) => m_AudioUnitMap.Remove(id);

    int Play(AudioUnit unit, string clipName, bool loop, Action<int>? callBack, int customEventID)
    {
        unit.SetAudio(Node, clipName, loop, unit == m_MainUnit || unit == m_SecondUnit ? isMusicEnable : isSoundEnable);
        // A clip that can't be played has sent the unit back to the pool.
        if (unit.id == -1) return -1;
        unit.SetOnFinishListener(callBack);
        unit.customEventID = customEventID;
        return unit.id;
    }

    int PlaySingle(string clipName)
    {
        var id = PlaySound(clipName);
        if (!m_AudioUnitMap.TryGetValue(id, out var unit)) return -1;
        m_SingletonSoundMap[clipName] = unit;
        unit.SetOnStopListener(_ => m_SingletonSoundMap.Remove(clipName));
        return id;
    }

    bool With(int id, Action<AudioUnit> act)
    {
        if (!m_AudioUnitMap.TryGetValue(id, out var unit)) return false;
        act(unit);
        return true;
    }
}
