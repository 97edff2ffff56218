/*
 * Connects the buttons of a test play to the board and shows the level's data beside the progress.
 * PlayGame hands a config and a seed to the board, which answers through UpdateStep with its
 * numbers, and each answer rewrites the message. Reset starts again from the same two values.
 * InitEditorMgr has to be called before the back button can do anything.
 */
using System.Globalization;
using MainGame;

namespace GameEditorScripts;

/// <summary>The view in which a level is tried out.</summary>
public sealed class GamePlay : AbstractUIElement
{
    [Bind] readonly EditorGameBoard gameBoard = null!;
    [Bind] readonly MyButton back = null!;
    [Bind] readonly MyButton reset = null!;
    [Bind] readonly MyButton solve = null!;
    [Bind] readonly MyButton shuffle = null!;
    [Bind] readonly MyRichLabel message = null!;

    public EditorToast toast = null!;

    EditorMgr? _editorMgr;
    EditorLevelConfig _config = new();
    int _seed, _count, _step, _mergeCount;

    public void InitEditorMgr(EditorMgr editorMgr) => _editorMgr = editorMgr;

    /// <param name="config">A copy: the game is free to change it.</param>
    /// <param name="seed">The place of the colouring in the level's list.</param>
    public void PlayGame(EditorLevelConfig config, int seed)
    {
        (_config, _seed) = (config, seed);
        // _config and _seed are set before this, because CreateGame already reports back while it
        // runs and the message reads them.
        gameBoard.CreateGame(config, seed);
        ShowMessage();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        back.Clicked += () => _editorMgr?.ShowEditorMode();
        reset.Clicked += () => gameBoard.CreateGame(_config, _seed);
        solve.Clicked += gameBoard.SolveGame;
        shuffle.Clicked += gameBoard.ShuffleGame;
        gameBoard.OnGameOver += win => ShowToast(win ? "游戏通关" : "游戏结束");
        gameBoard.OnHolderMessage += ShowToast;
        gameBoard.UpdateStep += UpdateStep;
    }

    void ShowToast(string text) => toast.ShowMessage(text).Forget();

    void UpdateStep(int step, int count, int mergeCount)
    {
        (_step, _count, _mergeCount) = (step, count, mergeCount);
        ShowMessage();
    }

    void ShowMessage()
    {
        // Null when the level has no such colouring, and then the colour lines are left out.
        var seed = _config.seeds?.GetValueOrDefault(_seed);
        var types = seed?.types ?? [];
        // The share of types equal to 1: 3 of 8 give 37.5 percent. An empty list is caught first,
        // as it would divide by zero.
        var back = types.Count == 0 ? "0.0%" : string.Create(CultureInfo.InvariantCulture, $"{(float)types.Count(type => type == 1) / types.Count:P1}");
        message.Text = $"""
            Level Info:
                Level: {_config.level}
            {(seed is null ? "" : $"    Color Count: {seed.groups?.Count ?? 0}\n    Back Rate: {back}\n")}    Block Count: {_config.count}
                Layers Count: {_config.layers?.Count ?? 0}

            Play Info:
                Step: {_step}
                Can Merge: {_mergeCount}
                Block: {_count}

            """;
    }
}
