/*
 * Connects the game's reports to Adjust. Init starts the service once and hands it callbacks;
 * events and advertisement revenue then go out through the guarded Call of the base class.
 * Attribution comes back the other way and is passed to Firebase through EventReportMgr, while the
 * service's answers to events are sent on as game events.
 */
using Anvil;
using WrynFramework;

namespace SdkAdapter;

/// <summary>Tells Adjust of milestones, by their tokens, and of what advertisements bring. It tells which of them brought the player.</summary>
public sealed class AdjustAdapter : BaseEventReportAdapter
{
    const string Error = "adjust error:";

    string m_AppId = "";

    static IAdjust Service => OutsideServices.S.Adjust;

    public override void Init(EventPlatform plat, string appId)
    {
        (m_AppId, platform) = (appId, plat);
        // A second Init changes only the stored id and platform; the service keeps running with
        // the token of the first.
        if (inited) return;
        // Set before the start is tried, so inited says that Init has run, not that the service
        // answered.
        inited = true;
        Call(() =>
        {
            Service.Start(new()
            {
                AppToken = m_AppId,
                IsSandbox = AppConfig.S.appMode == APP_MODE.DebugMode,
                EventSuccess = EventSuccessDelegate,
                EventFailure = EventFailureDelegate,
                AttributionChanged = AttributionChangedDelegate,
                DeferredDeeplink = DeferredDeeplinkCallback,
            });
            // Asks for the attribution known now, while AttributionChanged brings later ones. Both
            // end in ReportAdjustAttribution, so Firebase can get more than one report.
            Service.GetAttribution(ReportAdjustAttribution);
        }, Error);
        Log($"init {platform}:{m_AppId}");
    }

    /// <param name="eventName">The event's token.</param>
    public override void ReportEvent(string eventName)
    {
        // Service is looked up inside the guarded action, so a failure to get it is caught too.
        // The line after it is logged whether or not the call succeeded.
        Call(() => Service.TrackEvent(eventName), Error);
        Log($"{platform}:{eventName}");
    }

    // The service knows tokens only.
    public override void ReportEvent(string eventName, Dictionary<string, object?>? args) { }

    /// <summary>An advertisement was seen and paid for.</summary>
    public void TrackAdRevenue(AdjustAdRevenue revenue)
    {
        Call(() => Service.TrackAdRevenue(revenue), Error);
        Log($"{platform}: track revenue {revenue.Revenue}");
    }

    public void ReportAdjustAttribution(AdjustAttribution? attribution)
    {
        // Null means that there is no attribution to report, so nothing goes to Firebase.
        if (attribution is null) return;
        Log($"adjust : attribution {attribution.JsonResponse}");
        // Aimed at Firebase alone, since this adapter's own overload with arguments drops the
        // event.
        EventReportMgr.S.ReportEvent(GameReportEvents.Channel_Adjust, new()
        {
            ["network"] = attribution.Network,
            ["campaign"] = attribution.Campaign,
            ["adgroup"] = attribution.Adgroup,
            ["creative"] = attribution.Creative,
            ["costType"] = attribution.CostType,
            ["costAmount"] = attribution.CostAmount,
            ["costCurrency"] = attribution.CostCurrency,
        }, EventPlatform.Firebase);
    }

    /// <summary>
    /// Listeners get the token first and the service's answer second, in both the success and the
    /// failure event.
    /// </summary>
    static void EventSuccessDelegate(string token, string answer) => EnumEventSystem.S.Send(EventID.AdjustEventSuccess, token, answer);
    static void EventFailureDelegate(string token, string answer) => EnumEventSystem.S.Send(EventID.AdjustEventFailure, token, answer);
    void AttributionChangedDelegate(AdjustAttribution? attribution) => ReportAdjustAttribution(attribution);
    static void DeferredDeeplinkCallback(string link) => Journal.Info($"DeferredDeeplinkCallback {link}");
}
