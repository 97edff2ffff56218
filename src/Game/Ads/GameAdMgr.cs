using System.Collections;
using Anvil;
using WrynFramework;

namespace MainGame.Manager;

/// <summary>
/// Decides about advertisements. Those that a player asks for are a card in the window for now; none come uninvited. Whoever asks
/// is told in a later frame.
/// </summary>
public sealed partial class GameAdMgr : TSingleton<GameAdMgr>
{
    const int RewardRetries = 5, GiftsPerDay = 2;

    /// <summary>Whether there is something to show. Tests switch it off.</summary>
    public bool HasReward { get; set; } = true;

    public IEnumerator Init()
    {
        yield break;
    }

    public bool IsRewardReady() => HasReward;
    public bool IsInterReady() => false;

    public void ShowBanner() { }

    /// <summary>A moment for an advertisement before what follows.</summary>
    public void TryShowLevelInter(InterAdScene scene, Action callback) => callback();
    public void TryShowHomeInter(Action callback) => callback();

    /// <summary>Shows an advertisement that pays. False when none is there yet: then the player waits for one for some seconds.</summary>
    /// <param name="callback">Is told whether the reward was earned.</param>
    public bool ShowReward(Action<bool> callback, RewardAdScene scene)
    {
        EventHelper.LogEvent(FirebaseEvent.game_reward_ad_prepare, new() { ["language"] = $"{I18NMgr.S.language}", ["scene"] = (int)scene });
        if (IsRewardReady())
        {
            Show(callback);
            return true;
        }
        WaitForReward(callback).Forget();
        return false;
    }

    static void Show(Action<bool> callback) => UIMgr.S.OpenTopPanel<RewardAdPanel>((bool earned) =>
    {
        AnalyseData.S.AddRewardCount();
        GameReportHelper.S.ReportAdCount();
        callback(earned);
    });

    async Task WaitForReward(Action<bool> callback)
    {
        UIMgr.S.OpenTopPanel<WaitingPanel>();
        for (var i = 0; i < RewardRetries && !IsRewardReady(); i++) await Wait.RealSeconds(1);
        UIMgr.S.ClosePanel<WaitingPanel>();
        var data = GameData.S;
        if (IsRewardReady()) Show(callback);
        else if (data.rewardAdWaitingCount < GiftsPerDay && GameUtilities.NetAvailable)
        {
            // It isn't the player's fault.
            data.AddRewardAdWaitingCount();
            callback(true);
        }
        else
        {
            PanelHelper.ShowMessage(I18NMgr.GetCurStr("Toast_No_Net"));
            callback(false);
        }
    }
}
