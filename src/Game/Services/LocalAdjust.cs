using WrynFramework;

namespace SdkAdapter;

/// <summary>Keeps tokens and revenue in the log beside the saves. No advertisement brings anybody here.</summary>
public sealed class LocalAdjust : IAdjust
{
    public void Start(AdjustConfig config) => Log.Log_SDK($"adjust: {(config.IsSandbox ? "sandbox" : "production")}");
    public void GetAttribution(Action<AdjustAttribution?> answer) => ThreadMgr.S.RunOnPlinthThread(() => answer(null));
    public void TrackEvent(string token) => EventLog.Write(EventPlatform.Adjust, token, null);

    public void TrackAdRevenue(AdjustAdRevenue revenue) => EventLog.Write(EventPlatform.Adjust, "ad_revenue",
        new() { ["source"] = revenue.Source, ["revenue"] = revenue.Revenue, ["currency"] = revenue.Currency });
}
