using Anvil;

namespace MainGame;

/// <summary>Offers a magnet to a player who finds no pair for a while. The first one ever is a gift, others cost an advertisement.</summary>
public sealed class FlyingMagnetOffer
{
    const float ThresholdBeforeFirstElimination = 30, ThresholdAfterFirstElimination = 20, ItemShowDuration = 15;
    const int MaxTriggerPerLevel = 3, LastLevelWithoutMagnet = 20;

    readonly FlyMagnet _view;
    readonly GameBoard _board;
    float _noEliminationTimer;
    bool _hasFirstElimination;
    int _flyingItemTriggerCount;

    /// <summary>Counts down while the magnet is on the screen; 0 when it isn't.</summary>
    float _flyingItemTime;

    public FlyingMagnetOffer(FlyMagnet view, GameBoard board)
    {
        (_view, _board) = (view, board);
        view.SetClickCallback(OnFlyingItemClick);
    }

    /// <summary>The last tiles may be on their way.</summary>
    bool IsNothingLeftToPull => _board.GetBoardOnlyMahjongCount() == 0;

    static bool IsFlyingItemUnlocked => GameVersionMgr.S.IsFlyingItem() && LevelMgr.S.Level > LastLevelWithoutMagnet;

    /// <summary>A pair left the board.</summary>
    public void OnEliminationForFlyingItem() => (_hasFirstElimination, _noEliminationTimer) = (true, 0);

    public void ResetFlyingItemState()
    {
        (_noEliminationTimer, _hasFirstElimination, _flyingItemTriggerCount, _flyingItemTime) = (0, false, 0, 0);
        _view.Hide(immediate: true);
    }

    /// <summary>So much time was played.</summary>
    public void UpdateFlyingItem(float delta)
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
        _noEliminationTimer = 0;
        TryTriggerFlyingItem();
    }

    void TryTriggerFlyingItem()
    {
        if (IdleHelp.IsReading || IsNothingLeftToPull || GameData.S.flyingItemFirstFreeUsed && !GameAdMgr.S.IsRewardReady()) return;
        _flyingItemTime = ItemShowDuration;
        _flyingItemTriggerCount++;
        _view.SetMode(free: !GameData.S.flyingItemFirstFreeUsed);
        _view.FlyIn(() => _view.StartProgress(ItemShowDuration));
    }

    void HideFlyingItem()
    {
        (_flyingItemTime, _noEliminationTimer) = (0, 0);
        _view.Hide(immediate: false);
    }

    void OnFlyingItemClick()
    {
        if (_flyingItemTime <= 0 || IsNothingLeftToPull) return;
        if (!GameData.S.flyingItemFirstFreeUsed) UseFlyingItem().Forget();
        else GameAdMgr.S.ShowReward(earned =>
        {
            if (earned) UseFlyingItem().Forget();
        }, RewardAdScene.FlyingItem);
    }

    async Task UseFlyingItem()
    {
        HideFlyingItem();
        // Paid for with the pairs that it takes, in the same moment.
        if (!await _board.ComeToRest() || !_board.UseMagnet()) return;
        GameData.S.SetFlyingItemFirstFreeUsed(true);
        LevelMgr.S.UseFlyItem();
        GameReportHelper.S.ReportPropUse(RewardType.FlyingItem);
    }
}
