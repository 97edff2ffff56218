namespace WrynFramework;

/// <summary>
/// Takes the name and log type of panels that open or close.
/// </summary>
public interface IPanelEventLogger
{
    void LogPanelOpen(string name, PanelEventLogType eventType);
    void LogPanelClose(string name, PanelEventLogType eventType);
}
