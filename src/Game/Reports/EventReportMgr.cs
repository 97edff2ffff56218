using WrynFramework;

namespace SdkAdapter;

/// <summary>Where the game reports what happened. For now each event is a line in the log.</summary>
public sealed class EventReportMgr : TSingleton<EventReportMgr>
{
    /// <param name="single">Report the event only the first time.</param>
    public void ReportEvent(string eventName, Dictionary<string, object> args, EventPlatform plat, bool single) =>
        Log.i($"event {eventName} {plat} {JsonHelper.ToJson(args)}");
}
