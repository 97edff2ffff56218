/*
 * Passes game events to Facebook and logs them. Init activates the app at once and again whenever
 * a pause ends; activation starts the service first if it isn't initialized. Calls to the service
 * run inside Call, with one common error prefix.
 */
using WrynFramework;

namespace SdkAdapter;

/// <summary>Reports to Facebook, which also wants to know whenever the player comes back to the game.</summary>
public sealed class FacebookEventAdapter : BaseEventReportAdapter
{
    const string Error = "facebook error:";

    static IFacebook Service => OutsideServices.S.Facebook;

    public override void Init(EventPlatform plat, string appId)
    {
        if (inited) return;
        // Set before the listener is added, so that a second Init doesn't register another and
        // activate twice on each return.
        inited = true;
        platform = plat;
        ActiveFbApp();
        PlinthBehaviour.S.AddAppPauseListener(paused =>
        {
            if (!paused) ActiveFbApp();
        });
        Log($"init {platform}:{appId}");
    }

    public void ActiveFbApp() => Call(() =>
    {
        // The service's callback may run after the outer Call has ended, so it gets a Call of its
        // own.
        if (Service.IsInitialized) Service.ActivateApp();
        else Service.Init(() => Call(Service.ActivateApp, Error));
    }, Error);

    public override void ReportEvent(string eventName) => Send(eventName, null, $"{platform}:{eventName}");
    public override void ReportEvent(string eventName, Dictionary<string, object?>? args) => Send(eventName, args, $"{platform}:{eventName},args:{args?.ToStr()}");

    /// <summary>An advertisement was seen.</summary>
    /// <param name="value">What it paid, in US dollars.</param>
    public static void LogAdImpression(double value) =>
        Call(() => Service.LogAppEvent("AdImpression", new() { ["fb_currency"] = "USD" }, (float)value), Error);

    /// <param name="value">In US dollars.</param>
    public static void LogPurchase(double value) => Call(() => Service.LogPurchase((float)value, "USD"), Error);

    static void Send(string eventName, Dictionary<string, object?>? args, string log) => Call(() =>
    {
        // On a test device nothing is sent from here, but the log line is still written.
        if (!EventReportMgr.S.IsTestUser()) Service.LogAppEvent(eventName, args);
        Log(log);
    }, Error);
}
