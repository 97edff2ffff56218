/*
 * Runs a load as a fetch followed by a conversion: the steps wait until the task of Fetch is done,
 * Read makes the asset, and End tells the listeners. Derived classes supply Read and may replace
 * Fetch.
 */
using System.Collections;
using Anvil;

namespace WrynFramework;

/// <summary>Something fetched from an address, which takes frames: it has no synchronous form.</summary>
public abstract class NetRes : AbstractRes
{
    internal static readonly TimeSpan TimeOut = TimeSpan.FromSeconds(30);

    protected string m_Url = "";

    public override bool LoadSync() => false;

    public override IEnumerator StartIEnumeratorTask(Action finishCallback)
    {
        var fetch = Fetch();
        yield return () => fetch.IsCompleted;
        object? loaded = null;
        try
        {
            // With no holder left the bytes are dropped and the load ends without an asset.
            // GetResult throws what the fetch failed with, so both kinds of failure are logged
            // below.
            if (refCount > 0) loaded = Read(fetch.GetAwaiter().GetResult());
        }
        catch (Exception e)
        {
            Journal.Error($"Res:{m_Url}, WWW Errors:{e.Message}");
        }
        End(loaded);
        finishCallback();
    }

    /// <summary>Turns the bytes into the asset.</summary>
    protected abstract object Read(byte[] bytes);

    protected virtual Task<byte[]> Fetch() => Web.GetBytes(m_Url, TimeOut);

    protected override bool CanLoad => m_Url.Length > 0;
    protected override object? Load() => null;
}
