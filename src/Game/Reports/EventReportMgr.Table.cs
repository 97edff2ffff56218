/*
 * Sends an event to the services that its row in the event table lists. Report and the shorter
 * overloads end in the ReportEventByConfig that takes a dictionary: it moves to the main thread,
 * finds the row, tells Adjust by token and then calls ReportEvent for each listed service.
 * LogReport uses the same row, but passes on the token alone and writes the rest to the journal.
 * An event without a row goes nowhere.
 */
using Anvil;
using WrynFramework;

namespace SdkAdapter;

/// <summary>Events whose services stand in the event table, with a token for Adjust, which knows events by their tokens only.</summary>
public sealed partial class EventReportMgr
{
    EventDataConfig _eventConfig => TableMgr.S.tableCfg.GetDataConfig<EventDataConfig>();

    public static void Report(string eventName, bool single, bool isLog) => S.ReportEventByConfig(eventName, single, isLog);
    public static void Report(string eventName, string key, object? value, bool single, bool isLog) => S.ReportEventByConfig(eventName, key, value, single, isLog);
    public static void Report(string eventName, Dictionary<string, object?> args, bool single, bool isLog) => S.ReportEventByConfig(eventName, args, single, isLog);

    /// <param name="isLog">Note in the journal where it went.</param>
    public void ReportEventByConfig(string eventName, bool single, bool isLog) => ReportEventByConfig(eventName, [], single, isLog);

    public void ReportEventByConfig(string eventName, string key, object? value, bool single = false, bool isLog = false) =>
        ReportEventByConfig(eventName, new() { [key] = value }, single, isLog);

    public void ReportEventByConfig(string eventName, Dictionary<string, object?> args, bool single = false, bool isLog = false)
    {
        // The thread check comes first, so a call from another thread ends here and is repeated on
        // the main thread, where the row is looked up. Until then the arguments are held by
        // reference.
        if (QueueFromOtherThread(() => ReportEventByConfig(eventName, args, single, isLog)) || Find(eventName) is not { } row) return;
        TryReportAdjustToken(row, single);
        foreach (var platform in row.platform ?? [])
        {
            // By the order of EventPlatform, a listed 1 is Firebase and 2 is Facebook. The
            // services share one dictionary, to which ReportEvent adds language and device.
            ReportEvent(eventName, args, (EventPlatform)platform, single);
            if (isLog) LogPlatform(eventName, platform, args, new(0, 1, 1));
        }
    }

    /// <summary>Only Adjust is told; the journal notes who else would be.</summary>
    public void LogReport(string eventName, Dictionary<string, object?> args)
    {
        if (Find(eventName) is not { } row) return;
        TryReportAdjustToken(row, single: false);
        foreach (var platform in row.platform ?? []) LogPlatform(eventName, platform, args, new(0, 0, 1));
    }

    public void LogReport(string eventName, string key, object? value) => LogReport(eventName, new() { [key] = value });

    public void TryReportAdjustToken(EventDataConfigClass row, bool single)
    {
        var token = row.adjustToken_an;
        // An empty token ends here in any case, a used one only when single is set. The mark is
        // kept under the token, as in "Adjust_abc", so rows with the same token share it.
        if (string.IsNullOrEmpty(token) || single && IsReported(token, EventPlatform.Adjust)) return;
        WrynFramework.Log.Log_RichLabelEvent($"adjustToken:{token}", new(0, 1, 1));
        GetEventReportAdapter(EventPlatform.Adjust)?.ReportEvent(token);
        if (single) CheckIsReported(token, EventPlatform.Adjust);
    }

    EventDataConfigClass? Find(string eventName)
    {
        var row = _eventConfig.Get(eventName);
        if (row is null) Log($"{eventName}在EventDataConfig表中没有找到!!! 上报失败");
        return row;
    }

    static void LogPlatform(string eventName, int platform, Dictionary<string, object?> args, Color color)
    {
        // Leaves before the text is built. Arguments a=1 and b=2 would give "a:1 b:2 ".
        if (!WrynFramework.Log.CurLogFlag.IsHasFlag(LogFlag.RichLabel_Event)) return;
        var values = string.Concat(args.Select(arg => $"{arg.Key}:{arg.Value} "));
        WrynFramework.Log.Log_RichLabelEvent($"上报事件:{eventName} 平台:{platform} 参数:{values}", color);
    }
}
