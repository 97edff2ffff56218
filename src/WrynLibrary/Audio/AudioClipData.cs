using Anvil;

namespace WrynFramework;

/// <summary>A set of clips that belong together.</summary>
public sealed class AudioClipData
{
    readonly List<SoundClip> m_AudioClips = [];

    public bool isEmpty => m_AudioClips.Count == 0;
    public IReadOnlyList<SoundClip> audioClipList => m_AudioClips;

    /// <summary>Adds a clip unless one of its name is there.</summary>
    public void AddAudioClip(SoundClip clip)
    {
        if (Find(clip.Name) is null) m_AudioClips.Add(clip);
    }

    public SoundClip? Find(string name) => m_AudioClips.Find(clip => clip.Name == name);
    public SoundClip GetAudioClip(int index) => m_AudioClips[index];
    public SoundClip? GetRandomClip() => ListHelper.Random(m_AudioClips);
    public void ClearAllData() => m_AudioClips.Clear();

    /// <summary>Orders the clips by the number after the last "_" of their names.</summary>
    public void SortAsFileName() => m_AudioClips.Sort((a, b) => Number(a).CompareTo(Number(b)));

    static int Number(SoundClip clip) => Helper.String2Int(clip.Name[(clip.Name.LastIndexOf('_') + 1)..]);
}
