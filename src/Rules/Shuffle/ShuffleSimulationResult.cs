namespace Tilewren.Rules;

/// <summary>How one simulated play of a deal went.</summary>
/// <param name="Success">Every tile left the game, those that waited in the holder too.</param>
/// <param name="InitialPairs">Pairs that lay free at the start.</param>
/// <param name="DangerFactor">Tiles left waiting after a merge, at most two counted, on average.</param>
/// <param name="Progress">The share of the tiles that left the game.</param>
public readonly record struct ShuffleSimulationResult(bool Success, int InitialPairs, float DangerFactor, float Progress);
