/*
 * Downloads a text through NetRes and wraps its bytes in a TextAsset; the address is the name
 * without its prefix.
 */
namespace WrynFramework;

/// <summary>A text at an address.</summary>
public sealed class NetTextRes : NetRes
{
    public const string PREFIX_KEY = "NetText:";

    public static NetTextRes Allocate(string name)
    {
        var res = ObjectPool<NetTextRes>.S.Allocate();
        (res.name, res.m_Url) = (name, name[PREFIX_KEY.Length..]);
        return res;
    }

    public override void Recycle2Cache() => ObjectPool<NetTextRes>.S.Recycle(this);

    protected override object Read(byte[] bytes) => new TextAsset(m_Url, bytes);
}
