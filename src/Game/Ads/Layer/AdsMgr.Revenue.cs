using WrynFramework;

namespace SdkAdapter;

// What advertisements have paid, in US dollars: since the installation, and lately by kind.
public sealed partial class AdsMgr
{
    const string LifeTimeKey = "life_time_ad_value", Last5Key = "last_5_ad_revenue";

    Dictionary<string, List<double>> m_Last5AdRevenue = [];
    Func<AdType, Dictionary<string, object?>?>? m_AdContextSource;

    /// <summary>All that was paid since the installation.</summary>
    public double ltv { get; private set; }

    /// <summary>A seen advertisement has paid. Any thread may say so; all that follows happens on the main thread.</summary>
    /// <param name="mediation">Who filled it.</param>
    /// <param name="precision">How exact the value is, in the service's words.</param>
    public void OnAdRevenue(AdType adType, double value, string currency, AdPlatform adPlatform, string mediation, string precision, string format, string id) =>
        ThreadMgr.S.RunOnPlinthThread(() =>
        {
            ReportToServices(adPlatform, value, currency);
            var args = new Dictionary<string, object?>
            {
                ["value"] = value,
                ["currency"] = currency,
                ["precisionType"] = precision,
                ["format"] = format,
                ["AdMediation"] = $"{adPlatform}",
                ["network"] = mediation,
                ["id"] = id,
            };
            foreach (var (key, context) in GetAdContext(adType) ?? []) args[key] = context;
            EventReportMgr.S.ReportEvent(AdReportEvents.ad_impression_revenue, args, EventPlatform.Firebase);

            ltv += value;
            StoredPreferences.SetString(LifeTimeKey, ltv.DoubleToStr());
            RecordAdRevenue(adType, value);
            onAdRevenue?.Invoke(adType, value);
        });

    public void LoadLTV() => ltv = StoredPreferences.GetString(LifeTimeKey, "0").StrToDouble();

    public void LoadLast5AdRevenue()
    {
        var text = StoredPreferences.GetString(Last5Key);
        if (text.Length > 0 && JsonHelper.ToObject<Dictionary<string, List<double>>>(text) is { } stored) m_Last5AdRevenue = stored;
    }

    public void RecordAdRevenue(AdType adType, double value)
    {
        if (!m_Last5AdRevenue.TryGetValue($"{adType}", out var last)) m_Last5AdRevenue[$"{adType}"] = last = [];
        last.Add(value);
        if (last.Count > 5) last.RemoveAt(0);
        SaveLast5AdRevenue();
    }

    public void SaveLast5AdRevenue() => StoredPreferences.SetString(Last5Key, JsonHelper.ToJson(m_Last5AdRevenue));

    /// <summary>What an advertisement of the kind paid on average lately; 0 when there was none.</summary>
    public double GetLast5AverageAdRevenue(AdType adType) =>
        m_Last5AdRevenue.GetValueOrDefault($"{adType}") is { Count: > 0 } last ? last.Average() : 0;

    /// <summary>Sets who knows more about the player than the ad layer does, for the reports.</summary>
    public void SetAdContextSource(Func<AdType, Dictionary<string, object?>?>? source) => m_AdContextSource = source;

    public Dictionary<string, object?>? GetAdContext(AdType adType)
    {
        try
        {
            return m_AdContextSource?.Invoke(adType);
        }
        catch (Exception e)
        {
            Log($"[AdsMgr] AdContextSource threw: {e}", true);
            return null;
        }
    }

    // For the debug overlay, which could set revenues in other versions of the ad layer.
    public double? DebugGetInjectedDRevenue(AdType adType) => null;
    public void DebugSetInjectedDRevenue(AdType adType, double? revenue, bool triggerNow) =>
        Log($"[AdDebug] DebugSetInjectedDRevenue not supported on this branch. adType={adType} revenue={revenue} triggerNow={triggerNow}");

    static void ReportToServices(AdPlatform platform, double value, string currency)
    {
        var source = platform switch
        {
            AdPlatform.Admob => "admob_sdk",
            AdPlatform.TradPlus => "tradplus_sdk",
            AdPlatform.Max => "applovin_max_sdk",
            _ => "publisher_sdk",
        };
        (EventReportMgr.S.GetEventReportAdapter(EventPlatform.Adjust) as AdjustAdapter)?.TrackAdRevenue(new(source, value, currency));
        FacebookEventAdapter.LogAdImpression(value);
    }
}
