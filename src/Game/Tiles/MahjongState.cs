namespace MainGame;

/// <summary>What a tile shows besides its face, and whether it has left the board.</summary>
[Flags]
public enum MahjongState
{
    None = 0,
    /// <summary>The player drags it.</summary>
    Select = 1,
    /// <summary>The hint booster points at it.</summary>
    Hint = 2,
    /// <summary>It has merged and left the game.</summary>
    Merge = 4,
    /// <summary>A lesson points at it.</summary>
    Guide = 8,
    /// <summary>It is in the tray or on its way there.</summary>
    Holder = 16,
}
