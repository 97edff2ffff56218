/*
 * Answers ad requests with timers and local panels. Load notes the unit and, after the delay in
 * AdScript, raises Noticed with Loaded or LoadFailed. Show opens a card or the banner, whose
 * signals return through the same event with the unit's format and id added. A filled load puts
 * the unit into _loaded and a full-screen showing takes it out, so IsReady is false again until
 * another load fills.
 */
using Anvil;
using WrynFramework;

namespace SdkAdapter;

/// <summary>
/// Stands in for a service of advertisements: it always has some, and shows cards that advertise nothing. <see cref="AdScript"/>
/// says what goes otherwise.
/// </summary>
public sealed class StandInAds : IAdService
{
    const float StartTime = 0.2f;
    const string Network = "Tilewren", ConsentKey = "ad_consent";

    readonly Dictionary<string, AdType> _units = [];
    readonly HashSet<string> _loaded = [];
    string? _lastShown;
    bool _isBannerTop;

    public event Action<AdServiceStart>? Initialized;
    public event Action<AdNotice>? Noticed;

    /// <summary>
    /// The answer comes through Initialized after 0.2 seconds, as a country and geography or as an
    /// error.
    /// </summary>
    public void Initialize(string? appKey, string[]? adUnits) => After(StartTime, () =>
        Initialized?.Invoke(AdScript.S.Starts ? new(null, ConsentGeography.Other, LocationMgr.S.GetCountryCode() ?? "") : new(new AdError(-1, "no service"))));

    public void SetUserId(string id) { }

    /// <summary>
    /// A refusal is stored as 0, so this is true after either answer, while HasUserConsent needs a
    /// 1.
    /// </summary>
    public bool IsUserConsentSet() => StoredPreferences.HasKey(ConsentKey);
    public bool HasUserConsent() => StoredPreferences.GetInt(ConsentKey) == 1;

    public void Load(AdType format, string adUnit)
    {
        _units[adUnit] = format;
        After(AdScript.S.LoadTime, () =>
        {
            // Read when the timer fires, whereas LoadTime was read at the call: a script changed
            // during the wait still decides the outcome.
            var fills = AdScript.S.Fills;
            if (fills) _loaded.Add(adUnit);
            Noticed?.Invoke(fills ? new(AdSignal.Loaded, format, adUnit, Ad()) : new(AdSignal.LoadFailed, format, adUnit, null, new(204, "no fill")));
        });
    }

    public bool IsReady(AdType format, string adUnit) => _loaded.Contains(adUnit);

    public void Show(AdType format, string adUnit)
    {
        if (format != AdType.Banner)
        {
            // Banners skip this and stay ready after they are shown.
            _loaded.Remove(adUnit);
            _lastShown = $"{format} {adUnit}: {Ad()}";
            StandInCard.Show(format, Tell);
        }
        // An open one would only come to the front, above what covers it.
        else if (UIMgr.S.FindPanel<AdBannerPanel>() is null)
            UIMgr.S.OpenTopPanel<AdBannerPanel>(_isBannerTop, (Action<AdSignal>)(signal => Tell(signal, null)));

        void Tell(AdSignal signal, AdError? error) => Noticed?.Invoke(new(signal, format, adUnit, Ad(), error));
    }

    public void CreateBanner(string adUnit, bool top)
    {
        // Used only when Show opens the panel, so a banner that is already open keeps its place.
        // The last call counts for whichever unit is shown next.
        _isBannerTop = top;
        Load(AdType.Banner, adUnit);
    }

    public void SetBannerExtraParameter(string adUnit, string key, string value) { }
    public void SetBannerBackgroundColor(string adUnit, Color color) { }
    /// <summary>
    /// One panel serves all units, so it closes whichever unit is named.
    /// </summary>
    public void HideBanner(string adUnit) => UIMgr.S.ClosePanel<AdBannerPanel>();

    public void ShowMediationDebugger() => Say("Units", _units.Count == 0 ? "None was asked for." :
        string.Join('\n', _units.Select(unit => $"{unit.Value} {unit.Key}: {(_loaded.Contains(unit.Key) ? "ready" : "empty")}")));

    public void ShowCreativeDebugger() => Say("Last shown", _lastShown ?? "None was shown.");

    public void ShowConsentFlow(Action<string?> done) =>
        UIMgr.S.OpenTopPanel<AdServicePanel>(I18NMgr.GetCurStr("ad_title"), I18NMgr.GetCurStr("ad_consent"), (Action<bool>)(allowed =>
        {
            // Stored before done runs, so that a caller asking HasUserConsent there gets the new
            // answer.
            StoredPreferences.SetInt(ConsentKey, allowed ? 1 : 0);
            done(null);
        }));

    static void Say(string title, string text) => UIMgr.S.OpenTopPanel<AdServicePanel>(title, text);

    static AdInfo Ad() => new(AdScript.S.Revenue, Network, "exact");

    static void After(float seconds, Action action) => Timer.S.Post2Really(_ => action(), seconds);
}
