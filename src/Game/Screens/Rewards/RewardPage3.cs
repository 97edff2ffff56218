namespace MainGame;

/// <summary>The chest of a win streak: up to three kinds of boosters.</summary>
public sealed class RewardPage3 : RewardPage
{
    protected override RewardAdScene GetAdScene() => RewardAdScene.Winstreak;

    /// <summary>These numbers are kept for the other chests.</summary>
    protected override void Report(string name, int type) { }
}
