namespace WrynFramework;

/// <summary>A press of the back key on its way through the panels.</summary>
public sealed class KeyCodeEventInfo
{
    bool m_IsProcess;

    public void Process() => m_IsProcess = true;
    public bool IsProcess() => m_IsProcess;
    public void Reset() => m_IsProcess = false;
}
