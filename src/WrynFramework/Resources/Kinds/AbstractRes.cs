using System.Collections;
using Anvil;

namespace WrynFramework;

/// <summary>What all kinds of resources share: they wait, load, are ready, and wait again once nobody holds them.</summary>
public abstract class AbstractRes : RefCounter, IRes, ICacheAble
{
    Action<bool, IRes>? m_ResListener, m_LoaderListener;
    /// <summary>Whoever began the load has let go of it.</summary>
    bool m_IsAbandoned;

    public string name { get; protected set; } = "";
    public eResState resState { get; private set; }
    public object? asset { get; private set; }
    public bool cacheFlag { get; set; }
    public float progress => resState == eResState.kReady ? 1 : 0;

    /// <summary>Gets the asset; null, after a log line, when that fails.</summary>
    protected abstract object? Load();

    /// <summary>Whether a load can be tried at all.</summary>
    protected virtual bool CanLoad => name.Length > 0;

    /// <summary>Lets go of what the asset holds.</summary>
    protected virtual void OnReleaseRes(object asset) { }

    public abstract void Recycle2Cache();

    public virtual void OnCacheReset()
    {
        name = "";
        m_ResListener = null;
    }

    public void RegisterResListener(Action<bool, IRes>? listener) => Register(ref m_ResListener, listener);
    public void UnRegisterResListener(Action<bool, IRes>? listener) => m_ResListener -= listener;
    public void LoaderRegisterListener(Action<bool, IRes>? listener) => Register(ref m_LoaderListener, listener);
    public void LoaderUnRegisterListener(Action<bool, IRes>? listener) => m_LoaderListener -= listener;

    /// <summary>Whoever needs it now gets it now, also when it is on its way over frames for somebody else.</summary>
    public virtual bool LoadSync()
    {
        if (resState == eResState.kReady || !CanLoad) return false;
        foreach (var depend in GetDependResList() ?? [])
            if (ResMgr.S.GetRes(depend) is { resState: eResState.kLoading } underWay) underWay.LoadSync();
        resState = eResState.kLoading;
        return End(Guard());
    }

    public void LoadAsync()
    {
        // It may be under way for somebody who has left.
        m_IsAbandoned = false;
        if (resState != eResState.kWaiting) return;
        if (!CanLoad)
        {
            NotifyResEvent(false);
            return;
        }
        resState = eResState.kLoading;
        ResMgr.S.PostIEnumeratorTask(this);
    }

    /// <summary>The asset comes on a later frame, even when it is at hand: callers never get it inside their call.</summary>
    public virtual IEnumerator StartIEnumeratorTask(Action finishCallback)
    {
        yield return null;
        if (resState == eResState.kLoading)
            if (m_LoaderListener != null || refCount > 0 && !m_IsAbandoned) End(Guard());
            // What it depends on may have gone, too: who came since begins anew.
            else if (refCount > 0) resState = eResState.kWaiting;
            else End(null);
        finishCallback();
    }

    public virtual IReadOnlyList<string>? GetDependResList() => null;

    public bool IsDependResLoadFinish() =>
        GetDependResList()?.All(depend => ResMgr.S.GetRes(depend) is { resState: eResState.kReady }) ?? true;

    public bool ReleaseRes()
    {
        m_ResListener = m_LoaderListener = null;
        if (resState == eResState.kLoading) return false;
        if (asset != null) OnReleaseRes(asset);
        asset = null;
        resState = eResState.kWaiting;
        return true;
    }

    public virtual bool UnloadImage(bool flag) => false;

    protected override void OnZeroRef()
    {
        if (resState == eResState.kLoading) m_IsAbandoned = true;
        else ReleaseRes();
    }

    protected bool End(object? loaded)
    {
        asset = loaded;
        resState = loaded != null ? eResState.kReady : eResState.kWaiting;
        NotifyResEvent(loaded != null);
        return loaded != null;
    }

    protected object? Guard()
    {
        try
        {
            return Load();
        }
        catch (Exception e)
        {
            Journal.Exception(e, $"Loading '{name}'");
            return null;
        }
    }

    void Register(ref Action<bool, IRes>? listeners, Action<bool, IRes>? listener)
    {
        if (resState == eResState.kReady) listener?.Invoke(true, this);
        else listeners += listener;
    }

    void NotifyResEvent(bool result)
    {
        Call(ref m_ResListener);
        Call(ref m_LoaderListener);

        // Forgotten first: what a listener registers belongs to the next load.
        void Call(ref Action<bool, IRes>? listeners)
        {
            var called = listeners;
            listeners = null;
            called?.Invoke(result, this);
        }
    }
}
