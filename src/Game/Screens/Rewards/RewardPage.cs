/*
 * Plays the opening of a reward chest and books what it pays. A screen may lend its chest through
 * Init before the entrance starts; otherwise PlayEnterAnim has BringChest clone one below the
 * page. The chest moves to its place, opens, and fades while the rewards are still appearing. The
 * Log overrides send the page's events, partly through Report, which adds the next chest's size
 * and can be replaced by a subclass.
 */
using System.Numerics;
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>What is in the chest that wins fill.</summary>
public class RewardPage : BaseRewardPage
{
    static readonly Vector2 ChestPlace = new(0, -150);

    Skeleton? _box;
    Group? _boxCanvas;

    protected override RewardType[] Boosters => RewardChest.GetBoosters();

    /// <summary>The chest's mouth.</summary>
    protected override Vector2 Origin => ChestPlace + new Vector2(0, 60);

    /// <summary>Takes the chest of the screen, and gives it back empty.</summary>
    public void Init(Skeleton box, Group boxCanvas)
    {
        (_box, _boxCanvas) = (box, boxCanvas);
        // It stays in front of the buttons when it has faded.
        _boxCanvas.CatchesPointer = false;
    }

    protected override async Task PlayEnterAnim()
    {
        if (_box is null) BringChest();
        await PlayBoxMoveAnim(_box!.Node);
        _box.Play("animation");
        AudioHelper.S.PlaySoundShoot("ranking_board_down");
        await Wait.Seconds(0.5, Node.Destroyed);
        // Started but not awaited yet, so that the chest can fade half a second into the reveal.
        // The await at the end keeps the entrance from finishing before the rewards have.
        var reveal = PlayRewardAnim();
        await Wait.Seconds(0.5, Node.Destroyed);
        HideChest();
        await reveal;
    }

    protected override void Pay(int gainType, int times = 1)
    {
        // Collect follows the payout, so a payout that throws leaves the chest uncollected.
        base.Pay(gainType, times);
        RewardChest.Collect();
    }

    protected override void LogShowEvent() => EventHelper.LogEvent(FirebaseEvent.Ending_Gift_Page_Show);

    protected override void LogCollectEvent()
    {
        // For the collect event the type is the multiplier, 1 here; for the click event it tells
        // the buttons apart, 0 here and 1 for the advertisement's.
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

    protected virtual void Report(string name, int type) =>
        EventHelper.LogEvent(name, new() { ["type"] = type, ["process"] = GameVersionMgr.S.GetNextChestSize() });

    /// <summary>Where no screen has lent its chest, one comes up from below.</summary>
    void BringChest()
    {
        var chest = Stage.Current.Assets.Template("Chest").Clone(Node);
        (chest.LocalPosition, chest.Scale) = (new(0, -1100, 0), new(0.27f));
        // Init has to come before the skin is set, because it fills _box.
        Init(chest.Get<Skeleton>()!, chest.GetOrAdd<Group>());
        _box!.Skin = RewardChest.Skin;
    }

    void HideChest()
    {
        _box!.Node.ScaleTo(0.6f, 0.2f);
        _boxCanvas!.FadeTo(0, 0.3f);
    }

    Tween PlayBoxMoveAnim(Node chest)
    {
        // A lent chest may hang under another node, so it moves under this page before it flies.
        chest.SetParent(Node);
        chest.DoBezierMove(chest.Position, new(Node.ToWorld(ChestPlace), 0), 10, 0, 0.3f, 0).Ease(Ease.OutQuad);
        // The caller awaits this scaling, not the flight, before the chest opens.
        return chest.ScaleTo(1, 0.5f);
    }
}
