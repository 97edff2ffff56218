/*
 * Handles taps on the undo, shuffle and hint buttons and decides what each booster button shows. A
 * tap is dropped while the game can't take a booster; otherwise the handler settles the price,
 * lets GameBoard do the work and reports the tap. Undo and shuffle pay through TryPay before they
 * act, while a hint is charged only after it was shown. The extra slot's handler shares
 * CanUseProp, TryPay and the button states kept here.
 */
using WrynFramework;

namespace MainGame;

/// <summary>The booster buttons below the tray.</summary>
public sealed partial class GamePanel
{
    [Bind("GameArea/+BottomBtns/+Undo")] readonly MyButton Undo_MyButton = null!;
    [Bind("GameArea/+BottomBtns/+Shuffle")] readonly MyButton Shuffle_MyButton = null!;
    [Bind("GameArea/+BottomBtns/+Shuffle")] readonly PropItem Shuffle_PropItem = null!;
    [Bind("GameArea/+BottomBtns/+Hint")] readonly MyButton Hint_MyButton = null!;
    [Bind("GameArea/+BottomBtns/+Hint")] readonly PropItem Hint_PropItem = null!;

    [Bind("GameArea/+BottomBtns/+Undo")] public readonly PropItem Undo_PropItem = null!;

    /// <summary>A booster is at work: the others wait.</summary>
    public bool m_IsUsingProp => GameBoard.Holds.Any(BoardWork.StopsBoosters);

    /// <summary>
    /// Switches the Booster hold alone: after a call with false, m_IsUsingProp stays true as long
    /// as another hold that stops boosters is there.
    /// </summary>
    public void SetUsingProp(bool isUsing) => GameBoard.Holds.Switch(BoardWork.Booster, isUsing);

    bool CanUseProp => _entered && gameState == GameState.Gaming && !m_IsUsingProp;

    /// <summary>Once the last tiles are on their way, no booster could do anything for them.</summary>
    bool HasTilesToHelpWith => GameBoard.GetBoardOnlyMahjongCount() > 0;

    /// <summary>
    /// The unlock level itself counts as open: with unlock level 5, level 4 is locked and level 5
    /// is not.
    /// </summary>
    static bool IsPropLocked(RewardType type) => LevelMgr.S.Level < UserMgr.GetUnlockLevel(type);

    /// <summary>
    /// The guarded arm must come first, so that guide levels are judged by their kind and not by
    /// the level number. Elsewhere the last free level is included. Shuffle falls to the default
    /// and is never free.
    /// </summary>
    static bool IsPropFree(RewardType type) => type switch
    {
        RewardType.Extra => !UserMgr.S.ExtraEverUsed,
        RewardType.Undo or RewardType.Hint when LevelMgr.S.IsGuideLevel() => LevelMgr.S.IsExtendedGuideLevel(),
        RewardType.Undo or RewardType.Hint => LevelMgr.S.Level <= GameVersionMgr.S.GetLastFreeLevel(),
        _ => false,
    };

    static string GetPropLockText(RewardType type) => $"Lv{UserMgr.GetUnlockLevel(type)}";

    static int GetPropCount(RewardType type) => type switch
    {
        RewardType.Undo => UserMgr.S.Undo,
        RewardType.Shuffle => UserMgr.S.Shuffle,
        RewardType.Hint => UserMgr.S.Hint,
        RewardType.Extra => UserMgr.S.Extra,
        _ => 0,
    };

    void RefreshPropUI()
    {
        UpdatePropItem(Hint_PropItem, RewardType.Hint);
        UpdatePropItem(Shuffle_PropItem, RewardType.Shuffle);
        UpdatePropItem(Undo_PropItem, RewardType.Undo);
        UpdatePropItem(Extra_PropItem, RewardType.Extra);
    }

    /// <summary>
    /// The order sets which state wins: locked, then the tray already extended, then free, then the
    /// count. An extra slot that is still free shows gray once the tray has it.
    /// </summary>
    static void UpdatePropItem(PropItem view, RewardType type)
    {
        if (IsPropLocked(type)) view.SetLocked(GetPropLockText(type));
        else if (type == RewardType.Extra && LevelMgr.S.LevelCache.holderExpanded) view.SetGray();
        else if (IsPropFree(type)) view.SetFree();
        else view.UpdateCount(GetPropCount(type));
    }

    void OnUndoClick()
    {
        if (!CanUseProp) return;
        // Checked before TryPay, so an undo that can't happen costs nothing.
        if (!GameBoard.CanUndo())
        {
            GameBoard.ShowToast("No_valid_tiles");
            return;
        }
        if (TryPay(RewardType.Undo))
        {
            GameBoard.Undo();
            IdleHelp.RecordBoosterPropManualUse(RewardType.Undo);
        }
        // Runs also when TryPay opened the panel instead. The count sent is the one after payment:
        // a player with 3 who pays reports 2.
        ReportPropClick(RewardType.Undo);
    }

    void OnShuffleClick()
    {
        if (!CanUseProp || !GameBoard.IsCanShuffle() || !GameBoard.HasTilesToShuffle() || IsPropLocked(RewardType.Shuffle)) return;
        if (TryPay(RewardType.Shuffle)) GameBoard.Shuffle();
        ReportPropClick(RewardType.Shuffle);
    }

    async Task OnHintClick()
    {
        if (!CanUseProp || !GameBoard.IsCanShuffle() || !HasTilesToHelpWith) return;
        Hint_PropItem.KillBounceAndReset();
        _idleHelp.ResetIdleTime();
        if (GameBoard.IsHinting())
        {
            GameBoard.ShowToast("Toast_Click_Hint");
            EventHelper.LogEvent(FirebaseEvent.Toast_Many_Hint);
            return;
        }
        // Read once before the wait, so the stock check and the later charge follow the same
        // answer. TryPay doesn't fit here because it would charge before a pair is known.
        var free = IsPropFree(RewardType.Hint);
        if (!free && UserMgr.S.Hint <= 0)
        {
            OpenPropPanel(RewardType.Hint);
            return;
        }

        // Paid for only when there is one.
        if (await ShowHint(recordUsage: true))
        {
            if (!free) UserMgr.S.UseProp(RewardType.Hint);
            UserMgr.S.MarkHintPropUsed();
            IdleHelp.RecordBoosterPropManualUse(RewardType.Hint);
            _idleHelp.HandleAutoHintBlockerGuide();
        }
        else TriggerHintSuggestionShake();
        ReportPropClick(RewardType.Hint);
    }

    /// <summary>There is no pair: the other boosters say that they can help.</summary>
    void TriggerHintSuggestionShake()
    {
        // Undo shakes in any case, shuffle only from its unlock level on.
        Undo_PropItem.PlayShakeAnim();
        if (!IsPropLocked(RewardType.Shuffle)) Shuffle_PropItem.PlayShakeAnim();
    }

    async Task<bool> ShowHint(bool recordUsage)
    {
        // One group sees the sparks only with hints that come by themselves.
        var flies = GameVersionMgr.S.GetHintAnimationGroup() switch { 1 => !recordUsage, 2 => true, _ => false };
        // In group 1 a tapped hint (recordUsage true) ends here, while one that comes by itself
        // flies. Hint is handed recordUsage; the flying way below counts the use itself, and only
        // if a hint was shown.
        if (!flies) return GameBoard.Hint(recordUsage);
        // Kept until the method returns, and released also when the flight throws.
        using var hold = GameBoard.Holds.Take(BoardWork.Hint);
        var shown = await GameBoard.HintWithFlyEffect(Hint_PropItem.Node.Position, effectRoot);
        if (shown && recordUsage) LevelMgr.S.UseHint();
        return shown;
    }

    /// <summary>Takes one of the player's boosters, if it isn't free. Offers more when there is none.</summary>
    bool TryPay(RewardType type)
    {
        // Free use leaves the stock untouched, so a player with 0 still gets the booster.
        if (IsPropFree(type)) return true;
        if (GetPropCount(type) <= 0)
        {
            OpenPropPanel(type);
            return false;
        }
        UserMgr.S.UseProp(type);
        return true;
    }

    /// <summary>
    /// In the version with ad rewards the panel also gets a callback that notes this type for the
    /// reward's flight.
    /// </summary>
    void OpenPropPanel(RewardType type)
    {
        if (GameVersionMgr.S.IsAdReward()) UIMgr.S.OpenPanel<PropPanel_NewAnim>(type, () => SetPendingAdRewardFly(type));
        else UIMgr.S.OpenPanel<PropPanel>(type);
    }

    static void ReportPropClick(RewardType type)
    {
        EventHelper.LogEvent(FirebaseEvent.Prop_Click(type));
        GameReportHelper.S.ReportPropClick(type, GetPropCount(type));
    }
}
