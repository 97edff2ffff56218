namespace Tilewren.Rules;

/// <summary>Where a tile is on its way through the game.</summary>
public enum TileState
{
    OnBoard,
    /// <summary>Taken, with a slot of the holder promised to it.</summary>
    Flying,
    Held,
    Merged,
}
