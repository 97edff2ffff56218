using System.Numerics;
using Tilewren.Rules;

namespace MainGame;

/// <summary>What the board tells the screen that it lies on. Tasks end when the player has seen it.</summary>
public interface IBoardScreen
{
    GameState gameState { get; }
    void UpdateGameState(GameState state);

    /// <summary>A level is about to be dealt.</summary>
    Task OnDealing();

    /// <summary>The number of pairs that can be made, and the score.</summary>
    void UpdateLevelState(int mergeCount, int score);

    /// <summary>A tile was taken from this place.</summary>
    /// <param name="turnsGame">The player was stuck before, or a tile of the tray was.</param>
    /// <param name="comingCombo">The combo that its pair will reach; 0 when it makes none.</param>
    void OnTaken(MahjongItem item, Vector3 place, bool turnsGame, int comingCombo);

    Task ShowMerge(MahjongItem first, MahjongItem second, MergedPair pair);

    /// <summary>One slot of the tray is left.</summary>
    void OnCriticalMomentEnter();
    void OnCriticalMomentExit();

    /// <summary>A tight tray is empty again.</summary>
    void OnTrayCleared();

    void OnComboBroken(int score);

    /// <summary>Two tiles are about to become streak stars.</summary>
    Task ShowStreakStars(MahjongItem first, MahjongItem second);

    /// <summary>Brings pairs into the tray, with <see cref="GameBoard.ForceMagnetCollect"/>.</summary>
    /// <param name="from">Where what pulls them is.</param>
    Task PullPairs(BoardWork work, IReadOnlyList<(Tile First, Tile Second)> pairs, Vector3 from = default);

    Task OnWon();
    void OnLost();

    /// <summary>In a lesson a full tray doesn't lose the level: the player learns to press undo.</summary>
    void StartForceUndoGuide();

    /// <summary>A tile in the tray was tapped: the undo would take it back.</summary>
    void SuggestUndo();

    /// <summary>Says what the current lesson is about.</summary>
    void UpdateGuide(int guideType);

    /// <summary>Points the lesson's hand at a tile, or puts it away.</summary>
    void UpdateGuideTouch(MahjongItem? item, bool force);

    /// <summary>Explains the tray that is about to fill.</summary>
    Task ExplainTray();

    Task ExplainStreakStars();

    /// <summary>Explains the tiles that hide their faces.</summary>
    Task ExplainUnknownCards();

    /// <summary>No pair can be made: offers what helps.</summary>
    void OfferHelp();

    /// <summary>Shows the button that makes a tight tray wider.</summary>
    void ShowExtraGuide();
}
