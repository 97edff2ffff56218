namespace WrynFramework;

/// <summary>Whether something changed since it was last saved.</summary>
public sealed class DataDirtyRecorder
{
    bool m_IsDirty;

    public void SetIsDirty(bool dirty) => m_IsDirty = dirty;
    public bool GetIsDirty() => m_IsDirty;
}
