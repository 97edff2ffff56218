using WrynFramework;

namespace MainGame.Manager;

// Advertisements that a player asks for, and that pay.
public sealed partial class GameAdMgr
{
    /// <summary>How many seconds a player waits for one to load, and how often a day the reward comes all the same when none does.</summary>
    const int RewardRetries = 5, GiftsPerDay = 2;

    readonly Dictionary<string, object?> rewardAdData = [];
    int m_RewardAdTimerId = -1;

    /// <summary>A test would show this in place of a rewarded one. It is switched off, and nobody makes the unit.</summary>
    public MaxInterstitial? m_RewardInter;

    /// <summary>What the player asked for last.</summary>
    public RewardAdScene showingRewardAdScene { get; private set; }

    /// <summary>Whether the player gets the reward without waiting. Where there are no advertisements, always.</summary>
    public bool IsRewardReady() => AdsMgr.S.IsOff || AdsMgr.S.IsAdReady(AdType.Reward, Define.RewardScene);

    /// <summary>Shows an advertisement that pays. When none is there yet, the player waits for one for some seconds.</summary>
    /// <param name="callback">Is told once whether the reward was earned; never, when none came and the player was told so.</param>
    /// <returns>Whether one was there.</returns>
    public bool ShowReward(Action<bool>? callback, RewardAdScene scene)
    {
        showingRewardAdScene = scene;
        Prepare(AdReportEvents.game_reward_ad_prepare, rewardAdData, (int)scene);
        return DoShowReward(callback);
    }

    public bool DoShowReward(Action<bool>? callback)
    {
        if (callback is null) return false;
        if (AdsMgr.S.IsOff)
        {
            ThreadMgr.S.RunOnPlinthThread(() => callback(true));
            return true;
        }
        // The player asks for something else now.
        if (m_RewardAdTimerId != -1) EndRewardWait();
        if (TryShowReward(callback)) return true;
        UIMgr.S.OpenTopPanel<WaitingPanel>();
        m_RewardAdTimerId = Timer.S.Post2Scale(tick => RetryReward(tick, callback), 1, RewardRetries);
        return false;
    }

    bool TryShowReward(Action<bool> callback)
    {
        if (!AdsMgr.S.ShowReward(Define.RewardScene, callback)) return false;
        pauseByAd = true;
        return true;
    }

    void RetryReward(int tick, Action<bool> callback)
    {
        if (IsRewardReady())
        {
            EndRewardWait();
            TryShowReward(callback);
        }
        else if (tick == RewardRetries)
        {
            EndRewardWait();
            GiveWithoutAd(callback);
        }
    }

    /// <summary>That none came isn't the player's fault, unless there is no network.</summary>
    static void GiveWithoutAd(Action<bool> callback)
    {
        if (GameData.S.rewardAdWaitingCount < GiftsPerDay && GameUtility.IsOnLine())
        {
            GameData.S.AddRewardAdWaitingCount();
            callback(true);
        }
        else FloatMessagePanel.ShowFloatMsg(I18NMgr.GetCurStr("Toast_No_Net"));
    }

    void EndRewardWait()
    {
        UIMgr.S.ClosePanel<WaitingPanel>();
        Timer.S.Cancel(m_RewardAdTimerId);
        m_RewardAdTimerId = -1;
    }

    public bool IsTestInterReward() => false;
    void InitRewardInter() { }

    public void ShowRewardInter()
    {
        const int Reason = 8;
        if (m_RewardInter is null) return;
        if (m_RewardInter.IsReady()) m_RewardInter.ShowAd();
        else m_RewardInter.LoadAd(Reason);
    }
}
