/*
 * Shows one booster's picture and count, and colours the count's outline by the machine's tier.
 */
using Anvil;
using WrynFramework;

namespace MainGame;

/// <summary>A booster on the slot machine's reel, and how many of it.</summary>
public class SucceedSlotBtn_PropItem : Component
{
    static readonly Color[] TierOutlineColors = [Color.Parse("#215D91"), Color.Parse("#7F3594"), Color.Parse("#AA5F17")];

    public Image icon = null!;
    public MyRichLabel count = null!;

    public void SetData(RewardType type, int num, int tier)
    {
        icon.Picture = GetIconByItemId(type);
        count.Text = $"x{num}";
        SetTierStyle(tier);
    }

    public static Picture GetIconByItemId(RewardType id) => GiftItem.PicturesOf(id).Icon;

    /// <summary>
    /// The tier is the index itself, so it must be 0 to 2; the reel fills its rows with 0 and
    /// restyles them later.
    /// </summary>
    public void SetTierStyle(int tier) => count.OutlineColor = TierOutlineColors[tier];
}
