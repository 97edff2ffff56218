namespace WrynFramework;

/// <summary>The base of objects that release what they hold, once, when told to or when they are collected.</summary>
public class DisposableObject : IDisposable
{
    bool m_Disposed;

    ~DisposableObject()
    {
        if (m_Disposed) return;
        DisposeNGC();
        m_Disposed = true;
    }

    public virtual void Dispose()
    {
        if (!m_Disposed)
        {
            DisposeGC();
            DisposeNGC();
            m_Disposed = true;
        }
        GC.SuppressFinalize(this);
    }

    /// <summary>Releases what only an explicit dispose may touch.</summary>
    protected virtual void DisposeGC() { }

    /// <summary>Releases what must go in either case.</summary>
    protected virtual void DisposeNGC() { }
}
