using SdkAdapter;

namespace Tilewren.Tests.Reports;

/// <summary>Writes events to the log at once, for tests that start no services.</summary>
sealed class LogAdapter : BaseEventReportAdapter
{
    public static void Start() => EventReportMgr.S.Add(EventPlatform.Firebase, new LogAdapter());

    public override void Init(EventPlatform plat, string appId) { }
    public override void ReportEvent(string eventName) => ReportEvent(eventName, null);
    public override void ReportEvent(string eventName, Dictionary<string, object?>? args) => EventLog.Write(EventPlatform.Firebase, eventName, args);
}
