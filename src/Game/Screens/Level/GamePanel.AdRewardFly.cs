/*
 * Delays the refresh of the booster buttons until the earned card has landed.
 * SetPendingAdRewardFly stores a type, and the next OnUpdatePropEvent uses it up and plays the
 * card; without a stored type the buttons refresh at once. The type must therefore be set before
 * the inventory changes.
 */
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>Boosters that an advertisement earned: a card shows them, and flies into their button.</summary>
public sealed partial class GamePanel
{
    const float AdRewardFlyDuration = 0.35f, CardDelay = 0.25f, CardPopDuration = 0.3f, CardHold = 1;
    const int AdRewardFlySortOrder = 1050;

    RewardType? _pendingAdRewardFlyType;

    /// <summary>These boosters are about to come: the next change of the inventory is theirs.</summary>
    public void SetPendingAdRewardFly(RewardType type) => _pendingAdRewardFlyType = type;

    public bool HasPendingAdRewardFly() => _pendingAdRewardFlyType is not null;

    void OnUpdatePropEvent()
    {
        if (HasPendingAdRewardFly()) TryPlayAdRewardFlyAnim().Forget();
        else RefreshPropUI();
    }

    public async Task TryPlayAdRewardFlyAnim()
    {
        if (_pendingAdRewardFlyType is not { } type) return;
        // Cleared before the first wait, so a change of the inventory during the 1.9 s of
        // animation (0.25 + 0.3 + 1 + 0.35) refreshes plainly instead of starting a second card.
        _pendingAdRewardFlyType = null;
        // Behind the end of a level nobody would see it.
        if (gameState == GameState.Gaming && GetPropItemByType(type) is { } button) await PlayAdRewardFlyAnim(button.Node, type);
        else RefreshPropUI();
    }

    async Task PlayAdRewardFlyAnim(Node target, RewardType rewardType)
    {
        // Held for the whole animation; using releases it after the finally block, even when a
        // wait throws.
        using var hold = GameBoard.Holds.Take(BoardWork.Mask);
        var page = ((Node)LoadPageRes("FlyRewardPage")!).Clone(effectRoot).Get<FlyRewardPage>()!;
        try
        {
            var item = page.item;
            SetFlyRewardSprites(item, rewardType);
            item.Node.Scale = new(0);
            await WaitForSeconds(CardDelay);
            AudioHelper.S.PlaySoundShoot("sound_flyreward");
            await item.Node.ScaleTo(1, CardPopDuration).Ease(Ease.OutBack);
            await WaitForSeconds(CardHold);
            // Not awaited, so the background fades during the flight, which takes equally long.
            _ = page.bg.FadeTo(0, AdRewardFlyDuration);
            item.txt.Node.Active = false;
            await item.Node.MoveTo(target, AdRewardFlyDuration).Ease(Ease.InQuad);
            AudioHelper.S.PlaySoundShoot("sound_flydone");
            EffectMgr.S.ShowUIEffectInPanel("eff_Suc_Item1", target.Position, 1.5f, effectRoot, AdRewardFlySortOrder);
            _ = target.PunchScale(new(0.2f), 0.3f, vibrato: 5, elasticity: 0.5f);
        }
        finally
        {
            // In finally, so that an interrupted animation neither leaves the page behind nor the
            // buttons with an old count.
            page.Node.Destroy();
            RefreshPropUI();
        }
    }

    /// <summary>
    /// Null means that the type has no button here; the caller then only refreshes.
    /// </summary>
    PropItem? GetPropItemByType(RewardType type) => type switch
    {
        RewardType.Undo => Undo_PropItem,
        RewardType.Shuffle => Shuffle_PropItem,
        RewardType.Hint => Hint_PropItem,
        RewardType.Extra => Extra_PropItem,
        _ => null,
    };

    static void SetFlyRewardSprites(FlyRewardItem item, RewardType type)
    {
        (item.iconBg.Picture, item.icon.Picture) = GiftItem.PicturesOf(type);
        item.txt.Text = $"x{PropPanel.GetRewardCount(type)}";
    }
}
