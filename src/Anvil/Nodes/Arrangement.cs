namespace Anvil;

/// <summary>Which of its places a node takes, where its template gives it several.</summary>
public enum Arrangement
{
    /// <summary>A column, in any window.</summary>
    Column,
    /// <summary>All of a wide window.</summary>
    Wide,
    /// <summary>The same as in a mirror, for who reads from right to left.</summary>
    WideMirrored,
}
