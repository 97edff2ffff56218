using Anvil;
using SkiaSharp;
using WrynFramework;

namespace Tilewren.Desktop;

/// <summary>What the program can be started with.</summary>
sealed record Options(string Data, SKSizeI? Size, bool Debug = false)
{
    public const string Usage = """
        Tilewren [--data DIR] [--size WxH] [--debug]
          --data DIR   where the saves lie
          --size WxH   the window's first size
          --debug      with the developers' tools
        """;

    /// <summary>Null when an argument makes no sense.</summary>
    public static Options? Parse(string[] arguments)
    {
        var options = new Options(PlayerFolder.Default, null);
        for (var i = 0; i < arguments.Length; i++)
            switch (arguments[i..])
            {
                case ["--data", var folder, ..]: options = options with { Data = Path.GetFullPath(folder) }; i++; break;
                case ["--size", var text, ..] when WindowHost.ParseSize(text) is { } size: options = options with { Size = size }; i++; break;
                case ["--debug", ..]: options = options with { Debug = true }; break;
                default: return null;
            }
        return options;
    }
}
