using WrynFramework;

namespace SdkAdapter;

/// <summary>The one way out for what the game reports: says which device and language it comes from, and sends each event where it belongs.</summary>
public sealed class EventReportMgr : TSingleton<EventReportMgr>
{
    static readonly EventPlatform[] Services = [EventPlatform.Firebase, EventPlatform.Facebook];

    /// <param name="single">Report the event only the first time, for as long as the game is installed.</param>
    public void ReportEvent(string eventName, Dictionary<string, object?> args, EventPlatform plat, bool single = false)
    {
        if (single && CheckIsReported(eventName, plat)) return;
        args["Language"] = $"{I18NMgr.S.language}";
        args["GameDeviceId"] = NativeHelper.GetDeviceId();
        foreach (var service in Services)
            if (plat == EventPlatform.All || plat == service) EventLog.Write(service, eventName, args);
    }

    public void ReportEvent(string eventName, EventPlatform plat, bool single = false) => ReportEvent(eventName, [], plat, single);

    /// <summary>Reports an event to the services that its row of the event table lists.</summary>
    /// <param name="isLog">Note in the journal where it went.</param>
    public void ReportEventByConfig(string eventName, bool single, bool isLog) => ReportEventByConfig(eventName, [], single, isLog);

    public void ReportEventByConfig(string eventName, Dictionary<string, object?> args, bool single = false, bool isLog = false)
    {
        if (TableMgr.S.tableCfg.GetDataConfig<EventDataConfig>().Get(eventName) is not { } row)
        {
            Log.w($"The event table has no '{eventName}': it isn't reported");
            return;
        }
        TryReportAdjustToken(row, single);
        foreach (var platform in row.platform ?? [])
        {
            ReportEvent(eventName, args, (EventPlatform)platform, single);
            if (isLog) Log.Log_RichLabelEvent($"上报事件:{eventName} 平台:{platform} 参数:{string.Concat(args.Select(arg => $"{arg.Key}:{arg.Value} "))}", new(0, 1, 1));
        }
    }

    /// <summary>Whether the event went there before. From now on it did.</summary>
    public bool CheckIsReported(string eventName, EventPlatform plat)
    {
        var key = $"{plat}_{eventName}";
        if (StoredPreferences.GetInt(key) > 0) return true;
        StoredPreferences.SetInt(key, 1);
        return false;
    }

    /// <summary>Adjust knows events by their tokens only.</summary>
    void TryReportAdjustToken(EventDataConfigClass row, bool single)
    {
        if (string.IsNullOrEmpty(row.adjustToken_an) || single && CheckIsReported(row.adjustToken_an, EventPlatform.Adjust)) return;
        EventLog.Write(EventPlatform.Adjust, row.adjustToken_an, new Dictionary<string, object?>());
    }
}
