using System.Numerics;
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>What is in the chest of the result screens, which give it their chest to open.</summary>
public class RewardPage : BaseRewardPage
{
    static readonly Vector2 ChestPlace = new(0, -150);

    Skeleton _box = null!;
    Group _boxCanvas = null!;

    /// <param name="rewardTarget">Where the boosters may fly.</param>
    public void Init(Skeleton box, Group boxCanvas, Node rewardTarget)
    {
        if (GameVersionMgr.S.IsAdReward()) _rewardTarget = rewardTarget;
        (_box, _boxCanvas) = (box, boxCanvas);
        // It stays in front of the buttons when it has faded.
        (_boxCanvas.Alpha, _boxCanvas.CatchesPointer) = (1, false);
        AdsMgr.S.LoadReward(AdsMgr.WantedSoon);
    }

    protected override async Task PlayEnterAnim()
    {
        await PlayBoxMoveAnim();
        _box.Play("animation");
        AudioHelper.S.PlaySoundShoot("ranking_board_down");
        await Wait.Seconds(1, Node.Destroyed);
        HideChest();
        await PlayRewardAnim();
    }

    Tween PlayBoxMoveAnim()
    {
        var chest = _box.Node;
        chest.SetParent(Node);
        chest.DoBezierMove(chest.Position, new(Node.ToWorld(ChestPlace), 0), 10, 0, 0.3f, 0).Ease(Ease.OutQuad);
        return chest.ScaleTo(1, 0.5f);
    }

    void HideChest()
    {
        _box.Node.ScaleTo(0.6f, 0.2f);
        _boxCanvas.FadeTo(0, 0.3f);
    }

    protected override void LogShowEvent() => EventHelper.LogEvent(FirebaseEvent.Ending_Gift_Page_Show);

    protected override void LogCollectEvent()
    {
        Report(GameReportEvents.pass_reward_collect, 1);
        Report(GameReportEvents.pass_reward_click, 0);
        EventHelper.LogEvent(FirebaseEvent.Ending_Gift_Page_Collect);
    }

    protected override void LogRewardClickEvent()
    {
        Report(GameReportEvents.pass_reward_click, 1);
        EventHelper.LogEvent(FirebaseEvent.Ending_Gift_Page_Click_Reward);
    }

    protected override void LogRewardSuccessEvent()
    {
        Report(GameReportEvents.pass_reward_collect, _rewardMultiplier);
        EventHelper.LogEvent(FirebaseEvent.Ending_Gift_Page_Reward_Suc);
    }

    protected override void LogRewardGetEvent() => EventHelper.LogEvent(FirebaseEvent.Pass_Level_Reward_Get);

    protected static void Report(string name, int type) =>
        EventHelper.LogEvent(name, new() { ["type"] = type, ["process"] = GameVersionMgr.S.GetNextChestSize() });
}
