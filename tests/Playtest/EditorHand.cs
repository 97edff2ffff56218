using System.Diagnostics;
using System.Numerics;
using Anvil;
using GameEditorScripts;
using Tilewren.Testing;

namespace Tilewren.Playtest;

/// <summary>A designer's hand in the level editor.</summary>
public sealed class EditorHand(Player player)
{
    const string Field = "+board/content";

    /// <summary>Presses on one cell of the board and lets go on another.</summary>
    public void Stroke(Vector2 from, Vector2 to) => player.Drag(ToScreen(from), ToScreen(to), 0.2);

    /// <summary>Writes into a field in place of what it holds.</summary>
    public void Type(string path, string text)
    {
        player.Tap(path);
        var typing = player.Stage.Typing ?? throw new CheckFailed($"'{path}' takes no text");
        for (var left = typing.Text.Length; left > 0; left--) player.Key("Backspace");
        player.Stage.EnterText(text);
        player.Key("Return");
    }

    /// <summary>Other threads read files and play, and don't heed the test's clock.</summary>
    public void Work()
    {
        for (var time = Stopwatch.StartNew(); LevelEditor.Levels.Config is null || player.Shown("+topMessage") is not null; Thread.Sleep(1))
        {
            player.Frames(1);
            if (time.Elapsed.TotalSeconds > 60) throw new CheckFailed("the editor is still busy");
        }
        player.Frames(2);
    }

    /// <summary>Plays a test to its end by the hints, and shuffles where they know no move.</summary>
    public void Finish()
    {
        for (var taps = 0; Text("toast") != "游戏通关"; taps++)
        {
            if (taps > 200) throw new CheckFailed("the game doesn't end");
            var before = Text("side/+message");
            player.Tap("+solve");
            player.Wait(0.5);
            if (Text("side/+message") == before) player.Tap("+shuffle");
        }
    }

    string Text(string path) => player.Shown(path)?.GetBelow<Label>()[0].Text ?? "";

    /// <summary>The level as it would be saved, for comparing.</summary>
    public static string Describe() => GameScripts.Model.LevelJson.Write(LevelEditor.Levels.Config);

    /// <summary>Row and column of the middle of a cell.</summary>
    Vector2 ToScreen(Vector2 cell)
    {
        var field = player.Shown(Field) ?? throw new CheckFailed("there is no board");
        return field.ToWorld(new(50 * cell.Y - 375, 375 - 50 * cell.X));
    }
}
