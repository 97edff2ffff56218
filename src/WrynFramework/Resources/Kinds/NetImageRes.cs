/*
 * Downloads and decodes a picture, whose address is the name without its prefix, and disposes it
 * on release.
 */
using Anvil;
using SkiaSharp;

namespace WrynFramework;

/// <summary>A picture at an address.</summary>
public sealed class NetImageRes : NetRes
{
    public const string PREFIX_KEY = "NetImage:";

    public static NetImageRes Allocate(string name)
    {
        var res = ObjectPool<NetImageRes>.S.Allocate();
        (res.name, res.m_Url) = (name, name[PREFIX_KEY.Length..]);
        return res;
    }

    public override void Recycle2Cache() => ObjectPool<NetImageRes>.S.Recycle(this);

    /// <summary>
    /// SKImage gives null for bytes that it can't decode; the exception makes NetRes log it and end
    /// the load as failed.
    /// </summary>
    protected override object Read(byte[] bytes) => new Picture(m_Url, SKImage.FromEncodedData(bytes) ?? throw new InvalidDataException("no picture"));
    protected override void OnReleaseRes(object asset) => ((Picture)asset).Dispose();
}
