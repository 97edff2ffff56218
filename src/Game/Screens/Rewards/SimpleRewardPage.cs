namespace MainGame;

/// <summary>The gift for seven days with a win. After an advertisement it says how much there is now, and waits for the player.</summary>
public sealed class SimpleRewardPage : BaseRewardPage
{
    protected override RewardType[] Boosters =>
        [RewardType.Shuffle, GameVersionMgr.S.GetWinstreak32Group() == 3 ? RewardType.Undo : RewardType.Hint];

    protected override RewardAdScene GetAdScene() => RewardAdScene.DailySign;
    protected override string GetAdSceneName() => "simplereward";

    protected override Task PlayEnterAnim() => PlayRewardAnim();

    protected override void OnRewardShown()
    {
        collect.Node.Active = true;
        buttons.Interactable = true;
    }

    protected override void LogCollectEvent() => ReportClick(0);
    protected override void LogRewardGetEvent() => ReportClick(1);

    static void ReportClick(int type) =>
        EventReportMgr.S.ReportEvent(GameReportEvents.days7_reward_click, new() { ["click_type"] = type }, EventPlatform.Firebase);
}
