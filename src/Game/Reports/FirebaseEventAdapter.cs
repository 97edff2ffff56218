/*
 * Sends events to Firebase and holds those that arrive before it is ready. Init leaves an action
 * with FirebaseMgr; when that runs, inited turns true and DoCacheEvent is queued to replay what
 * waits. Until then each ReportEvent overload puts its event into the list for its kind of value,
 * afterwards it goes through Send. The replay uses the same overloads, so held and fresh events
 * are treated alike.
 */
using System.Globalization;
using Anvil;
using WrynFramework;

namespace SdkAdapter;

/// <summary>Reports to Firebase, which gets nearly all events. Those that come before it is ready wait here.</summary>
public sealed class FirebaseEventAdapter : BaseEventReportAdapter
{
    /// <summary>The service may never become ready: of each kind only the newest wait.</summary>
    const int MostHeldBack = 1000;

    /// <summary>
    /// One list for each kind, so the order is kept within a kind but not between kinds.
    /// </summary>
    readonly List<string> m_LogEventCache = [];
    readonly List<CacheToReportEvent<string>> m_LogEventStringCache = [];
    readonly List<CacheToReportEvent<int>> m_LogEventIntCache = [];
    readonly List<CacheToReportEvent<double>> m_LogEventDoubleCache = [];
    readonly List<CacheToReportEvent<long>> m_LogEventLongCache = [];
    readonly List<CacheToReportEvent<object?>> m_LogEventDicCache = [];

    static IFirebase Service => OutsideServices.S.Firebase;

    public override void Init(EventPlatform plat, string appId)
    {
        if (inited) return;
        platform = plat;
        if (AppConfig.S.appMode == APP_MODE.DebugMode) Call(Service.LogDetails, "firebase log level error:");
        FirebaseMgr.S.TryAddInitAction(() =>
        {
            // Must be true before the replay starts. Otherwise ReportEvent would hold the events
            // again, in the very lists that are being walked through.
            inited = true;
            Log("firebase event ready");
            ThreadMgr.S.RunOnPlinthThread(DoCacheEvent);
        });
        Log($"init {platform}:{appId}");
    }

    public override void ReportEvent(string eventName)
    {
        if (!inited) Hold(m_LogEventCache, eventName);
        else Send(eventName, null, $"{platform}:{eventName}", "firebase log error:");
    }

    public override void ReportEvent(string eventName, string argName, string argValue) => Report(eventName, argName, argValue, m_LogEventStringCache);
    public override void ReportEvent(string eventName, string argName, int argValue) => Report(eventName, argName, argValue, m_LogEventIntCache);
    public override void ReportEvent(string eventName, string argName, double argValue) => Report(eventName, argName, argValue, m_LogEventDoubleCache);
    public override void ReportEvent(string eventName, string argName, long argValue) => Report(eventName, argName, argValue, m_LogEventLongCache);

    /// <summary>
    /// The values are converted into a new dictionary when the event is sent, while the log shows
    /// them as they were given. Null arguments send nothing.
    /// </summary>
    public override void ReportEvent(string eventName, Dictionary<string, object?>? args)
    {
        // Who reported it may still change the arguments until they are sent.
        if (!inited) Hold(m_LogEventDicCache, new(eventName, args));
        else if (args is not null)
            Send(eventName, args.ToDictionary(arg => arg.Key, arg => ToParameter(arg.Key, arg.Value)),
                $"{platform}:{eventName}:{string.Concat(args.Select(arg => $"key={arg.Key},value={arg.Value}|"))}", "firebase event report error:");
    }

    /// <summary>The service knows texts, whole numbers and others. What is none of these goes out empty.</summary>
    static object? ToParameter(string key, object? value)
    {
        // Texts stay texts, even "12".
        if (value is null or string) return value;
        // The invariant culture writes 2.5 with a point whatever the player's language, so that
        // the parsing below can read it.
        var text = Convert.ToString(value, CultureInfo.InvariantCulture);
        // Whole numbers are tried first: an int 5 and a double 2.0, which prints as "2", both
        // become long. 2.5 fails here and becomes a double below; true prints as "True", fails
        // both and ends as null with an error in the journal.
        if (long.TryParse(text, CultureInfo.InvariantCulture, out var whole)) return whole;
        if (double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return number;
        Journal.Error($"firebase event args error:{key}");
        return null;
    }

    /// <summary>
    /// Serves the four overloads with a single argument. The value keeps its type and doesn't pass
    /// through ToParameter.
    /// </summary>
    void Report<T>(string eventName, string argName, T argValue, List<CacheToReportEvent<T>> cache)
    {
        if (!inited) Hold(cache, new(eventName, new() { [argName] = argValue }));
        else Send(eventName, new() { [argName] = argValue }, $"{platform}:eventName={eventName},Name={argName},Value={argValue}", "firebase event report error:");
    }

    void Send(string eventName, Dictionary<string, object?>? parameters, string log, string error) => Call(() =>
    {
        // A test device only logs, so its events stay out of the counts.
        if (!EventReportMgr.S.IsTestUser()) Service.LogEvent(eventName, parameters);
        Log(log);
    }, error);

    static void Hold<T>(List<T> cache, T item)
    {
        // Makes room before adding, so a list never exceeds 1000: the 1001st event pushes out the
        // first.
        if (cache.Count == MostHeldBack) cache.RemoveAt(0);
        cache.Add(item);
    }

    void DoCacheEvent()
    {
        // Goes kind by kind, and empties each list only after its events were passed on.
        Log("do cache event");
        m_LogEventCache.ForEach(ReportEvent);
        m_LogEventCache.Clear();
        Flush(m_LogEventStringCache, "string", ReportEvent);
        Flush(m_LogEventIntCache, "int", ReportEvent);
        Flush(m_LogEventDoubleCache, "double", ReportEvent);
        Flush(m_LogEventLongCache, "long", ReportEvent);
        foreach (var held in m_LogEventDicCache) ReportEvent(held.eventName, held.args);
        m_LogEventDicCache.Clear();
    }

    static void Flush<T>(List<CacheToReportEvent<T>> cache, string kind, Action<string, string, T> report)
    {
        foreach (var held in cache)
        {
            Log($"do cache {kind} event:name = {held.eventName},args = {held.args?.Count}");
            // Reports once for each pair. Events held by Report have one pair, so each of them
            // goes out once.
            foreach (var (name, value) in held.args ?? []) report(held.eventName, name, value);
        }
        cache.Clear();
    }
}
