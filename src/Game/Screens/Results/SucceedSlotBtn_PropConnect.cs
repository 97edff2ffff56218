/*
 * Spreads one draw of boosters over the row's ready-made cells and passes the tier's style on to
 * them.
 */
using Anvil;

namespace MainGame;

/// <summary>A row of the slot machine's reel: boosters that come together.</summary>
public class SucceedSlotBtn_PropConnect : Component
{
    public const float Height = 150;

    public SucceedSlotBtn_PropItem[] succeedSlotBtn_PropItems = [];

    public void SetData(IReadOnlyList<(RewardType Type, int Count)> items, int tier)
    {
        // Cells past the end of the items are switched off: two items in three cells hide the
        // third.
        foreach (var (i, cell) in succeedSlotBtn_PropItems.Index())
        {
            cell.Node.Active = i < items.Count;
            if (i < items.Count) cell.SetData(items[i].Type, items[i].Count, tier);
        }
    }

    /// <summary>One booster alone.</summary>
    public void SetData(RewardType type, int num, int tier) => SetData([(type, num)], tier);

    /// <summary>
    /// With no items each cell is switched off before the tier is used.
    /// </summary>
    public void HideAll() => SetData([], 0);

    public void SetTierStyle(int tier)
    {
        foreach (var cell in succeedSlotBtn_PropItems) cell.SetTierStyle(tier);
    }
}
