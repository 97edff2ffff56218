/*
 * Adds the level editor's commands to the script. Do passes on the words it doesn't know to Edit,
 * whose false makes them an error. The command edit only notes a folder, which OpenEditor reads
 * when the player starts, to open the editor in place of the game.
 */
using Anvil;
using GameEditorScripts;
using Tilewren.Testing;

namespace Tilewren.Playtest;

// The level editor, used by a script.
sealed partial class Script
{
    public const string EditorCommands = """
        For the level editor:
          edit DIR              comes first, and opens it on this folder instead of the game; "new" stands for an empty one
          type NODE TEXT        writes into a field, in place of what it holds
          stroke R,C R,C        draws on the board, from one row and column to another
          work                  waits until the editor has read, dealt and simulated all it was told to
          finish                plays a test to its end by the hints
          restart               as a power cut does; fails when the level isn't as it was
        """;

    /// <summary>
    /// Null as long as the script plays the game and not the editor.
    /// </summary>
    string? _levels;

    EditorHand Hand => new(Player);

    /// <summary>Answers whether it is one of the editor's commands.</summary>
    bool Edit(string[] words)
    {
        switch (words)
        {
            // The folder must be set before Player is touched, since its first use builds the
            // player with Open, which looks at _levels.
            case ["edit", var folder] when _player is null: _levels = folder; Player.WindowSize = new(1600, 1024); break;
            case ["type", var path, .. var text]: Hand.Type(path, Join(text)); break;
            // Where a point can't be read, the guard fails and the line ends up as an unknown
            // command.
            case ["stroke", var from, var to] when Point(from) is { } a && Point(to) is { } b: Hand.Stroke(a, b); break;
            case ["work"]: Hand.Work(); break;
            case ["finish"]: Hand.Finish(); break;
            case ["restart"]: Restart(); break;
            default: return false;
        }
        return true;
    }

    /// <summary>An empty folder for levels lies with the saves, and goes with them.</summary>
    bool OpenEditor()
    {
        if (_levels is not null) LevelEditor.Open(_levels == "new" ? Stage.Current.Host.DataFolder : _levels);
        return _levels is not null;
    }

    void Restart()
    {
        // Described before the kill, as the comparison needs the old state. Work then waits until
        // the levels are read again; without it the second description could come too early.
        var before = EditorHand.Describe();
        Player.Kill();
        Hand.Work();
        if (EditorHand.Describe() is var after && after != before) throw new CheckFailed($"the level was\n{before}\nand is\n{after}");
    }
}
