using Anvil;

namespace SdkAdapter;

/// <summary>Brings events to one service in the form that it knows.</summary>
public abstract class BaseEventReportAdapter : ILogEventFunc
{
    public bool inited { get; protected set; }
    public EventPlatform platform { get; protected set; }

    public abstract void ReportEvent(string eventName);
    public abstract void ReportEvent(string eventName, Dictionary<string, object?>? args);
    public virtual void ReportEvent(string eventName, string argName, string argValue) => ReportEvent(eventName, new() { [argName] = argValue });
    public virtual void ReportEvent(string eventName, string argName, int argValue) => ReportEvent(eventName, new() { [argName] = argValue });
    public virtual void ReportEvent(string eventName, string argName, double argValue) => ReportEvent(eventName, new() { [argName] = argValue });
    public virtual void ReportEvent(string eventName, string argName, long argValue) => ReportEvent(eventName, new() { [argName] = argValue });

    /// <param name="appId">The game's name at that service.</param>
    public abstract void Init(EventPlatform plat, string appId);

    /// <summary>Calls the service. One that fails costs its own events and nothing else.</summary>
    protected static void Call(Action service, string error)
    {
        try
        {
            service();
        }
        catch (Exception e)
        {
            Journal.Error(error + e.Message);
        }
    }

    protected static void Log(string text) => EventReportMgr.S.Log(text);
}
