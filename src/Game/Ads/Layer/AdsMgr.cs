using System.Collections;
using System.Text;
using Anvil;
using WrynFramework;

namespace SdkAdapter;

/// <summary>
/// The ad layer: reads which services and units there are, keeps the units by kind and place, loads them and shows them, and
/// tells what happens. When one may be shown is decided by <see cref="GameAdMgr"/>. For the main thread.
/// </summary>
public sealed partial class AdsMgr : TSingleton<AdsMgr>
{
    /// <summary>A reason to load: the player ran out of a booster, or is offered something.</summary>
    public const int WantedSoon = 5;

    const string DefaultConfig = "GameConfig/ad_configs";
    const float CheckInterval = 300;

    readonly Dictionary<AdPlatform, BaseAdPlatformAdapter> m_PlatformAdapters = [];
    readonly Dictionary<AdType, Dictionary<string, List<BaseAd>>> _ads = Enum.GetValues<AdType>().ToDictionary(type => type, _ => new Dictionary<string, List<BaseAd>>());
    readonly Dictionary<AdType, int> m_LoadsInFlight = [];
    List<AdPlatformConfig>? m_AdPlatformConfigs;
    BaseAdShowStrategy m_AdShowStrategy = new AdPriorityShowStrategy();
    BaseAd? m_CurrentBanner;

    // What others listen to; the units call them.
    public Action<AdType>? onAdPrepare, onAdLoadFailed, onAdShow, onAdFailedToShow, onAdClick, onAdClose;
    /// <summary>With what was paid, in US dollars.</summary>
    public Action<AdType, double>? onAdRevenue;
    public Action? onAdapterInitSuc, onAdapterInitFailed;
    /// <summary>The first load of a kind has begun, or the last one has ended.</summary>
    public Action<AdType, bool>? onAdLoadingStateChanged;
    /// <summary>The configuration was read; now it can still be changed.</summary>
    public Action<List<AdPlatformConfig>>? onAdConfigsLoaded;
    /// <summary>Who waits for the open advertisement that pays. One at a time.</summary>
    public Action<bool>? onAdReward;

    public bool Inited { get; private set; }
    /// <summary>A banner was shown, and none was hidden since.</summary>
    public bool bannerShowing { get; private set; }
    public IReadOnlyList<AdPlatformConfig>? PlatformConfigsReadOnly => m_AdPlatformConfigs;

    /// <summary>No service is switched on: there will be no advertisements.</summary>
    public bool IsOff => m_AdPlatformConfigs?.Exists(config => config.enable) == false;

    /// <param name="configFile">Names the services and their units.</param>
    /// <param name="onlyPullRewardedAfterInit">Leave full-screen advertisements between screens for later.</param>
    public IEnumerator Init(string configFile, bool onlyPullRewardedAfterInit)
    {
        if (Inited || !ReadConfigs(configFile)) yield break;
        LoadLTV();
        LoadLast5AdRevenue();
        SetAdShowStrategy(AdShowStrategy.Priority);
        yield return null;
        foreach (var config in m_AdPlatformConfigs!)
            if (config.enable) CreateAdapter(config, onlyPullRewardedAfterInit);
        yield return null;
        Timer.S.Post2Really(_ => CheckLoaded(), CheckInterval, -1);
        Inited = true;
    }

    /// <summary>Starts another service, beside those of the configuration.</summary>
    public void InitAdditionalPlatform(AdPlatformConfig config, bool onlyPullRewardedAfterInit)
    {
        config.OnLoaded();
        if (config.platform == AdPlatform.CloudX) CreateAdapter(config, onlyPullRewardedAfterInit);
    }

    /// <summary>Null when the service isn't switched on.</summary>
    public BaseAdPlatformAdapter? GetPlatConfig(AdPlatform platform) => m_PlatformAdapters.GetValueOrDefault(platform);
    public bool IsPlatformReady(AdPlatform platform) => GetPlatConfig(platform) is { isReady: true };

    public void PreLoadAllAd(bool onlyPullRewardedAfterInit)
    {
        foreach (var adapter in m_PlatformAdapters.Values) adapter.LoadAllAd(onlyPullRewardedAfterInit);
    }

    /// <summary>Takes a new unit into its place.</summary>
    public void OnAdInit(BaseAd ad)
    {
        ad.RegisterAdToLoad(ad => CountLoad(ad, 1));
        ad.RegisterAdLoadSuccess(ad => CountLoad(ad, -1));
        ad.RegisterAdLoadFailed(ad => CountLoad(ad, -1));
        var (type, scene) = (ad.adConfig.adType, ad.adConfig.sceneName);
        if (GetAds(type, scene) is { } ads) ads.Add(ad);
        else _ads[type][scene] = [ad];
    }

    /// <summary>Puts a new unit into the place of all that are there, and loads it.</summary>
    public void Replace(BaseAd ad, AdConfig config)
    {
        config.OnLoaded();
        ad.Init(config);
        Clear(config.adType, config.sceneName);
        OnAdInit(ad);
        ad.LoadAd((int)AdLoadScenario.Initialization);
    }

    /// <summary>Gives up the units of a place.</summary>
    public void Clear(AdType adType, string adScene)
    {
        if (GetAds(adType, adScene) is not { } ads) return;
        foreach (var ad in ads) ad.DestroyAd();
        ads.Clear();
    }

    /// <summary>The units of a place, null when it never had one. The list is the manager's own.</summary>
    public List<BaseAd>? GetAds(AdType adType, string adScene) => _ads[adType].GetValueOrDefault(adScene);

    public IEnumerable<BaseAd> GetAdsReadOnly(AdType adType) => _ads[adType].Values.SelectMany(ads => ads);

    /// <summary>Those that can be shown now; null for a place without units.</summary>
    public List<BaseAd>? ReadyAds(AdType adType, string adScene) =>
        GetAds(adType, adScene) is { Count: > 0 } ads ? ads.FindAll(ad => ad.IsReady()) : null;

    /// <summary>Whether one can be shown now. Of banners that can't be said.</summary>
    public bool IsAdReady(AdType adType, string adScene) =>
        adType != AdType.Banner && GetAds(adType, adScene)?.Exists(ad => ad.IsReady()) == true;

    public void SetAdShowStrategy(AdShowStrategy strategy)
    {
        Log($"set show strategy : {strategy}");
        m_AdShowStrategy = strategy switch
        {
            AdShowStrategy.Priority => new AdPriorityShowStrategy(),
            AdShowStrategy.PlatformRate => new AdPlatformRateShowStrategy(),
            _ => m_AdShowStrategy,
        };
    }

    public void ShowBanner(string adScene)
    {
        if (GetAds(AdType.Banner, adScene)?.Find(ad => ad.IsReady()) is not { } banner) return;
        m_CurrentBanner = banner;
        banner.ShowAd();
        bannerShowing = true;
    }

    public void HideBanner()
    {
        m_CurrentBanner?.HideAd();
        bannerShowing = false;
    }

    /// <summary>The unit that is shown; null when none is ready.</summary>
    public BaseAd? ShowInter(string sceneName) => Show(AdType.Interstitial, sceneName);
    public BaseAd? ShowNative(string sceneName) => Show(AdType.Native, sceneName);

    /// <param name="callback">Is told, when one was shown, whether the player has earned the reward.</param>
    /// <returns>Whether one was shown.</returns>
    public bool ShowReward(string sceneName, Action<bool> callback)
    {
        if (Show(AdType.Reward, sceneName) is null) return false;
        onAdReward = callback;
        return true;
    }

    /// <summary>Tells who waits how the advertisement ended. Only the first answer counts.</summary>
    public void AnswerReward(bool earned)
    {
        if (onAdReward is not { } callback) return;
        onAdReward = null;
        // The screen that asked may have gone: the next advertisement is loaded all the same.
        Journal.Guard(() => callback(earned));
    }

    public void Log(string s, bool err = false) =>
        WrynFramework.Log.log($"[AdsMgrLog]:{s}", err ? new Color(1, 0, 0) : new Color(0.5f, 0.5f, 0.5f), LogFlag.AD);

    bool ReadConfigs(string configFile)
    {
        Log($"init config name:{configFile}");
        var file = Stage.Current.Assets.Read($"{configFile}.json");
        if (file is null)
        {
            Journal.Error("ad config asset null");
            file = Stage.Current.Assets.Read($"{DefaultConfig}.json");
        }
        var configs = file is null ? null : JsonHelper.ToObject<List<AdPlatformConfig>>(Encoding.UTF8.GetString(file));
        // Whatever is wrong with it, the game goes on without advertisements.
        m_AdPlatformConfigs = [];
        if (configs is null)
        {
            Journal.Error("ad config is null");
            return false;
        }
        try
        {
            foreach (var config in configs) config.OnLoaded();
        }
        catch (ArgumentException e)
        {
            Journal.Error($"The ad configuration names something unknown: {e.Message}");
            return false;
        }
        m_AdPlatformConfigs = configs;
        try
        {
            onAdConfigsLoaded?.Invoke(m_AdPlatformConfigs);
        }
        catch (Exception e)
        {
            Log($"onAdConfigsLoaded handler exception: {e}", true);
        }
        return true;
    }

    void CreateAdapter(AdPlatformConfig config, bool onlyPullRewardedAfterInit)
    {
        BaseAdPlatformAdapter? adapter = config.platform switch
        {
            AdPlatform.Max => new MaxAdapter(),
            AdPlatform.CloudX => new CloudXAdapter(),
            _ => null,
        };
        if (adapter is not null && m_PlatformAdapters.TryAdd(config.platform, adapter)) adapter.Init(config, onlyPullRewardedAfterInit);
    }

    BaseAd? Show(AdType type, string sceneName)
    {
        onAdPrepare?.Invoke(type);
        if (GetAds(type, sceneName) is not { } ads)
        {
            Log($"no {sceneName}");
            return null;
        }
        if (m_AdShowStrategy.ShowAd(ads) is { } shown) return shown;
        foreach (var ad in ads) ad.LoadAd((int)AdLoadScenario.ShowTiming);
        EventReportMgr.S.ReportEvent(AdReportEvents.ad_all_show_failed, new() { ["type"] = $"{type}".ToLowerInvariant() }, EventPlatform.Firebase);
        return null;
    }

    void CountLoad(BaseAd ad, int change)
    {
        var type = ad.adConfig.adType;
        if (type == AdType.Banner) return;
        var before = m_LoadsInFlight.GetValueOrDefault(type);
        var now = m_LoadsInFlight[type] = Math.Max(before + change, 0);
        if (before > 0 != now > 0) onAdLoadingStateChanged?.Invoke(type, now > 0);
    }
}
