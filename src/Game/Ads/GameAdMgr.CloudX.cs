/*
 * Adds CloudX as a further service for players in a test group, and chooses between it and MAX
 * when a full-screen advertisement is due. InitCloudXForTest waits, picks an ad unit by group and
 * country, and hands it to AdsMgr. ShowInterWithCloudXCompare later gets the interstitials from
 * AdsMgr, shows the better one that is ready, or starts loading when none is.
 */
using Anvil;

namespace MainGame.Manager;

// A test: CloudX competes with MAX for each full-screen advertisement. Switched off for everybody.
public sealed partial class GameAdMgr
{
    const float CloudXDelay = 15;
    const int TestPriority = 5;

    /// <summary>By test group, then by what advertisements pay in the player's country.</summary>
    static readonly string[,] CloudXTestAdUnits =
    {
        { "b92XhC_lkNvLZEGCCLMMC", "f47eqw_WAbeT47n6bUddG", "MJpKEX_3Y34eJjQHR0KwS" },
        { "rPCe5C_W7wXU8DsBrde28", "JHyqUS_drPuKCMtBkOqFn", "Z6tXrT_LdXSEutdKxPLrN" },
    };

    static readonly string[] m_T1Countries = ["XK", "US", "CH", "AU", "DK", "NZ", "GB", "CA", "SE"];
    static readonly string[] m_T2Countries =
    [
        "DE", "NL", "EE", "IE", "AT", "CZ", "FI", "MT", "KR", "JP", "FR", "JE", "LT", "SG", "HK", "PR", "IL", "TW", "FO", "ES", "LV", "LU",
        "HU", "NO", "BE", "NA", "PL", "IT", "BR", "BG", "CY", "MM", "NG", "HR", "YT", "AE", "KY",
    ];

    /// <summary>The game's account there stands in the configuration, where the service is switched off.</summary>
    internal static string CloudXAppId =>
        AdsMgr.S.PlatformConfigsReadOnly?.FirstOrDefault(config => config.platform == AdPlatform.CloudX)?.appId ?? "";

    static async Task InitCloudXForTest()
    {
        await Wait.Seconds(CloudXDelay);
        // Asked only after the wait, so the group of that moment counts.
        var group = GameVersionMgr.S.GetCloudXTestGroup();
        // The group is used as a row of a table with two rows, so other numbers must not get past
        // here.
        if (!GameVersionMgr.S.IsCloudXTest() || group is not (1 or 2)) return;
        // Countries in neither list fall into the last column. Group 2 in "DE", for example, takes
        // row 1, column 1.
        var tier = m_T1Countries.Contains(Country) ? 0 : m_T2Countries.Contains(Country) ? 1 : 2;
        var unit = CloudXTestAdUnits[group - 1, tier];
        WrynFramework.Log.i($"init cloudx test group={group} adUnit={unit}");
        AdsMgr.S.InitAdditionalPlatform(new(AdPlatform.CloudX, CloudXAppId)
        {
            adConfigs = [new(AdPlatform.CloudX, AdType.Interstitial, Define.InterScene, unit, TestPriority)],
        }, onlyPullRewardedAfterInit: false);
    }

    /// <summary>Shows the one that will pay more.</summary>
    BaseAd? ShowInterWithCloudXCompare()
    {
        if (AdsMgr.S.GetAds(AdType.Interstitial, Define.InterScene) is not { Count: > 0 } ads)
        {
            AdsMgr.S.Log("[CloudX] no inter ads found");
            return null;
        }
        var ready = ads.FindAll(ad => ad.IsReady());
        AdsMgr.S.Log($"[CloudX] total={ads.Count} ready={ready.Count}");
        if (ready.Count == 0)
        {
            // Nothing is shown this time: the loads only prepare a later call, and the caller gets
            // null.
            foreach (var ad in ads) ad.LoadAd((int)AdLoadScenario.ShowTiming);
            AdsMgr.S.Log("[CloudX] none ready, reloading all");
            return null;
        }
        // A single ready ad is shown whatever its service. Among several, Compare looks at MAX and
        // CloudX only, and gives null when neither is there.
        var choice = ready is [var only] ? only : Compare(ready);
        if (choice is null) return null;
        if (ready.Count == 1) AdsMgr.S.Log($"[CloudX] only one ready, show {choice.adConfig.platform} revenue={choice.GetRevenue()}");
        choice.ShowAd();
        return choice;
    }

    static BaseAd? Compare(List<BaseAd> ready)
    {
        // When a service has several ready units, the last in the list stands for it, even if an
        // earlier one would pay more.
        var max = ready.FindLast(ad => ad.adConfig.platform == AdPlatform.Max);
        var cloudX = ready.FindLast(ad => ad.adConfig.platform == AdPlatform.CloudX);
        if (max is null || cloudX is null)
        {
            if ((max ?? cloudX) is { } only) AdsMgr.S.Log($"[CloudX] only {(max is null ? "CloudX" : "MAX")} ready, revenue={only.GetRevenue()}");
            return max ?? cloudX;
        }
        AdsMgr.S.Log($"[CloudX] compare MAX={max.GetRevenue()} vs CloudX={cloudX.GetRevenue()}");
        // MAX has to pay strictly more: at 0.02 against 0.02 CloudX is shown.
        var maxWins = max.GetRevenue() > cloudX.GetRevenue();
        AdsMgr.S.Log($"[CloudX] winner={(maxWins ? "MAX" : "CloudX")}");
        return maxWins ? max : cloudX;
    }
}
