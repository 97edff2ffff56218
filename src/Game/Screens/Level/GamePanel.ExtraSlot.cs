/*
 * Handles the button that makes the tray one slot longer. A tap passes the checks, pays through
 * TryPay and leads to AddSlot, which records the use, flies a spark to the tray, expands it and
 * later hides the extra frame.
 */
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>The booster that adds a slot to the tray, once a level. Its button shows where the player's version has it.</summary>
public sealed partial class GamePanel
{
    const float ExtraFlightDuration = 0.7f, ExtraFrameDuration = 3;

    [Bind("GameArea/+BottomBtns/+Extra")] readonly MyButton Extra_MyButton = null!;
    [Bind("GameArea/+BottomBtns/+Extra")] readonly PropItem Extra_PropItem = null!;

    async Task OnExtraClick()
    {
        if (!CanUseProp || !GameBoard.IsCanShuffle() || GameBoard.HasFlyingCards || IsPropLocked(RewardType.Extra)) return;
        UIMgr.S.ClosePanel<GuidePanel_Extra>();
        // Comes before payment, so a second tap in a level costs nothing.
        if (LevelMgr.S.LevelCache.holderExpanded)
        {
            GameBoard.ShowToast("new_booster_toast");
            return;
        }
        if (TryPay(RewardType.Extra))
        {
            // Must follow TryPay: IsPropFree reads this mark, and setting it earlier would charge
            // for the free first use.
            UserMgr.S.MarkExtraEverUsed();
            await AddSlot();
        }
        ReportPropClick(RewardType.Extra);
    }

    async Task AddSlot()
    {
        LevelMgr.S.UseExtraProp();
        RefreshPropUI();
        // The hold covers flight and expansion, and is released before the 3 s until the frame
        // hides.
        using (GameBoard.Holds.Take(BoardWork.ExtraSlot))
        {
            await PlayExtraExpandEffect();
            await GameBoard.ExpandHolderCapacityWithAnim(Holder.Capacity + 1);
        }
        ScheduleHideExtraFrame(ExtraFrameDuration);
    }

    void ScheduleHideExtraFrame(float delay) => this.CallWithDelay(delay, Holder.HideExtraFrame);

    /// <summary>A spark flies from the button to the tray's end.</summary>
    async Task PlayExtraExpandEffect()
    {
        // Read before the expansion, so it is the end of the tray as it still stands.
        var place = Holder.GetLastSlotWorldPosition();
        if (EffectMgr.S.ShowUIEffectInPanel("eff_Fly_P2", Extra_PropItem.Node.Position, 1.2f, effectRoot, FlySortOrder) is { } spark)
            await spark.MoveTo(place, ExtraFlightDuration).Ease(Ease.InQuad);
        AudioHelper.S.PlaySoundShoot("sound_frameopen");
        EffectMgr.S.ShowUIEffectInPanel("eff_Suc_Item1", place, 1.5f, effectRoot, FlySortOrder);
    }
}
