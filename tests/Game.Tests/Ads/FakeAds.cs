/*
 * Records the requests that tests care about in Asked, as short texts in the order they came, and
 * answers nearly none of them. The test plays the service's part through Start and Tell, which
 * raise the events at once on the calling thread. A unit is ready from a Loaded signal until it is
 * shown.
 */
using Anvil;
using SdkAdapter;

namespace Tilewren.Tests.Ads;

/// <summary>A service that does nothing by itself, and notes what it is asked for.</summary>
public sealed class FakeAds : IAdService
{
    readonly HashSet<string> _loaded = [];

    public List<string> Asked { get; } = [];
    /// <summary>
    /// Null means that the player hasn't been asked yet; HasUserConsent then says false, as it does
    /// for a refusal.
    /// </summary>
    public bool? Consent { get; set; }

    public event Action<AdServiceStart>? Initialized;
    public event Action<AdNotice>? Noticed;

    public void Start(ConsentGeography geography = ConsentGeography.Other, AdError? error = null) => Initialized?.Invoke(new(error, geography, "ZA"));

    public void Tell(AdSignal signal, AdType format, string unit, double revenue = 0, AdError? error = null)
    {
        // Noted before the event is raised, so a listener that asks IsReady already gets true.
        if (signal == AdSignal.Loaded) _loaded.Add(unit);
        Noticed?.Invoke(new(signal, format, unit, new(revenue, "net", "exact"), error));
    }

    public void Initialize(string? appKey, string[]? adUnits) => Asked.Add($"start {string.Join(',', adUnits ?? [])}");
    public void SetUserId(string id) { }
    public bool IsUserConsentSet() => Consent is not null;
    public bool HasUserConsent() => Consent == true;
    public void Load(AdType format, string adUnit) => Asked.Add($"load {adUnit}");
    public bool IsReady(AdType format, string adUnit) => _loaded.Contains(adUnit);

    public void Show(AdType format, string adUnit)
    {
        // One load is good for one showing; the unit needs another Loaded signal after it.
        _loaded.Remove(adUnit);
        Asked.Add($"show {adUnit}");
    }

    public void CreateBanner(string adUnit, bool top) => Asked.Add($"banner {adUnit}");
    public void SetBannerExtraParameter(string adUnit, string key, string value) { }
    public void SetBannerBackgroundColor(string adUnit, Color color) { }
    public void HideBanner(string adUnit) => Asked.Add($"hide {adUnit}");
    public void ShowMediationDebugger() { }
    public void ShowCreativeDebugger() { }
    public void ShowConsentFlow(Action<string?> done) => done(null);
}
