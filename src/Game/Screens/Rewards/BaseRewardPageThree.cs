namespace MainGame;

/// <summary>A chest with up to three kinds of boosters, of which the opener may choose.</summary>
public abstract class BaseRewardPageThree : RewardPage
{
    RewardType[]? _chosen;

    protected override RewardType[] Boosters => _chosen ?? base.Boosters;

    public void ShowRewardPage(int addCount, bool hasHint, bool hasShuffle, bool hasUndo, Action? onClose = null)
    {
        _chosen = [.. new[] { (RewardType.Shuffle, hasShuffle), (RewardType.Hint, hasHint), (RewardType.Undo, hasUndo) }.Where(part => part.Item2).Select(part => part.Item1)];
        ShowRewardPage(addCount, onClose);
    }
}
