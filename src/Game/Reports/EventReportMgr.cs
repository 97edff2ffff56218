using System.Collections;
using System.Text;
using Anvil;
using WrynFramework;

namespace SdkAdapter;

/// <summary>The one way out for what the game reports: says which device and language it comes from, and sends each event where it belongs.</summary>
public sealed partial class EventReportMgr : TSingleton<EventReportMgr>
{
    /// <summary>Names the services.</summary>
    public const string ConfigFile = "Config/event_config_and";

    /// <summary>Seconds between the starts of two services.</summary>
    const float StartInterval = 0.2f;

    readonly Dictionary<EventPlatform, BaseEventReportAdapter> m_Adapters = [];
    readonly Thread m_MainThread = Thread.CurrentThread;
    bool m_Inited;

    /// <summary>The ids of devices whose events would spoil the counts at Firebase and Facebook.</summary>
    public static List<string> testModel { get; private set; } = [];

    public override void OnSingletonInit() => testModel = [.. BuildSettings.Get("TestDevices").Split(';', StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>Starts the services that the file names, one after another. Adjust comes later.</summary>
    public IEnumerator Init(string configFile)
    {
        if (m_Inited) yield break;
        m_Inited = true;
        Log("init");
        if (AppConfig.S.debugToolMode == DebugTool_MODE.Open && !IsTestUser())
        {
            testModel.Add(GetDeviceId());
            Log($"add test model device:{GetDeviceId()}");
        }
        foreach (var config in ReadConfig(configFile))
        {
            if (!config.enable) continue;
            if (config.platform is not { } platform)
            {
                Journal.Error($"{configFile} names an unknown service '{config.platformName}': those after it aren't started");
                yield break;
            }
            if (platform == EventPlatform.Firebase) Create<FirebaseEventAdapter>(platform, config.appId);
            if (platform == EventPlatform.Facebook) Create<FacebookEventAdapter>(platform, config.appId);
            yield return StartInterval;
        }
    }

    /// <summary>The player was asked whether advertisers may follow them: Adjust may start.</summary>
    public void CreateAdjustEventReportAdapterAfterUMPEnd(string configFile)
    {
        foreach (var config in ReadConfig(configFile))
        {
            if (!config.enable || config.platform != EventPlatform.Adjust) continue;
            Create<AdjustAdapter>(EventPlatform.Adjust, config.appId);
            Log("create adjust event report adapter after ump end");
        }
    }

    /// <summary>From now on the service gets its events.</summary>
    public void Add(EventPlatform platform, BaseEventReportAdapter adapter) => m_Adapters.Add(platform, adapter);

    public BaseEventReportAdapter? GetEventReportAdapter(EventPlatform plat) => m_Adapters.GetValueOrDefault(plat);

    public bool IsTestUser() => testModel.Contains(GetDeviceId());

    public string GetLanguageKeyName() => "Language";
    public string GetLanguage() => $"{I18NMgr.S.language}";
    public string GetDeviceIdKeyName() => "GameDeviceId";
    public string GetDeviceId() => NativeHelper.GetDeviceId();

    /// <summary>Any thread may report. The arguments get the device and the language, and belong to the report from now on.</summary>
    /// <param name="single">Report the event only the first time, for as long as the game is installed.</param>
    public void ReportEvent(string eventName, Dictionary<string, object?> args, EventPlatform plat, bool single = false)
    {
        if (QueueFromOtherThread(() => ReportEvent(eventName, args, plat, single))) return;
        if (single && IsReported(eventName, plat)) return;
        args[GetLanguageKeyName()] = GetLanguage();
        args[GetDeviceIdKeyName()] = GetDeviceId();
        foreach (var (platform, adapter) in m_Adapters)
            if (plat == EventPlatform.All || plat == platform) adapter.ReportEvent(eventName, args);
        // Afterwards, so that a kill in between doesn't lose it. The chance is used up even when the service hasn't started yet.
        if (single) CheckIsReported(eventName, plat);
    }

    public void ReportEvent(string eventName, EventPlatform plat, bool single = false) => ReportEvent(eventName, [], plat, single);
    public void ReportEvent(string eventName, string argName, int argValue, EventPlatform plat, bool single = false) =>
        ReportEvent(eventName, new() { [argName] = argValue }, plat, single);
    public void ReportEvent(string eventName, string argName, string argValue, EventPlatform plat, bool single = false) =>
        ReportEvent(eventName, new() { [argName] = argValue }, plat, single);
    public void ReportEvent(string eventName, string argName, double argValue, EventPlatform plat, bool single = false) =>
        ReportEvent(eventName, new() { [argName] = argValue }, plat, single);

    /// <summary>Whether the event went there before. From now on it did.</summary>
    public bool CheckIsReported(string eventName, EventPlatform plat)
    {
        if (IsReported(eventName, plat)) return true;
        StoredPreferences.SetInt(ReportedKey(eventName, plat), 1);
        return false;
    }

    static bool IsReported(string eventName, EventPlatform plat) => StoredPreferences.GetInt(ReportedKey(eventName, plat)) > 0;

    static string ReportedKey(string eventName, EventPlatform plat) => $"{plat}_{eventName}";

    public void Log(string text) => WrynFramework.Log.logGrey($"[EventLog]:{text}");

    void Create<T>(EventPlatform platform, string? appId) where T : BaseEventReportAdapter, new()
    {
        if (m_Adapters.ContainsKey(platform)) return;
        var adapter = new T();
        adapter.Init(platform, appId ?? "");
        Add(platform, adapter);
    }

    /// <summary>Advertisements answer from threads of their own.</summary>
    bool QueueFromOtherThread(Action report)
    {
        if (Thread.CurrentThread == m_MainThread) return false;
        ThreadMgr.S.RunOnPlinthThread(report);
        return true;
    }

    static List<EventReportConfig> ReadConfig(string configFile)
    {
        var file = Stage.Current.Assets.Read($"{configFile}.json");
        if (file is not null && JsonHelper.ToObject<List<EventReportConfig>>(Encoding.UTF8.GetString(file)) is { } configs) return configs;
        Journal.Error("config is null");
        return [];
    }
}
