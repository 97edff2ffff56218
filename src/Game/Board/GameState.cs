namespace GameScripts.Core.Enums;

/// <summary>How far the level on the screen is. Tiles answer touches only while <see cref="Gaming"/>.</summary>
public enum GameState
{
    None = 0,
    Pause = 1,
    Gaming = 2,
    Finished = 3,
}
