namespace GameEditorScripts;

/// <summary>A move of a simulated play: the tiles taken, and those that had to go before.</summary>
public sealed record SimulateGroup(int Id, IReadOnlyList<int> Items, IReadOnlyList<int> FixItems, int Groups)
{
    /// <summary>How many pairs the move takes off the board.</summary>
    public int GetCount => Groups + FixItems.Count / 2;
}
