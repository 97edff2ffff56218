namespace MainGame;

/// <summary>The chest of a win streak.</summary>
public sealed class RewardPage3 : BaseRewardPageThree
{
    protected override RewardAdScene GetAdScene() => RewardAdScene.Winstreak;

    /// <summary>These numbers are kept for the other chests.</summary>
    protected override void Report(string name, int type) { }
}
