using Anvil;

namespace MainGame;

/// <summary>The boosters of a gift side by side, as many as it has kinds.</summary>
public sealed class GiftRow : Component
{
    public IReadOnlyList<GiftItem> Items { get; private set; } = [];

    /// <summary>To be called when the row can be seen: its items wake then.</summary>
    public void Show(IReadOnlyCollection<(RewardType Type, int Count)> gift)
    {
        GiftItem[] all = [.. Node.GetBelow<GiftItem>(includeInactive: true)];
        foreach (var (i, item) in all.Index()) item.Node.Active = i < gift.Count;
        Items = all[..gift.Count];
        foreach (var (item, (type, count)) in Items.Zip(gift)) item.Show(type, count);
    }
}
