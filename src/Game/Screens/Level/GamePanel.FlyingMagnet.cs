/*
 * Offers a magnet to a player who goes too long without a pair, and uses it on the board once
 * tapped. UpdateFlyingItem drives this with time: a call runs either the shown magnet's countdown
 * or the idle timer, not both. A full idle timer leads to TryTriggerFlyingItem; a tap leads
 * through OnFlyingItemClick to UseFlyingItem, at once for the gift, else after an earned reward.
 * ResetFlyingItemState has to run for each level, or the count of offers carries over.
 */
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The magnet that comes to a player who finds no pair for a while. The first one is a gift, others cost an advertisement.</summary>
public sealed partial class GamePanel
{
    const float ThresholdBeforeFirstElimination = 30, ThresholdAfterFirstElimination = 20, ItemShowDuration = 15, LongestMagnetWait = 5;
    const int MaxTriggerPerLevel = 3, LastLevelWithoutMagnet = 20;

    [Bind] readonly FlyMagnet FlyMagnet = null!;

    float _noEliminationTimer;
    bool _hasFirstElimination;
    int _flyingItemTriggerCount;

    /// <summary>Counts down while the magnet is on the screen; 0 when it isn't.</summary>
    float _flyingItemTime;

    /// <summary>
    /// Level 21 is the first that can have one.
    /// </summary>
    static bool IsFlyingItemUnlocked => GameVersionMgr.S.IsFlyingItem() && LevelMgr.S.Level > LastLevelWithoutMagnet;

    /// <summary>A pair left the board.</summary>
    public void OnEliminationForFlyingItem() => (_hasFirstElimination, _noEliminationTimer) = (true, 0);

    void ResetFlyingItemState()
    {
        (_noEliminationTimer, _hasFirstElimination, _flyingItemTriggerCount, _flyingItemTime) = (0, false, 0, 0);
        FlyMagnet.Hide(immediate: true);
    }

    void UpdateFlyingItem(float delta)
    {
        if (_flyingItemTime > 0)
        {
            _flyingItemTime -= delta;
            if (_flyingItemTime <= 0) HideFlyingItem();
            return;
        }
        if (!IsFlyingItemUnlocked || _flyingItemTriggerCount >= MaxTriggerPerLevel) return;
        _noEliminationTimer += delta;
        if (_noEliminationTimer < (_hasFirstElimination ? ThresholdAfterFirstElimination : ThresholdBeforeFirstElimination)) return;
        // Cleared before the attempt: a refused one waits the whole 20 or 30 seconds again instead
        // of being retried at the next update, and doesn't count towards the three.
        _noEliminationTimer = 0;
        TryTriggerFlyingItem();
    }

    void TryTriggerFlyingItem()
    {
        // An advertisement has to be ready only once the gift is used: && binds before ||.
        if (IsReading || GameData.S.flyingItemFirstFreeUsed && !GameAdMgr.S.IsRewardReady()) return;
        _flyingItemTime = ItemShowDuration;
        _flyingItemTriggerCount++;
        FlyMagnet.SetMode(free: !GameData.S.flyingItemFirstFreeUsed);
        FlyMagnet.FlyIn(() => FlyMagnet.StartProgress(ItemShowDuration));
    }

    void HideFlyingItem()
    {
        (_flyingItemTime, _noEliminationTimer) = (0, 0);
        FlyMagnet.Hide(immediate: false);
    }

    void OnFlyingItemClick()
    {
        if (_flyingItemTime <= 0) return;
        if (GameData.S.flyingItemFirstFreeUsed)
        {
            GameAdMgr.S.ShowReward(earned =>
            {
                if (earned) UseFlyingItem().Forget();
            }, RewardAdScene.FlyingItem);
            return;
        }
        GameData.S.SetFlyingItemFirstFreeUsed(true);
        UseFlyingItem().Forget();
    }

    async Task UseFlyingItem()
    {
        // Comes first because it zeroes the countdown: a second tap then ends at the check in
        // OnFlyingItemClick.
        HideFlyingItem();
        LevelMgr.S.UseFlyItem();
        GameReportHelper.S.ReportPropUse(RewardType.FlyingItem);
        m_IsUsingProp = true;
        try
        {
            // The board refuses while anything moves on it, and the magnet would be lost.
            var end = Stage.Current.Clock.Time + LongestMagnetWait;
            // Ends after five seconds even if the board still refuses; UseMagnet is called all the
            // same.
            await Wait.Until(() => GameBoard.CanUseMagnet || Stage.Current.Clock.Time >= end, Node.Destroyed);
            await GameBoard.UseMagnet();
        }
        finally
        {
            m_IsUsingProp = false;
        }
    }
}
