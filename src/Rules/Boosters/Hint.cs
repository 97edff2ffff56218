namespace Tilewren.Rules;

/// <summary>Two tiles that can be paired now, and what has to be taken first.</summary>
/// <param name="First">The tile to take last.</param>
/// <param name="Second">Its partner, on the board or in the holder.</param>
public sealed record Hint(Tile First, Tile Second, IReadOnlyList<Tile> Blockers)
{
    public bool Contains(Tile tile) => tile == First || tile == Second;
}
