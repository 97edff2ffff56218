using Anvil;

namespace SdkAdapter;

/// <summary>
/// A service that fills the game's places for advertisements. It answers on any thread, and never inside the call that asked.
/// While a full-screen one is open it stops the game's time, and tells the game of a pause as another program in front of it would.
/// </summary>
public interface IAdService
{
    /// <summary>The outcome of a start.</summary>
    event Action<AdServiceStart>? Initialized;
    /// <summary>What happens to the advertisements of all units.</summary>
    event Action<AdNotice>? Noticed;

    /// <param name="appKey">The game's account there; null where the service knows it from its own settings.</param>
    /// <param name="adUnits">The units that will be asked for; null when that isn't known yet.</param>
    void Initialize(string? appKey, string[]? adUnits);
    void SetUserId(string id);

    /// <summary>Whether the player has decided about personal advertisements, and how.</summary>
    bool IsUserConsentSet();
    bool HasUserConsent();

    void Load(AdType format, string adUnit);
    /// <summary>For full-screen advertisements.</summary>
    bool IsReady(AdType format, string adUnit);
    void Show(AdType format, string adUnit);

    // Banners are made first, hidden, and then load by themselves.
    void CreateBanner(string adUnit, bool top);
    void SetBannerExtraParameter(string adUnit, string key, string value);
    void SetBannerBackgroundColor(string adUnit, Color color);
    void HideBanner(string adUnit);

    // The service's own screens.
    void ShowMediationDebugger();
    void ShowCreativeDebugger();
    /// <summary>Asks the player about personal advertisements again.</summary>
    /// <param name="done">Gets what went wrong, or null.</param>
    void ShowConsentFlow(Action<string?> done);
}
