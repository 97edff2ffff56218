using System.Diagnostics;

namespace SdkAdapter;

public sealed partial class AdsMgr
{
    readonly Dictionary<Action<AdType>, List<string>> m_OnAdLoadedRegisterStacks = [];
    Action<AdType>? m_OnAdLoaded;

    /// <summary>A unit has finished loading. Where each listener was registered is kept for when it fails.</summary>
    public event Action<AdType>? onAdLoaded
    {
        add
        {
            if (value is null) return;
            m_OnAdLoaded += value;
            if (!m_OnAdLoadedRegisterStacks.TryGetValue(value, out var stacks)) m_OnAdLoadedRegisterStacks[value] = stacks = [];
            stacks.Add($"{new StackTrace(1, true)}");
        }
        remove
        {
            if (value is null) return;
            m_OnAdLoaded -= value;
            if (!m_OnAdLoadedRegisterStacks.TryGetValue(value, out var stacks)) return;
            stacks.RemoveAt(stacks.Count - 1);
            if (stacks.Count == 0) m_OnAdLoadedRegisterStacks.Remove(value);
        }
    }

    /// <summary>Tells the listeners. One that fails keeps those after it from hearing, and its failure goes on to the caller.</summary>
    public void NotifyAdLoaded(AdType type)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(m_OnAdLoaded))
            try
            {
                listener(type);
            }
            catch (Exception e)
            {
                var (target, method) = (listener.Target?.GetType().FullName ?? "static", listener.Method);
                var stacks = m_OnAdLoadedRegisterStacks.TryGetValue(listener, out var known) ? string.Join("\n----\n", known) : "unknown";
                WrynFramework.Log.i("[AdsMgrLog]",
                    $"onAdLoaded handler exception. adType={type} target={target} method={method.DeclaringType?.FullName}.{method.Name}\n"
                    + $"registerStack:\n{stacks}\nexception:\n{e}");
                throw;
            }
    }

    /// <summary>Begins to load advertisements that pay, once in the life of an installation. From then on they are loaded by themselves.</summary>
    /// <param name="scene">Why now: <see cref="WantedSoon"/>, or an <see cref="AdLoadScenario"/>.</param>
    public void LoadReward(int scene)
    {
        if (GameData.S.GetGameState(Define.CanLoadRewardAd)) return;
        GameData.S.SetGameState(Define.CanLoadRewardAd, true);
        LoadMissing(AdType.Reward, scene);
    }

    public void LoadInter(int scene) => LoadMissing(AdType.Interstitial, scene);
    public void LoadNative(int scene) => LoadMissing(AdType.Native, scene);

    /// <summary>Loads all anew, those that are ready too.</summary>
    public void ForceLoadInter()
    {
        foreach (var ad in GetAdsReadOnly(AdType.Interstitial))
        {
            ad.ForceResetLoadState();
            ad.LoadAd((int)AdLoadScenario.AdConsumed);
        }
    }

    void CheckLoaded()
    {
        const int Reason = (int)AdLoadScenario.TimerCheck;
        var data = GameData.S;
        if (data.GetGameState(Define.CanLoadInterAd)) LoadInter(Reason);
        if (data.GetGameState(Define.CanLoadRewardAd)) LoadMissing(AdType.Reward, Reason);
        if (data.GetGameState(Define.CanLoadInterAd)) LoadNative(Reason);
    }

    void LoadMissing(AdType type, int scene)
    {
        foreach (var ad in GetAdsReadOnly(type))
            if (!ad.IsReady()) ad.LoadAd(scene);
    }
}
