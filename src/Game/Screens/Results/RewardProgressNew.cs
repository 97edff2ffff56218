namespace MainGame;

/// <summary>The bar as templates of the win streak may name it.</summary>
public sealed class RewardProgressNew : RewardProgress;
