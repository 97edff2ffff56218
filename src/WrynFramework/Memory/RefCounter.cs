namespace WrynFramework;

/// <summary>Counts its users and says when the last one has left.</summary>
public class RefCounter : IRefCounter
{
    int m_RefCount;

    public virtual int refCount => m_RefCount;

    public virtual void AddRef() => m_RefCount++;

    public virtual void SubRef()
    {
        if (--m_RefCount == 0) OnZeroRef();
    }

    protected virtual void OnZeroRef() { }
}
