namespace Tilewren.Rules;

/// <summary>What a tap or a drop on a free tile does.</summary>
/// <param name="Outcome">Whether the tile goes into the holder.</param>
/// <param name="Companion">The opened face-down tile of the same icon that comes along.</param>
/// <param name="Closes">The opened face-down tile that turns back, whatever the outcome.</param>
public readonly record struct CollectDecision(CollectOutcome Outcome, Tile? Companion = null, Tile? Closes = null);
