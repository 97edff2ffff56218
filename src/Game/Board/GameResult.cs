namespace GameScripts.Core.Enums;

/// <summary>How a level ended.</summary>
public enum GameResult
{
    None = 0,
    PassedLevel = 1,
    /// <summary>Lost, but the player may go on.</summary>
    Revive = 2,
}
