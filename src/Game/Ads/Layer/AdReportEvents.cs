/*
 * Holds event names whose text is the constant's own identifier, taken by nameof, so renaming a
 * constant also changes the name that is reported. GameAdMgr sends the prepare names when an ad is
 * asked for and the show names when its revenue comes in.
 */
namespace SdkAdapter;

/// <summary>The names of what is reported about advertisements.</summary>
public static class AdReportEvents
{
    public const string game_reward_ad_prepare = nameof(game_reward_ad_prepare);
    public const string game_reward_ad_show = nameof(game_reward_ad_show);
    public const string game_reward_ad_finish = nameof(game_reward_ad_finish);
    public const string game_interstitial_ad_prepare = nameof(game_interstitial_ad_prepare);
    /// <summary>
    /// Also sent for a native ad, after game_native_ad_show, because OnAdRevenue counts it as
    /// standing in for an interstitial.
    /// </summary>
    public const string game_interstitial_ad_show = nameof(game_interstitial_ad_show);
    public const string game_interstitial_ad_finish = nameof(game_interstitial_ad_finish);
    public const string game_native_ad_prepare = nameof(game_native_ad_prepare);
    public const string game_native_ad_show = nameof(game_native_ad_show);
    public const string game_native_ad_finish = nameof(game_native_ad_finish);
    public const string ad_impression_revenue = nameof(ad_impression_revenue);
    public const string ad_all_show_failed = nameof(ad_all_show_failed);
    public const string ad_reload_failed_max = nameof(ad_reload_failed_max);
    public const string ad_load_failed = nameof(ad_load_failed);
    public const string ad_show_failed = nameof(ad_show_failed);
    public const string sdk_initial = nameof(sdk_initial);
    public const string ad_request = nameof(ad_request);
    public const string ad_loaded = nameof(ad_loaded);
    public const string ad_show = nameof(ad_show);
    public const string game_ad_click = nameof(game_ad_click);
    public const string game_ad_close = nameof(game_ad_close);
}
