using Anvil;
using Tilewren.Rules;
using WrynFramework;

namespace MainGame;

/// <summary>
/// Help for a player who hesitates: in level 1 a hint comes by itself; later a bubble names the booster that would help, and its
/// button asks for attention. For some players the button does so alone, and sooner.
/// </summary>
public sealed class IdleHelp(
    GameBoard board, GameGuide guide, GamePanel_Danmu bubble, PropItem hintButton, PropItem undoButton, Func<Task<bool>> showHint)
{
    const float AutoHintThreshold = 8, BoosterIconDelayOnBubble = 5;
    /// <summary>For players who have never used a hint, and for those who have.</summary>
    const float BoosterHintPreUseThreshold = 15, BoosterHintPostUseThreshold = 30;
    const float HintSuggestionPreUseThreshold = 8, HintSuggestionPostUseThreshold = 20;
    const int AutoHintMaxTriggers = 3, HandHintGuideMaxPerType = 2, KeptUseLevels = 10;

    /// <summary>Seconds without a move while one could be made.</summary>
    float _idleTime;
    int _autoHintTriggerCount;
    bool _hintBubbleTriggeredThisLevel, _undoBubbleTriggeredThisLevel;

    /// <summary>Whoever reads a dialog doesn't hesitate.</summary>
    public static bool IsReading => UIMgr.S.FindPanel<MaskPanel>() is not null;

    static bool IsAutoHintEnabled => LevelMgr.S is { Level: 1, GuideLevel: not (1 or 2) };

    /// <summary>Another attempt begins.</summary>
    public void InitAutoHintState() =>
        (_idleTime, _autoHintTriggerCount, _hintBubbleTriggeredThisLevel, _undoBubbleTriggeredThisLevel) = (0, 0, false, false);

    /// <summary>The player did something.</summary>
    public void ResetIdleTime() => _idleTime = 0;

    /// <summary>So much time was played.</summary>
    public void UpdateIdleTime(float delta)
    {
        if (!board.CanTouch || board.IsHinting()) return;
        var knowsHint = UserMgr.S.HasUsedHintProp;
        if (IsAutoHintEnabled)
        {
            if (IsIdleFor(AutoHintThreshold)) TriggerAutoHintAction().Forget();
        }
        else if (LevelMgr.S.IsGuideLevel()) return;
        else if (!GameVersionMgr.S.IsBoosterBubbleNew1())
        {
            if (IsIdleFor(knowsHint ? HintSuggestionPostUseThreshold : HintSuggestionPreUseThreshold)) PlayBoosterIconEffect(RewardType.Hint);
        }
        else if (board.MergeCount > 0 && board.CanHolderAcceptMore())
        {
            if (IsIdleFor(knowsHint ? BoosterHintPostUseThreshold : BoosterHintPreUseThreshold)) TriggerBoosterHintAction();
        }

        bool IsIdleFor(float threshold)
        {
            _idleTime += delta;
            if (_idleTime < threshold) return false;
            _idleTime = 0;
            return !IsReading;
        }
    }

    async Task TriggerAutoHintAction()
    {
        if (_autoHintTriggerCount < AutoHintMaxTriggers && await showHint())
        {
            _autoHintTriggerCount++;
            HandleAutoHintBlockerGuide();
        }
        else PlayBoosterIconEffect(RewardType.Hint);
    }

    /// <summary>Points at the tile that stands in the way of a hint. Twice for each way, then the player knows.</summary>
    public void HandleAutoHintBlockerGuide()
    {
        var data = GameData.S;
        MahjongItem? target = null;
        switch (board.TryGetHintGuideTarget())
        {
            case (var item, HintGuideType.Blocker) when data.handHintBlockerCount < HandHintGuideMaxPerType:
                data.AddHandHintBlockerCount();
                target = item;
                break;
            case (var item, HintGuideType.Covered) when data.handHintCoverCount < HandHintGuideMaxPerType:
                data.AddHandHintCoverCount();
                target = item;
                break;
        }
        guide.UpdateGuideTouch(target);
    }

    void TriggerBoosterHintAction() =>
        ShowHelp(RewardType.Hint, ref _hintBubbleTriggeredThisLevel, SaveData.BoosterHintUseLevels);

    /// <summary>One more tile fills the tray, and none on the board would make a pair.</summary>
    public void CheckBoosterUndoTrigger()
    {
        if (!GameVersionMgr.S.IsBoosterBubbleNew1() || LevelMgr.S.IsGuideLevel() || !SaveData.GuideFull || board.Board.MergeCount > 0 || !board.IsHolderFullAndUnmatchable()) return;
        ShowHelp(RewardType.Undo, ref _undoBubbleTriggeredThisLevel, SaveData.BoosterUndoUseLevels);
    }

    /// <summary>The words come once a level, and not to those who used the booster lately; the button shakes every time.</summary>
    void ShowHelp(RewardType type, ref bool shown, string useLevels)
    {
        if (shown || HasUsedBoosterPropInRecent3Levels(useLevels))
        {
            PlayBoosterIconEffect(type);
            return;
        }
        shown = true;
        var isHint = type == RewardType.Hint;
        bubble.ShowPropBubble(I18NMgr.GetCurStr(isHint ? "desc_hint_booster" : "desc_undo_booster"), type);
        EventReportMgr.S.ReportEvent(GameReportEvents.prop_bubble_show, new() { ["type"] = isHint ? 1 : 2 }, EventPlatform.Firebase);
        bubble.CallWithDelay(BoosterIconDelayOnBubble, () => PlayBoosterIconEffect(type));
    }

    void PlayBoosterIconEffect(RewardType type)
    {
        if (type == RewardType.Hint) hintButton.PlayTipAnim(GameVersionMgr.S.GetItemTipsGroup());
        else undoButton.PlayShakeAnim();
    }

    static bool HasUsedBoosterPropInRecent3Levels(string levels)
    {
        var level = LevelMgr.S.Level;
        return levels.Split(',').Any(part => int.TryParse(part, out var used) && used >= level - 2 && used <= level);
    }

    /// <summary>The player has used it: for some levels it needs no words.</summary>
    public static void RecordBoosterPropManualUse(RewardType type)
    {
        if (type == RewardType.Undo) SaveData.BoosterUndoUseLevels = AppendBoosterUseLevel(SaveData.BoosterUndoUseLevels);
        else SaveData.BoosterHintUseLevels = AppendBoosterUseLevel(SaveData.BoosterHintUseLevels);
    }

    static string AppendBoosterUseLevel(string levels) =>
        string.Join(',', levels.Split(',', StringSplitOptions.RemoveEmptyEntries).TakeLast(KeptUseLevels - 1).Append($"{LevelMgr.S.Level}"));
}
