using WrynFramework;

namespace MainGame;

/// <summary>The result for players whose chest is filled by a win streak. It has as many cells as that chest needs.</summary>
[UIInfoConfig("SucceedWinstreakPanel")]
public sealed class SucceedWinstreakPanel : ResultPanel
{
    bool _winStreakProgressChanged;

    protected override bool IsStep => _winStreakProgressChanged || !RewardChest.IsUsingWinStreakProgress;

    /// <param name="winStreakProgressChanged">Whether this win counts.</param>
    public static void ShowSucceedPanel(int maxScore, int score, bool winStreakProgressChanged) =>
        UIMgr.S.OpenPanel<SucceedWinstreakPanel>(maxScore, score, winStreakProgressChanged);

    /// <summary>What is in the chest.</summary>
    public static (bool Hint, bool Shuffle, bool Undo) GetWinStreakRewardConfig()
    {
        var boosters = RewardChest.GetBoosters();
        return (boosters.Contains(RewardType.Hint), boosters.Contains(RewardType.Shuffle), boosters.Contains(RewardType.Undo));
    }

    protected override void OnPanelOpen(object[] args)
    {
        _winStreakProgressChanged = (bool)args[2];
        base.OnPanelOpen(args);
    }
}
