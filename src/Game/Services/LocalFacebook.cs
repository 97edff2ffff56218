/*
 * Writes events and purchases to EventLog under the Facebook platform; Init answers through
 * ThreadMgr.
 */
using WrynFramework;

namespace SdkAdapter;

/// <summary>Keeps events in the log beside the saves.</summary>
public sealed class LocalFacebook : IFacebook
{
    public bool IsInitialized { get; private set; }

    public void Init(Action done) => ThreadMgr.S.RunOnPlinthThread(() =>
    {
        // Set before the callback, which may already ask for it.
        IsInitialized = true;
        done();
    });

    public void ActivateApp() => Log.Log_SDK("facebook: app activated");

    /// <summary>
    /// A value to sum, even 0, goes into a copy, so the caller's dictionary stays unchanged;
    /// without one the parameters pass as they are, null included.
    /// </summary>
    public void LogAppEvent(string name, Dictionary<string, object?>? parameters, float? valueToSum = null) =>
        EventLog.Write(EventPlatform.Facebook, name, valueToSum is { } value ? new(parameters ?? []) { ["valueToSum"] = value } : parameters);

    public void LogPurchase(float amount, string currency) =>
        EventLog.Write(EventPlatform.Facebook, "purchase", new() { ["amount"] = amount, ["currency"] = currency });
}
