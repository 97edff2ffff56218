using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>Shows boosters that the player has earned already. It goes by itself unless it has its button.</summary>
public sealed class BaseRewardPageFree : GiftPage
{
    const float AutoCollectDelay = 1.5f;

    public bool HasHint => Has(RewardType.Hint);
    public bool HasShuffle => Has(RewardType.Shuffle);
    public bool HasUndo => Has(RewardType.Undo);

    /// <param name="gift">What has no number isn't shown.</param>
    public void ShowRewardPage(IEnumerable<(RewardType Type, int Count)> gift, Action? onClose = null, bool showCollectButton = true)
    {
        Open([.. gift.Where(part => part.Count > 0)], onClose);
        // At once: nothing that ends the page may take them.
        Pay(FreeGain);
        collect.Node.Active = showCollectButton;
        PlayRewardAnim().Forget();
        if (!showCollectButton) this.CallWithDelay(AutoCollectDelay, Leave);
    }

    bool Has(RewardType type) => items.Items.Any(item => item.Type == type);
}
