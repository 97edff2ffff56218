/*
 * Reads a sound from disk along the steps of NetRes, with a file read in place of the download;
 * the name "LocalMusic:a.ogg" gives the path "a.ogg".
 */
using Anvil;

namespace WrynFramework;

/// <summary>A sound file of the player's.</summary>
public sealed class LocalAudioRes : NetRes
{
    public const string PREFIX_KEY = "LocalMusic:";

    public static LocalAudioRes Allocate(string name)
    {
        var res = ObjectPool<LocalAudioRes>.S.Allocate();
        (res.name, res.m_Url) = (name, name[PREFIX_KEY.Length..]);
        return res;
    }

    public override void Recycle2Cache() => ObjectPool<LocalAudioRes>.S.Recycle(this);

    protected override Task<byte[]> Fetch() => File.ReadAllBytesAsync(m_Url);
    protected override object Read(byte[] bytes) => SoundClip.Read(m_Url, bytes);
}
