using System.Collections;
using System.Globalization;

namespace WrynFramework;

/// <summary>
/// The player's country: as a web service told it once, or as the device has it. The service is asked at each start; its last
/// good answer is kept.
/// </summary>
public sealed partial class LocationMgr : TSingleton<LocationMgr>
{
    const string m_IpInfoKey = "save_location";
    const int FirstTimeOut = 1;
    const int RetryTimeOut = 20;
    const int MaxRetries = 3;

    IpInfo? m_IpInfo;
    int m_ReLoadTimes = MaxRetries;

    /// <summary>Gets the service's answer. Builds that name no service fail at once.</summary>
    public Func<TimeSpan, Task<string>> Fetch { get; set; } = static timeOut =>
        BuildSettings.Get("GeolocationHost") is { Length: > 0 } host
            ? Web.GetText($"https://{host}/json/?key={BuildSettings.Get("GeolocationKey")}", timeOut)
            : Task.FromException<string>(new InvalidOperationException("this build names no service"));

    /// <summary>The answer in use: this start's, or the one kept from an earlier start.</summary>
    public IpInfo? ipInfo
    {
        get
        {
            if (m_IpInfo is null && StoredPreferences.GetString(m_IpInfoKey) is { Length: > 0 } stored) m_IpInfo = JsonHelper.ToObject<IpInfo>(stored);
            return m_IpInfo;
        }
    }

    public IEnumerator Init()
    {
        m_ReLoadTimes = 0;
        if (!I18NMgr.S.Offers(I18NMgr.S.language)) I18NMgr.S.language = AllLanguage.English;
        yield return null;
        yield return GetLocation(FirstTimeOut);
    }

    public IEnumerator GetLocation(int timeOut)
    {
        var request = Request(TimeSpan.FromSeconds(timeOut));
        yield return request;
        if (request.Result is (var text, null))
        {
            OnLoadLocalSuccess(text);
        }
        else
        {
            Log.Log_Net($"location request failed: {request.Result.Error}");
            OnLoadLocalFailed();
        }
        yield return null;
        Log.Log_Net("location init");
    }

    public void OnLoadLocalSuccess(string? str)
    {
        Log.Log_Net($"net location info:{str}");
        if (str is not null && JsonHelper.ToObject<IpInfo>(str) is { status: "success" } info)
        {
            m_IpInfo = info;
            StoredPreferences.SetString(m_IpInfoKey, str);
        }
        else OnLoadLocalFailed();
    }

    public void OnLoadLocalFailed()
    {
        if (m_ReLoadTimes >= MaxRetries) return;
        m_ReLoadTimes++;
        if (CheckNeedLoadLocal()) PlinthBehaviour.S.Run(GetLocation(RetryTimeOut));
    }

    public bool CheckNeedLoadLocal() => ipInfo is null;

    public string GetCountryCode()
    {
        foreach (var (source, read) in Sources)
        {
            var code = read() ?? "";
            Log.Log_Game($"GetCountryCode {source}:{code}");
            if (code.Length > 0) return code;
        }
        return "";
    }

    /// <summary>Whether the player's country is among these, given in capitals. An empty list means all.</summary>
    public bool IsContain(string[]? countries) => countries is null or [] || countries.Contains(GetCountryCode().ToUpperInvariant());

    /// <summary>The same for the code of the game's language, such as "EN".</summary>
    public bool IsLan(string[]? lans) => lans is null or [] || lans.Contains(I18NMgr.S.GetLanCode(I18NMgr.S.language).ToUpperInvariant());

    IEnumerable<(string, Func<string?>)> Sources =>
    [
        ("ip", () => ipInfo?.countryCode),
        ("sim card", AndroidNativeHelper.S.GetCountryFromSim),
        ("resource", AndroidNativeHelper.S.GetCountryFormResources),
        ("region", () => RegionInfo.CurrentRegion.Name),
    ];

    async Task<(string Text, string? Error)> Request(TimeSpan timeOut)
    {
        try
        {
            return (await Fetch(timeOut).WaitAsync(timeOut), null);
        }
        catch (Exception e)
        {
            return ("", e.Message);
        }
    }
}
