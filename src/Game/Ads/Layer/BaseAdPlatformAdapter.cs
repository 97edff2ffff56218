using Anvil;
using WrynFramework;

namespace SdkAdapter;

/// <summary>Starts one service, makes the units that the configuration gives it, and begins to load them.</summary>
public abstract class BaseAdPlatformAdapter
{
    /// <summary>The game has its own start behind it before rewards are loaded.</summary>
    const float RewardLoadDelay = 10;

    bool m_InitRequested, m_OnlyPullRewardedAfterInit;
    IAdService _service = null!;

    public AdPlatformConfig PlatformConfig { get; private set; } = null!;
    public List<BaseAd> bannerAds { get; } = [];
    public List<BaseAd> interAds { get; } = [];
    public List<BaseAd> rewardAds { get; } = [];
    public List<BaseAd> nativeAds { get; } = [];
    /// <summary>The service runs and has its units.</summary>
    public bool inited { get; private set; }
    public bool isReady { get; private set; }

    protected AdapterInitRetryHelper? initRetryHelper { get; private set; }
    protected IAdService Service => _service;

    /// <summary>How the log names the service.</summary>
    protected abstract string Tag { get; }

    /// <summary>Starts the service. Only the first call does.</summary>
    /// <param name="onlyPullRewardedAfterInit">Leave full-screen advertisements between screens for later.</param>
    public virtual void Init(AdPlatformConfig config, bool onlyPullRewardedAfterInit)
    {
        if (m_InitRequested) return;
        (m_InitRequested, m_OnlyPullRewardedAfterInit, PlatformConfig) = (true, onlyPullRewardedAfterInit, config);
        _service = OutsideServices.S.Ads(config.platform);
        _service.Initialized += OnSdkInitialized;
        initRetryHelper = new(StartInitializationAttempt, HandleInitSuccess, HandleInitFailure);
        AdsMgr.S.Log($"init ad platform{config.platform}");
        initRetryHelper.Begin();
    }

    /// <summary>Makes the unit and files it with the manager; nothing for a kind that the service doesn't have.</summary>
    public void InitAd(AdConfig config)
    {
        if (CreateAd(config.adType) is not { } ad) return;
        ad.Init(config);
        AdsOf(config.adType)!.Add(ad);
        AdsMgr.S.OnAdInit(ad);
    }

    /// <summary>The first loads, as far as the player has come to where advertisements are shown.</summary>
    public void LoadAllAd(bool onlyPullRewardedAfterInit)
    {
        if (!onlyPullRewardedAfterInit && GameData.S.GetGameState(Define.CanLoadInterAd)) LoadAd(AdType.Interstitial);
        if (GameData.S.GetGameState(Define.CanLoadRewardAd)) LoadRewardsLater().Forget();

        async Task LoadRewardsLater()
        {
            await Wait.Seconds(RewardLoadDelay);
            LoadAd(AdType.Reward);
        }
    }

    /// <summary>Loads every unit of the kind.</summary>
    public void LoadAd(AdType type)
    {
        foreach (var ad in AdsOf(type) ?? []) ad.LoadAd((int)AdLoadScenario.Initialization);
    }

    protected abstract BaseAd? CreateAd(AdType type);
    protected virtual void ReportStart() { }
    protected abstract void LogResult(AdServiceStart result);
    protected abstract void Start();

    void StartInitializationAttempt()
    {
        AdsMgr.S.Log($"{Tag} init attempt {initRetryHelper?.CurrentAttempt}");
        Start();
    }

    void OnSdkInitialized(AdServiceStart result) => ThreadMgr.S.RunOnPlinthThread(() =>
    {
        LogResult(result);
        initRetryHelper?.NotifyAttemptResult(result.Success);
    });

    void HandleInitSuccess()
    {
        AdsMgr.S.Log($"{Tag} init success");
        ReportStart();
        // Two objects with one id would both book what its advertisements pay.
        foreach (var config in (PlatformConfig.adConfigs ?? []).DistinctBy(config => (config.adType, config.adUnit)))
            if (config.adType != AdType.Interstitial || !GameAdMgr.S.IsInterCountMax()) InitAd(config);
        LoadAllAd(m_OnlyPullRewardedAfterInit);
        inited = isReady = true;
        AdsMgr.S.onAdapterInitSuc?.Invoke();
        _service.Initialized -= OnSdkInitialized;
        initRetryHelper?.Dispose();
        initRetryHelper = null;
    }

    void HandleInitFailure()
    {
        AdsMgr.S.Log($"{Tag} init failed after retries");
        AdsMgr.S.onAdapterInitFailed?.Invoke();
    }

    List<BaseAd>? AdsOf(AdType type) => type switch
    {
        AdType.Banner => bannerAds,
        AdType.Interstitial => interAds,
        AdType.Reward => rewardAds,
        AdType.Native => nativeAds,
        _ => null,
    };
}
