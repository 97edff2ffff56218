/*
 * Builds the debug window's snapshots from AdsMgr. Capture lists the configured services first,
 * then sorts the ads into them, hooking each ad when it is first seen so that later events keep
 * m_ReadyAds up to date. The pool test connects through two static delegates, one that supplies
 * its state and one that takes commands, and failures in either are logged and go no further.
 */
namespace SdkAdapter.AdDebugViewer;

/// <summary>
/// Copies the state of the ad layer for the debug overlay, and connects it with the pool test. It hears from each unit it has seen
/// whether that is ready: the unit's own answer could set things in motion.
/// </summary>
public sealed class AdsMgrSnapshotProvider : IAdDebugSnapshotProvider
{
    static readonly AdType[] Types = [AdType.Banner, AdType.Interstitial, AdType.Reward, AdType.Native];

    /// <summary>
    /// Static, so the pool test can register without a provider at hand; null takes the
    /// registration back.
    /// </summary>
    static Func<AdDebugZerkPoolInfo?>? s_ZerkPoolSource;
    static Action<string>? s_ZerkPoolCommandHandler;

    /// <summary>
    /// Ads whose events are hooked already, so that repeated captures don't subscribe again.
    /// </summary>
    readonly HashSet<BaseAd> m_KnownAds = [];
    readonly HashSet<BaseAd> m_ReadyAds = [];

    public static void SetZerkPoolSource(Func<AdDebugZerkPoolInfo?>? source) => s_ZerkPoolSource = source;
    public static void SetZerkPoolCommandHandler(Action<string>? handler) => s_ZerkPoolCommandHandler = handler;

    public static void InvokeZerkPoolCommand(string command)
    {
        if (s_ZerkPoolCommandHandler is null)
        {
            AdsMgr.S.Log($"[AdDebug] ZerkPool command handler not registered: {command}", true);
            return;
        }
        try
        {
            s_ZerkPoolCommandHandler(command);
        }
        catch (Exception e)
        {
            AdsMgr.S.Log($"[AdDebug] ZerkPool command '{command}' threw: {e}", true);
        }
    }

    /// <summary>A new snapshot each time. What goes wrong is said in it.</summary>
    public AdDebugSnapshot Capture()
    {
        var snapshot = new AdDebugSnapshot { capturedAtUtc = DateTime.UtcNow };
        try
        {
            var ads = AdsMgr.S;
            snapshot.adsMgrReady = ads.Inited;
            snapshot.injectedDRevInter = ads.DebugGetInjectedDRevenue(AdType.Interstitial);
            snapshot.injectedDRevReward = ads.DebugGetInjectedDRevenue(AdType.Reward);
            // For finding a service by its key; the snapshot's list keeps the order in which they
            // are shown.
            var platforms = new Dictionary<AdPlatform, AdDebugPlatform>();
            foreach (var config in ads.PlatformConfigsReadOnly ?? [])
            {
                var adapter = ads.GetPlatConfig(config.platform);
                snapshot.platforms.Add(platforms[config.platform] = new()
                {
                    platform = $"{config.platform}", appId = config.appId ?? "", enable = config.enable,
                    adapterInited = adapter?.inited == true, adapterReady = adapter?.isReady == true,
                });
            }
            // An ad that is returned for several types is listed once.
            foreach (var ad in Types.SelectMany(ads.GetAdsReadOnly).Distinct())
            {
                EnsureHooked(ad);
                // An ad without configuration is listed under Admob.
                var platform = ad.adConfig?.platform ?? AdPlatform.Admob;
                // A service that has ads but no entry in the configuration gets one here, with an
                // empty app id and neither inited nor ready.
                if (!platforms.TryGetValue(platform, out var listed))
                    snapshot.platforms.Add(listed = platforms[platform] = new() { platform = $"{platform}", enable = true });
                listed.units.Add(BuildItem(ad));
            }
            snapshot.zerkPool = ReadZerkPool();
        }
        catch (Exception e)
        {
            // Services and units collected before the exception stay in the snapshot, beside the
            // message.
            snapshot.errorMessage = $"capture exception: {e}";
        }
        return snapshot;
    }

    void EnsureHooked(BaseAd ad)
    {
        if (!m_KnownAds.Add(ad)) return;
        // Subscribed before the question below, so a load that ends in between isn't missed.
        ad.RegisterAdLoadSuccess(ad => m_ReadyAds.Add(ad));
        ad.RegisterAdLoadFailed(ad => m_ReadyAds.Remove(ad));
        ad.RegisterAdLifeClose((ad, _) => m_ReadyAds.Remove(ad));
        try
        {
            // Asked just once for each ad, to learn of loads that ended before the hooks were
            // there; from then on the events decide.
            if (ad.IsReady()) m_ReadyAds.Add(ad);
        }
        catch (Exception)
        {
            // Then it isn't.
        }
    }

    /// <summary>
    /// Readiness comes from m_ReadyAds, not from the ad. A request time of DateTime.MinValue
    /// becomes null, which keeps the row from counting the seconds since year 1.
    /// </summary>
    AdDebugAdUnit BuildItem(BaseAd ad)
    {
        var unit = new AdDebugAdUnit
        {
            layer = ad.layer, isLoading = ad.IsLoading, isReady = m_ReadyAds.Contains(ad), lastLoadScene = ad.LastLoadScene,
            retryCount = ad.TryReloadCount, retryMax = ad.TryReloadMax, loadRevenue = ad.loadRevenue, loadedNetwork = ad.loadedNetwork,
            requestTimeUtc = ad.requestTime == DateTime.MinValue ? null : ad.requestTime,
            lastErrorCode = ad.lastErrorCode, lastErrorMessage = ad.lastErrorMessage,
        };
        // Without configuration initialized stays false, so the status will be NotInitialized
        // whatever else is set.
        if (ad.adConfig is { } config)
            (unit.initialized, unit.platform, unit.adType, unit.scene, unit.adUnit, unit.priority) =
                (true, $"{config.platform}", $"{config.adType}", config.sceneName, config.adUnit, config.priority);
        // Has to come last, as it reads the fields filled above.
        unit.status = unit.ComputeStatus();
        return unit;
    }

    /// <summary>
    /// Has its own catch, so a failing source costs only the pool's bar and doesn't mark the whole
    /// snapshot as failed.
    /// </summary>
    static AdDebugZerkPoolInfo? ReadZerkPool()
    {
        try
        {
            return s_ZerkPoolSource?.Invoke();
        }
        catch (Exception e)
        {
            AdsMgr.S.Log($"[AdDebug] ZerkPool source threw: {e}", true);
            return null;
        }
    }
}
