using Anvil;

namespace MainGame;

/// <summary>What a pair brings.</summary>
/// <param name="Combo">The combo to show; 0 shows none.</param>
public sealed record MergeScore(int Points, int Combo)
{
    /// <summary>The combo that colours the points.</summary>
    public int ScoreCombo { get; init; } = Combo;

    /// <summary>When somebody waits for the points they fly to <see cref="FlyTarget"/>, and this is called.</summary>
    public Action? OnArrived { get; init; }

    public Node? FlyTarget { get; init; }
}
