/*
 * Passes panel openings and closings on to one optional logger; with no logger set, or with an
 * event type of None, a call does nothing, so callers needn't check.
 */
using Anvil;

namespace WrynFramework;

public sealed partial class UIMgr
{
    /// <summary>Hears of the panels that open and close; none by default.</summary>
    [NotAuthored] public IPanelEventLogger? panelEventLogger { get; set; }

    public void LogPanelOpen(string panelName, PanelEventLogType eventType)
    {
        if (eventType != PanelEventLogType.None) panelEventLogger?.LogPanelOpen(panelName, eventType);
    }

    public void LogPanelClose(string panelName, PanelEventLogType eventType)
    {
        if (eventType != PanelEventLogType.None) panelEventLogger?.LogPanelClose(panelName, eventType);
    }
}
