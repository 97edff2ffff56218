namespace MainGame;

/// <summary>What a pair brings that has left the tray.</summary>
/// <param name="Score">The level's score, with its points.</param>
public sealed record MergedPair(int Points, int Score, int Combo)
{
    /// <summary>The combo may last to the level's end.</summary>
    public bool IsPerfect { get; init; }

    /// <summary>Something greater follows at once: the combo isn't shown.</summary>
    public bool IsSilent { get; init; }

    /// <summary>No tile is left.</summary>
    public bool IsLast { get; init; }

    /// <summary>The tray had only one slot left.</summary>
    public bool IsTurnaround { get; init; }
}
