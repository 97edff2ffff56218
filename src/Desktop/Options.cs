using Anvil;
using GameEditorScripts;
using SkiaSharp;
using WrynFramework;

namespace Tilewren.Desktop;

/// <summary>What the program can be started with.</summary>
/// <param name="Levels">The folder whose levels are edited; null to play.</param>
sealed record Options(string Data, SKSizeI? Size, bool Debug = false, string? Levels = null)
{
    public const string Usage = """
        Tilewren [--data DIR] [--size WxH] [--debug] [--editor] [--levels DIR]
          --data DIR     where the saves lie
          --size WxH     the window's first size
          --debug        with the developers' tools, and advertisements that nobody asked for
          --editor       edits the game's levels instead of playing them
          --levels DIR   edits those in another folder
        """;

    /// <summary>Null when an argument makes no sense.</summary>
    public static Options? Parse(string[] arguments)
    {
        // The editor keeps its things apart, so that a game can run beside it.
        var data = arguments.Any(argument => argument is "--editor" or "--levels") ? Path.Combine(PlayerFolder.Default, "Editor") : PlayerFolder.Default;
        var options = new Options(data, null);
        for (var i = 0; i < arguments.Length; i++)
            switch (arguments[i..])
            {
                case ["--data", var folder, ..]: options = options with { Data = Path.GetFullPath(folder) }; i++; break;
                case ["--size", var text, ..] when WindowHost.ParseSize(text) is { } size: options = options with { Size = size }; i++; break;
                case ["--debug", ..]: options = options with { Debug = true }; break;
                case ["--editor", ..]: options = options with { Levels = options.Levels ?? LevelEditor.ContentFolder }; break;
                case ["--levels", var folder, ..]: options = options with { Levels = Path.GetFullPath(folder) }; i++; break;
                default: return null;
            }
        return options;
    }
}
