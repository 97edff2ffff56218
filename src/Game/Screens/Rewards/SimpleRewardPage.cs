using Anvil;

namespace MainGame;

/// <summary>The gift for seven days with a win. An advertisement doubles it, and it is collected then.</summary>
public sealed class SimpleRewardPage : BaseRewardPage
{
    bool _isDoubled;

    protected override RewardAdScene GetAdScene() => RewardAdScene.DailySign;
    protected override string GetAdSceneName() => "simplereward";

    protected override void OnCreate()
    {
        base.OnCreate();
        AdsMgr.S.LoadReward(AdsMgr.WantedSoon);
    }

    protected override async Task PlayEnterAnim()
    {
        await Wait.Seconds(0.3, Node.Destroyed);
        await PlayRewardAnim();
    }

    protected override async Task DoRewardAd()
    {
        if (_isReceivedReward || _isDoubled) return;
        (_isDoubled, _animing) = (true, true);
        collect2.Node.Active = false;
        _addCount *= _rewardMultiplier;
        await PlayRewardFeedbackAnim(_addCount);
        _animing = false;
    }

    protected override void LogCollectEvent() => ReportClick(0);
    protected override void LogRewardGetEvent() => ReportClick(1);

    static void ReportClick(int type) =>
        EventReportMgr.S.ReportEvent(GameReportEvents.days7_reward_click, new() { ["click_type"] = type }, EventPlatform.Firebase);
}
