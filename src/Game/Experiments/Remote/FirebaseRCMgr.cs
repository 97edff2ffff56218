using System.Globalization;
using Anvil;
using WrynFramework;

namespace SdkAdapter;

/// <summary>Fetches the remote settings once a run, and answers them.</summary>
public sealed class FirebaseRCMgr : TSingleton<FirebaseRCMgr>
{
    bool m_Inited;
    TimeSpan m_RefreshTimeSpan;

    static IRemoteConfig Service => OutsideServices.S.RemoteConfig;

    /// <summary>Whether this run's settings hold, not those of an earlier one.</summary>
    public bool fetched { get; private set; }

    /// <param name="timeSpan">How old the settings may be before they are fetched again.</param>
    public void Init(TimeSpan timeSpan)
    {
        m_RefreshTimeSpan = timeSpan;
        FirebaseMgr.S.TryAddInitAction(() => DoInit().Forget());
    }

    /// <summary>-1 when there is no such number.</summary>
    public double GetDouble(string key) => Get(key, static text => double.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture), -1);

    /// <summary>Empty when there is no such text; null when the service fails.</summary>
    public string? GetValue(string key) => Get<string?>(key, static text => text, null);

    static T Get<T>(string key, Func<string, T> convert, T otherwise)
    {
        try
        {
            var text = Service.GetText(key);
            Log.Log_SDK($"FRC:key={key},value={text}");
            return convert(text);
        }
        catch (Exception e)
        {
            Log.ErrorLog_SDK($"FRC: error config：{e.Message}");
            return otherwise;
        }
    }

    /// <summary>The game is told when this is over, whether it went well or not.</summary>
    async Task DoInit()
    {
        if (m_Inited) return;
        m_Inited = true;
        Log.Log_SDK("FRC init");
        try
        {
            var fetch = Service.Fetch(m_RefreshTimeSpan);
            await Task.WhenAny(fetch);
            Log.Log_SDK($"FRC: fetch finish{fetch.Status}");
            await fetch;
            await Service.Activate();
            fetched = true;
            Log.Log_SDK("FRC fetched");
        }
        catch (Exception e)
        {
            Log.ErrorLog_SDK($"FRC: fetch failed: {e.Message}");
        }
        ThreadMgr.S.RunOnPlinthThread(() => EnumEventSystem.S.Send(EventID.OnFRCFetchFinish));
    }
}
