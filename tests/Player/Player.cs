using System.Globalization;
using System.Numerics;
using System.Text;
using Anvil;
using SkiaSharp;

namespace Tilewren.Testing;

/// <summary>
/// Plays the game in memory: steps its clock by a sixtieth of a second, taps and drags what a player would, and looks at
/// the screen. A minute of play takes a second or less; pictures are drawn only when asked for.
/// </summary>
/// <remarks>Only one stage can be open, so tests that play run one after the other.</remarks>
public sealed class Player : IDisposable
{
    const double Step = 1 / 60.0;

    readonly Action _start;
    readonly string? _ownFolder;
    readonly CultureInfo? _culture;
    readonly int? _seed;
    readonly List<string> _exceptions = [];
    readonly Host? _host;
    readonly ISoundOutput _sound;
    KeptScreen? _screen;

    /// <param name="start">Opens the game on the current stage.</param>
    /// <param name="data">The folder with the saves; by default an empty one that goes with the player.</param>
    /// <param name="seed">Makes chance repeatable.</param>
    /// <param name="language">The system's language, such as "fr" or "pt-BR".</param>
    /// <param name="host">Where to play, when it isn't to be in memory; it brings its own folder, chance and sound.</param>
    /// <param name="sound">Who listens to the game; by default nobody.</param>
    public Player(Action start, string? data = null, int? seed = null, string? language = null, Host? host = null, ISoundOutput? sound = null)
    {
        _sound = sound ?? new SilentOutput();
        (_start, _seed, _host) = (start, seed, host);
        DataFolder = data ?? host?.DataFolder ?? (_ownFolder = Directory.CreateTempSubdirectory("play").FullName);
        if (language is not null)
        {
            _culture = CultureInfo.CurrentUICulture;
            CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo(language);
        }
        Journal.Written += Hear;
        Stage = Open();
    }

    public Stage Stage { get; private set; }
    public string DataFolder { get; }

    /// <summary>How long the game was played, over all its starts.</summary>
    public TimeSpan Played { get; private set; }

    /// <summary>For who draws or measures what is played.</summary>
    public event Action? FrameEnded;

    /// <summary>The size of the window in pixels, as pictures show it. It may change while the game is played.</summary>
    public SKSizeI WindowSize { get => Stage.Host.WindowSize; set => Stage.Host.WindowSize = value; }

    /// <summary>Follows the play on a screen on which only changes are drawn, and compares each so many frames whether all were seen.</summary>
    public void WatchChanges(int every)
    {
        StopWatching();
        _screen = new(WindowSize, every);
        FrameEnded += Follow;
    }

    void StopWatching()
    {
        FrameEnded -= Follow;
        _screen?.Dispose();
    }

    void Follow() => _screen!.Follow(Stage);

    /// <summary>Lets so much game time go by.</summary>
    public void Wait(double seconds)
    {
        var clock = Stage.Clock;
        var end = clock.Time + seconds - Step / 2;
        var realEnd = clock.RealTime + seconds + 60;
        while (clock.Time < end)
        {
            Frame();
            if (clock.RealTime > realEnd) throw new CheckFailed("game time stands still");
        }
    }

    public void Frames(int count)
    {
        for (; count > 0; count--) Frame();
    }

    /// <summary>Taps a point of the virtual screen: the origin is its middle, y points up.</summary>
    public void Tap(Vector2 point)
    {
        Stage.Pointers.Post(PointerAction.Down, point);
        Frames(4);
        Stage.Pointers.Post(PointerAction.Up, point);
        Frame();
    }

    /// <summary>Taps the middle of a node, which must not lie below something else that catches the tap.</summary>
    public void Tap(string path)
    {
        var node = Shown(path) ?? throw new CheckFailed($"'{path}' isn't on the screen");
        var point = node.ToWorld(node.Rect.Center);
        var hit = Stage.DrawList.HitTest(point)?.Node ?? throw new CheckFailed($"'{path}' doesn't catch taps");
        if (!hit.IsBelow(node) && !node.IsBelow(hit)) throw new CheckFailed($"'{path}' lies below '{hit}'");
        Tap(point);
    }

    public void Drag(Vector2 from, Vector2 to, double seconds)
    {
        Stage.Pointers.Post(PointerAction.Down, from);
        Frame();
        var frames = Math.Max(1, (int)(seconds / Step));
        for (var i = 1; i <= frames; i++)
        {
            Stage.Pointers.Post(PointerAction.Move, Vector2.Lerp(from, to, (float)i / frames));
            Frame();
        }
        Stage.Pointers.Post(PointerAction.Up, to);
        Frame();
    }

    public void Key(string name)
    {
        Stage.PressKey(name);
        Frame();
    }

    /// <summary>Waits until a node can be seen.</summary>
    public Node Until(string path, double seconds)
    {
        Until(() => Shown(path) is not null, seconds, () => $"'{path}' isn't on the screen after {seconds} s");
        return Shown(path)!;
    }

    /// <summary>Waits until a node can't be seen any more.</summary>
    public void Gone(string path, double seconds = 0) =>
        Until(() => Shown(path) is null, seconds, () => $"'{path}' is still on the screen");

    public void Until(Func<bool> condition, double seconds, Func<string>? message = null)
    {
        for (var end = Stage.Clock.RealTime + seconds; !condition(); Frame())
            if (Stage.Clock.RealTime >= end) throw new CheckFailed(message?.Invoke() ?? $"not so after {seconds} s");
    }

    /// <summary>The topmost visible node whose path is this or ends with it, or null.</summary>
    public Node? Shown(string path)
    {
        Node? found = null;
        foreach (var graphic in Stage.DrawList.Visible)
            for (var node = graphic.Node; node is not null && node != Stage.Root; node = node.Parent)
                if (Fits(node, path)) { found = node; break; }
        return found;
    }

    /// <summary>Fails when the first label on the node or below it shows another text.</summary>
    public void Text(string path, string expected)
    {
        var node = Shown(path) ?? throw new CheckFailed($"'{path}' isn't on the screen");
        var text = node.GetBelow<Label>() is [var label, ..] ? label.Text : throw new CheckFailed($"'{path}' has no text");
        if (text != expected) throw new CheckFailed($"'{path}' shows '{text}'");
    }

    /// <summary>What can be seen, from the lowest to the highest: each node's path, place, size and text.</summary>
    public string Tree()
    {
        var text = new StringBuilder();
        foreach (var graphic in Stage.DrawList.Visible)
        {
            var node = graphic.Node;
            var middle = node.ToWorld(node.Rect.Center);
            var size = node.Rect.Size * Vector2.Abs(node.WorldScale);
            text.Append(CultureInfo.InvariantCulture, $"{node.Path}  {middle.X:0},{middle.Y:0}  {size.X:0}x{size.Y:0}  {graphic.GetType().Name}");
            if (graphic is Label label) text.Append($"  \"{label.Text.ReplaceLineEndings("\\n")}\"");
            text.Append(graphic.CatchesPointer ? "  catches\n" : "\n");
        }
        return text.ToString();
    }

    /// <summary>Saves the screen as a PNG.</summary>
    public void Shot(string file)
    {
        using var image = Draw();
        Save(image, file);
    }

    /// <summary>Saves so many moments of the coming seconds side by side, to look at a motion.</summary>
    public void Strip(string file, int count, double seconds)
    {
        using var surface = SKSurface.Create(new SKImageInfo(WindowSize.Width * count, WindowSize.Height));
        for (var i = 0; i < count; i++)
        {
            using (var image = Draw()) surface.Canvas.DrawImage(image, WindowSize.Width * i, 0, SKSamplingOptions.Default);
            if (i < count - 1) Frames((int)Math.Round(seconds / (count - 1) / Step));
        }
        using var strip = surface.Snapshot();
        Save(strip, file);
    }

    /// <summary>Ends the game as a power cut does, and starts it again on the same data.</summary>
    public void Kill()
    {
        Stage.Dispose();
        Stage = Open();
    }

    public void Dispose()
    {
        Stage.Dispose();
        StopWatching();
        Journal.Written -= Hear;
        if (_culture is not null) CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = _culture;
        if (_ownFolder is not null) Directory.Delete(_ownFolder, recursive: true);
    }

    Stage Open()
    {
        var host = _host ?? new() { DataFolder = DataFolder, Random = _seed is { } seed ? new(seed) : new(), Sound = _sound };
        // The game starts anew in a window like the last one.
        if (_host is null && Stage is not null) host.WindowSize = WindowSize;
        Stage = new(host);
        _start();
        Frame();
        return Stage;
    }

    /// <summary>An exception that the game swallowed and logged is a fault all the same.</summary>
    void Frame()
    {
        Stage.Step(Step);
        Played += TimeSpan.FromSeconds(Step);
        FrameEnded?.Invoke();
        lock (_exceptions)
        {
            if (_exceptions.Count == 0) return;
            var all = string.Join('\n', _exceptions);
            _exceptions.Clear();
            throw new CheckFailed(all);
        }
    }

    void Hear(JournalLevel level, string text)
    {
        if (level == JournalLevel.Exception)
            lock (_exceptions) _exceptions.Add(text);
        else if (level >= JournalLevel.Warning) Console.Error.WriteLine(text);
    }

    SKImage Draw()
    {
        using var surface = SKSurface.Create(new SKImageInfo(WindowSize.Width, WindowSize.Height));
        Stage.Draw(surface);
        return surface.Snapshot();
    }

    static void Save(SKImage image, string file)
    {
        if (Path.GetDirectoryName(file) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }

    static bool Fits(Node node, string path)
    {
        if (!path.EndsWith(node.Name, StringComparison.Ordinal)) return false;
        var whole = node.Path;
        return whole == path || whole.EndsWith($"/{path}", StringComparison.Ordinal);
    }
}
