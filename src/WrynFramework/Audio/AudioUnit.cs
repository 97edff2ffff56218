using Anvil;

namespace WrynFramework;

/// <summary>One thing that plays: a clip on a sound source, and what happens when it ends.</summary>
public sealed class AudioUnit : ICacheAble, ICacheType
{
    /// <summary>Silence after a clip that still counts as a part of it.</summary>
    const float Tail = 0.2f;

    ResLoader? m_Loader;
    SoundClip? m_AudioClip;
    Action<int>? m_OnFinishListener, m_OnStopListener;
    Tween? m_Fade;
    bool m_IsLoop;
    bool m_IsPause;
    int m_TimeItemID = -1;
    float m_LeftDelayTime = -1;

    /// <summary>-1 while it plays nothing.</summary>
    public int id { get; private set; } = -1;
    public string audioName { get; private set; } = "";
    /// <summary>Goes back to the pool when it has ended.</summary>
    public bool usedCache { get; init; } = true;
    /// <summary>How often the clip has ended.</summary>
    public int playCount { get; private set; }
    public int customEventID { get; set; } = -1;
    public SoundSource? audioSource { get; private set; }
    public bool cacheFlag { get; set; }

    public void SetOnFinishListener(Action<int>? listener) => m_OnFinishListener = listener;
    public void SetOnStopListener(Action<int>? listener) => m_OnStopListener = listener;

    public float GetVolume() => audioSource?.Volume ?? 0;

    public void SetVolume(float volume)
    {
        if (audioSource is not null) audioSource.Volume = volume;
    }

    public void SetPitch(float pitch)
    {
        if (audioSource is not null) audioSource.Pitch = pitch;
    }

    /// <summary>Takes the place of a fade that still goes on, and of what was to follow that.</summary>
    public void FadeVolume(float from, float to, float time, Action? then = null)
    {
        m_Fade?.Kill();
        m_Fade = Moves.Value(from, to, time, SetVolume).Then(then);
    }

    public bool isPlaying() => audioSource?.IsPlaying ?? false;
    public void Play() => audioSource?.Play();
    public void Stop() => Release();

    /// <summary>Plays a clip in place of the present one. The same clip goes on, or starts again if it was silenced.</summary>
    public void SetAudio(Node root, string name, bool loop, bool isEnable)
    {
        if (string.IsNullOrEmpty(name)) return;
        if (name == audioName)
        {
            if (!isPlaying() && !m_IsPause) Play();
            return;
        }
        if (audioSource?.Node != root) audioSource = root.Add(new SoundSource { Enabled = isEnable });

        // Let go of the old clip last: the new one may be the same.
        var oldLoader = m_Loader;
        m_Loader = null;
        CleanResources();
        id = AudioMgr.S.RegisterActiveAudioUnit(this);
        (audioName, m_IsLoop) = (name, loop);
        m_Loader = ResLoader.Allocate("AudioUnit");
        var asset = m_Loader.LoadSync(name);
        oldLoader?.Recycle2Cache();

        m_AudioClip = asset as SoundClip;
        if (m_AudioClip is null)
        {
            if (asset is not null) Journal.Error($"Asset Is Invalid AudioClip:{name}");
            Release();
            return;
        }
        (audioSource.Clip, audioSource.Loop) = (m_AudioClip, loop);
        WaitForFinish(m_AudioClip.Length + Tail);
        if (loop) audioSource.Play();
        else audioSource.PlayOneShot(m_AudioClip);
    }

    /// <summary>Plays the clip once more over what still sounds.</summary>
    public void PlayShoot(float volumeScale)
    {
        if (m_AudioClip is null) return;
        WaitForFinish(m_AudioClip.Length + Tail);
        audioSource!.PlayOneShot(m_AudioClip, volumeScale);
    }

    /// <summary>Plays another clip under the same name and id.</summary>
    public void ChangeAudioClip(string clip)
    {
        if (string.IsNullOrEmpty(clip) || m_Loader is null) return;
        m_Loader.ReleaseRes(audioName);
        if (m_Loader.LoadSync(clip) is not SoundClip loaded) return;
        audioSource!.Clip = m_AudioClip = loaded;
        Play();
    }

    public void Pause()
    {
        if (m_IsPause) return;
        m_IsPause = true;
        m_LeftDelayTime = TimeItem.GetTimeItemByID(m_TimeItemID) is { } item ? item.sortScore - Timer.S.currentScaleTime : -1;
        CancelFinish();
        audioSource?.Pause();
    }

    public void Resume()
    {
        if (!m_IsPause) return;
        m_IsPause = false;
        if (m_LeftDelayTime >= 0) WaitForFinish(m_LeftDelayTime);
        audioSource?.Resume();
    }

    public void Release()
    {
        if (cacheFlag) return;
        CleanResources();
        if (usedCache) Recycle2Cache();
    }

    public void OnCacheReset() => CleanResources();

    /// <summary>A full pool doesn't keep it, and then its source goes too.</summary>
    public void Recycle2Cache()
    {
        if (!ObjectPool<AudioUnit>.S.Recycle(this)) audioSource?.Destroy();
    }

    void WaitForFinish(float delay)
    {
        CancelFinish();
        m_TimeItemID = Timer.S.Post2Scale(_ => OnSoundPlayFinish(), delay);
    }

    void CancelFinish()
    {
        if (m_TimeItemID != -1) Timer.S.Cancel(m_TimeItemID);
        m_TimeItemID = -1;
    }

    void OnSoundPlayFinish()
    {
        var finished = id;
        m_TimeItemID = -1;
        playCount++;
        m_OnFinishListener?.Invoke(id);
        if (customEventID >= 1) EnumEventSystem.S.Send(customEventID, this);
        // A listener may have stopped it or played something else.
        if (id != finished || m_TimeItemID != -1) return;
        if (m_IsLoop) WaitForFinish(m_AudioClip!.Length + Tail);
        else Release();
    }

    void CleanResources()
    {
        if (id != -1)
        {
            m_OnStopListener?.Invoke(id);
            AudioMgr.S.UnRegisterActiveAudioUnit(id);
        }
        (id, audioName, playCount, customEventID) = (-1, "", 0, -1);
        (m_OnFinishListener, m_OnStopListener) = (null, null);
        (m_IsPause, m_LeftDelayTime) = (false, -1);
        CancelFinish();
        m_Fade?.Kill();
        m_Fade = null;
        if (audioSource is { } source)
        {
            source.Stop();
            (source.Clip, source.Volume, source.Pitch) = (null, 1, 1);
        }
        m_AudioClip = null;
        m_Loader?.Recycle2Cache();
        m_Loader = null;
    }
}
