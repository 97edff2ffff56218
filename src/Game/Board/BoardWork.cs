namespace GameScripts.Core.Enums;

/// <summary>What may be at work on a board beside the player, and what it keeps the player from.</summary>
[Flags]
public enum BoardWork
{
    None = 0,
    /// <summary>The settings are open.</summary>
    Settings = 1,
    /// <summary>Tiles fly back from the tray, after an undo or a revive.</summary>
    Return = 1 << 1,
    Shuffle = 1 << 2,
    /// <summary>Sparks fly to the tiles of a hint.</summary>
    Hint = 1 << 3,
    /// <summary>The tray gets another slot.</summary>
    ExtraSlot = 1 << 4,
    /// <summary>The magnet was taken, and waits until no tile flies.</summary>
    MagnetCall = 1 << 5,
    Magnet = 1 << 6,
    RemovalCard = 1 << 7,
    StreakStar = 1 << 8,
    /// <summary>The last pairs of a perfect combo go by themselves.</summary>
    PerfectCombo = 1 << 9,
    /// <summary>The board moves as a whole.</summary>
    Layout = 1 << 10,
    /// <summary>The tray that is about to fill is explained.</summary>
    TrayLesson = 1 << 11,
    /// <summary>The player is being shown that an undo is due.</summary>
    UndoLesson = 1 << 12,
    /// <summary>Some booster, or some show, of which no more is known.</summary>
    Booster = 1 << 13,
    /// <summary>The same, where the whole screen must wait for it.</summary>
    Mask = 1 << 14,

    /// <summary>Pairs go into the tray that the player didn't take.</summary>
    PullsPairs = Magnet | RemovalCard | StreakStar | PerfectCombo,
    /// <summary>The level isn't played: its time stands still, and pairs wait.</summary>
    Pauses = Settings | Return,
    /// <summary>Tiles don't answer.</summary>
    StopsTiles = Shuffle | MagnetCall | RemovalCard | PerfectCombo | Layout | TrayLesson | UndoLesson,
    /// <summary>Booster buttons don't answer.</summary>
    StopsBoosters = Return | Shuffle | Hint | MagnetCall | PullsPairs | Booster,
    /// <summary>Nothing on the screen answers.</summary>
    CoversScreen = Hint | ExtraSlot | RemovalCard | Mask,
    /// <summary>A full tray may be freed yet.</summary>
    PutsOffLoss = Shuffle | MagnetCall | PullsPairs,
}
