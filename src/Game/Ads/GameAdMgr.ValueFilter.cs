/*
 * Compares what the ready interstitials would pay with a threshold, and holds a full-screen ad
 * back when all of them fall short. ShowInterstitial asks ApplyInterValueFilter before it prepares
 * a show and calls OnInterShowSuccess_VF after a successful one. InitValueFilter must run before
 * either, since it reads the show count and the last-filtered flag that both rely on and save
 * again. Group 1 takes its threshold from remote config by country tier and install age, higher
 * groups from the player's recent revenue, capped by a country value.
 */
using System.Globalization;
using WrynFramework;

namespace MainGame.Manager;

// A test: advertisements that would pay too little aren't shown, but never two in a row. Switched off for everybody.
public sealed partial class GameAdMgr
{
    const string c_InterVfShowCountKey = "inter_vf_show_count", c_InterVfLastFilteredKey = "inter_vf_last_filtered";
    const string c_InterVfFilterEvent = "game_inter_value_filter";
    /// <summary>
    /// Used when remote config gives nothing above 0.
    /// </summary>
    const double c_DefaultPersonalCoeff = 0.85, c_DefaultCountryCoeff = 1.2;
    /// <summary>New players are left alone for so many days, and for so many advertisements.</summary>
    const int VfFreeDays = 3, VfFreeShows = 10;

    static readonly HashSet<string> s_T1Countries = Countries("US AU NZ NO CA MP KR CH JP SC AT");
    static readonly HashSet<string> s_T2Countries = Countries("XK VI VG GB IE TW DE IL CZ SG HK SE FR LU BE MT DK PR SA BR AE NC ES GU MO RU SI IT PT");
    static readonly HashSet<string> s_T3Countries = Countries("""
        MY MX BM LV LT ZA HU PL CY CL BB GR TH NL BG SK HR PH KY GF PF CK YT RE RO VU FI QA MK UY PE AR JM NG LR EE BA MH GH CO MU TR ID
        NR AL MM KW UA BH MD RS CR CN BN LC BS RW KE AW CV AG GE GT PA VN GL AZ AD TT KZ DO
        """);

    int m_InterVfShowCount;
    bool m_InterVfLastFiltered;

    static string Country => LocationMgr.S.GetCountryCode() ?? "";

    /// <summary>
    /// A code in none of the lists, or an unknown country, lands in tier 4.
    /// </summary>
    static int VfTier => s_T1Countries.Contains(Country) ? 1 : s_T2Countries.Contains(Country) ? 2 : s_T3Countries.Contains(Country) ? 3 : 4;

    /// <summary>
    /// Upper bounds are inclusive: day 7 gives D4_D7, day 8 D8_D15, day 16 D16_PLUS. GetThresholdA
    /// builds its remote config key from these strings.
    /// </summary>
    static string VfSegment => GameVersionMgr.S.GetInstallDays() switch { <= 7 => "D4_D7", <= 15 => "D8_D15", _ => "D16_PLUS" };

    void InitValueFilter()
    {
        m_InterVfShowCount = StoredPreferences.GetInt(c_InterVfShowCountKey);
        m_InterVfLastFiltered = StoredPreferences.GetInt(c_InterVfLastFilteredKey) == 1;
    }

    void SaveValueFilterState()
    {
        StoredPreferences.SetInt(c_InterVfShowCountKey, m_InterVfShowCount);
        StoredPreferences.SetInt(c_InterVfLastFilteredKey, m_InterVfLastFiltered ? 1 : 0);
    }

    /// <summary>
    /// ShowInterstitial calls this whatever the group, so shows outside the test count towards the
    /// free ones too.
    /// </summary>
    void OnInterShowSuccess_VF()
    {
        m_InterVfShowCount++;
        m_InterVfLastFiltered = false;
        SaveValueFilterState();
    }

    /// <summary>Whether an advertisement may be shown. Those that would pay too little are loaded anew.</summary>
    bool ApplyInterValueFilter()
    {
        var group = GameVersionMgr.S.GetAdVfTestGroup();
        if (group <= 0) return true;
        if (GameUtility.IsPreDay(VfFreeDays)) return Skip("D0-D3");
        if (m_InterVfShowCount < VfFreeShows) return Skip($"showCount {m_InterVfShowCount} < {VfFreeShows}");
        // The last judged request was held back, so this one passes whatever it pays. The flag is
        // stored, so that holds across a restart too.
        if (m_InterVfLastFiltered)
        {
            m_InterVfLastFiltered = false;
            SaveValueFilterState();
            Report(GameReportEvents.game_interstitial_ad_isForcedDisplay);
            return Skip("alternating forced display");
        }
        var threshold = group == 1 ? GetThresholdA() : GetThresholdB();
        if (threshold <= 0) return Skip("threshold is 0");
        // With nothing ready there is nothing to judge: the request goes on to the ad layer and
        // doesn't count as filtered.
        if (AdsMgr.S.ReadyAds(AdType.Interstitial, Define.InterScene) is not { Count: > 0 } ads) return true;

        // The first unit to pass ends the loop. At a threshold of 0.012, with units paying 0.010
        // and then 0.015, the first is reset and loaded anew, and the second lets the show go on.
        foreach (var ad in ads.OrderBy(ad => ad.adConfig.priority))
        {
            var revenue = ad.GetRevenue();
            // Without a known revenue a unit can't be judged too cheap, so it passes and no filter
            // event is sent.
            if (revenue <= 0)
            {
                Log.Log_AD($"[VF] pass(no revenue): unit={ad.adConfig.adUnit}");
                return true;
            }
            var passes = revenue >= threshold;
            var result = passes ? "pass" : "filtered";
            Log.Log_AD($"[VF] {result}: unit={ad.adConfig.adUnit} rev={revenue:F6} threshold={threshold:F6}");
            Report(c_InterVfFilterEvent, ("revenue", revenue), ("threshold", threshold), ("result", result));
            if (passes) return true;
            ad.ForceResetLoadState();
            ad.LoadAd((int)AdLoadScenario.AdConsumed);
        }
        // Reached when every ready unit fell short.
        Report(GameReportEvents.game_interstitial_ad_isFiltered, ("threshold", threshold));
        AdsMgr.S.ForceLoadInter();
        m_InterVfLastFiltered = true;
        SaveValueFilterState();
        return false;

        static bool Skip(string reason)
        {
            Log.Log_AD($"[VF] skip: {reason}");
            return true;
        }

        void Report(string name, params ReadOnlySpan<(string Name, object Value)> values)
        {
            var args = new Dictionary<string, object?>
            {
                ["group"] = group,
                ["country"] = Country,
                ["tier"] = VfTier,
                ["lifecycle_days"] = GameVersionMgr.S.GetInstallDays(),
                ["lifecycle_segment"] = VfSegment,
            };
            foreach (var (key, value) in values) args[key] = value;
            // Set last, so that none of the given values can replace it.
            args["show_count"] = m_InterVfShowCount;
            EventReportMgr.S.ReportEvent(name, args, EventPlatform.Firebase);
        }
    }

    /// <summary>By country and by how long the game is installed.</summary>
    static double GetThresholdA()
    {
        var key = $"AD_VF_T{VfTier}_{VfSegment}";
        var value = FirebaseRCMgr.S.GetDouble(key);
        Log.Log_AD($"[VF] RC ThresholdA: key={key} val={value}");
        // A negative value becomes 0, which ApplyInterValueFilter takes as no threshold.
        return Math.Max(value, 0);
    }

    /// <summary>Somewhat less than the player's last advertisements paid, and not much more than the country's worst.</summary>
    static double GetThresholdB()
    {
        var average = AdsMgr.S.GetLast5AverageAdRevenue(AdType.Interstitial);
        var personalShare = Coefficient("AD_VF_COEFF_PERSONAL", c_DefaultPersonalCoeff);
        var personal = average * personalShare;
        var worst = GetCountryP10();
        // Without a country value there is no cap, and the personal share decides alone.
        if (worst <= 0)
        {
            Log.Log_AD($"[VF] ThresholdB(fallback): userAvg={average:F6} pCoeff={personalShare} countryP10=0 threshold={personal:F6}");
            return personal;
        }
        var countryShare = Coefficient("AD_VF_COEFF_COUNTRY", c_DefaultCountryCoeff);
        var cap = countryShare * worst;
        // An average of 0.02 gives 0.02 * 0.85 = 0.017, and a country value of 0.01 gives 0.01 *
        // 1.2 = 0.012, so the threshold is 0.012.
        var threshold = Math.Min(personal, cap);
        Log.Log_AD($"[VF] ThresholdB: userAvg={average:F6} pCoeff={personalShare} personal={personal:F6} "
            + $"countryP10={worst:F6} cCoeff={countryShare} countryCap={cap:F6} threshold=min({personal:F6},{cap:F6})={threshold:F6}");
        return threshold;

        static double Coefficient(string key, double otherwise) => FirebaseRCMgr.S.GetDouble(key) is > 0 and var value ? value : otherwise;
    }

    static double GetCountryP10()
    {
        var country = Country.ToUpperInvariant();
        if (country.Length == 0) return 0;
        // The United States are two countries here.
        if (country == "US") country = CultureInfo.CurrentUICulture.TwoLetterISOLanguageName == "es" ? "USES" : "USEN";
        // A US player with a Spanish interface reads AD_VF_P10_USES, other US players
        // AD_VF_P10_USEN.
        var key = $"AD_VF_P10_{country}";
        var value = FirebaseRCMgr.S.GetDouble(key);
        Log.Log_AD($"[VF] RC CountryP10: key={key} val={value}");
        return Math.Max(value, 0);
    }

    /// <summary>
    /// The null separator splits at any white space, line breaks included, which the third list
    /// needs.
    /// </summary>
    static HashSet<string> Countries(string codes) =>
        new(codes.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries), StringComparer.OrdinalIgnoreCase);
}
