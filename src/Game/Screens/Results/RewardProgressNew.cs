namespace MainGame;

/// <summary>The bar, for templates that give the win streak a look of its own.</summary>
public sealed class RewardProgressNew : RewardProgress;
