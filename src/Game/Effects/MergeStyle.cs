namespace MainGame;

/// <summary>How a pair leaves the game.</summary>
public enum MergeStyle
{
    /// <summary>Both swing out and meet in the middle.</summary>
    Pair,
    /// <summary>The last pair of a level: one hops up with a somersault while the other runs into its place.</summary>
    LastPair,
    /// <summary>The same with a dip instead of a hop.</summary>
    LastPairDown,
}
