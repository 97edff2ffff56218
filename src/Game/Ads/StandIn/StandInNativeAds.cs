/*
 * Plays the life of a native ad through events. CreateNativeAd registers a unit, LoadNativeAd
 * answers after the delay in AdScript, and ShowNativeAd opens a card through StandInCard and turns
 * its signals into this service's events. Hiding the card ends the registration, so the unit must
 * be created again before another load can fill.
 */
using PlinthMaxAds;

namespace SdkAdapter;

/// <summary>Stands in for the plug-in with native advertisements: shows a card that could be one of the game's own.</summary>
public sealed class StandInNativeAds : IPlinthMaxNativeAdsService
{
    readonly HashSet<string> _created = [], _loaded = [];
    bool _initialized;

    public event Action<string>? OnAdLoadedEvent, OnAdDisplayedEvent, OnAdClickedEvent, OnAdHiddenEvent;
    public event Action<string, int, string>? OnAdLoadFailedEvent, OnAdDisplayFailedEvent;
    public event Action<string, string, int, long, string>? OnAdRevenuePaidEvent;

    public void Initialize() => _initialized = true;
    public bool IsInitialized() => _initialized;
    public void CreateNativeAd(string adUnitId) => _created.Add(adUnitId);

    public void LoadNativeAd(string adUnitId) => Timer.S.Post2Really(_ =>
    {
        // Checked when the timer fires, not at the call: a unit destroyed during the wait fails
        // with -1003 and doesn't become ready.
        if (!_created.Contains(adUnitId)) OnAdLoadFailedEvent?.Invoke(adUnitId, -1003, "not created");
        else if (!AdScript.S.Fills) OnAdLoadFailedEvent?.Invoke(adUnitId, 204, "no fill");
        else
        {
            _loaded.Add(adUnitId);
            OnAdLoadedEvent?.Invoke(adUnitId);
        }
    }, AdScript.S.LoadTime);

    public bool IsNativeAdReady(string adUnitId) => _loaded.Contains(adUnitId);

    public void ShowNativeAd(string adUnitId)
    {
        // Used up before the card opens, so a showing that fails also needs a new load.
        _loaded.Remove(adUnitId);
        StandInCard.Show(AdType.Native, (signal, error) =>
        {
            switch (signal)
            {
                case AdSignal.Displayed: OnAdDisplayedEvent?.Invoke(adUnitId); break;
                case AdSignal.DisplayFailed: OnAdDisplayFailedEvent?.Invoke(adUnitId, error!.Code, error.Message!); break;
                // Revenue is passed in millionths, with any smaller fraction cut off: 0.25 becomes
                // 250000.
                case AdSignal.RevenuePaid: OnAdRevenuePaidEvent?.Invoke(adUnitId, "Tilewren", 0, (long)(AdScript.S.Revenue * 1e6), "USD"); break;
                case AdSignal.Clicked: OnAdClickedEvent?.Invoke(adUnitId); break;
                case AdSignal.Hidden:
                    // Taken out before the event: the other way round, a unit that a handler
                    // creates again at once would be lost.
                    _created.Remove(adUnitId);
                    OnAdHiddenEvent?.Invoke(adUnitId);
                    break;
            }
        });
    }

    public void DestroyNativeAd(string adUnitId)
    {
        _created.Remove(adUnitId);
        _loaded.Remove(adUnitId);
    }

    public void DestroyAll()
    {
        _created.Clear();
        _loaded.Clear();
    }

    public void ShowMediationDebugger() => OutsideServices.S.Max.ShowMediationDebugger();
}
