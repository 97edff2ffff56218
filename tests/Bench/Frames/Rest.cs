using System.Diagnostics;

namespace Tilewren.Bench.Frames;

/// <summary>What the game costs while the player only looks at it, in a process of its own and in real time.</summary>
public static class Rest
{
    public const string Child = "--rest";
    const string Level = "level", Home = "home";
    const double Seconds = 3;

    public static Measurement OfLevel { get; } = new("a resting level, % of one core", "under 2", () => (Run(Level), double.NaN));
    public static Measurement AtHome { get; } = new("home, % of one core", "under 18, where it took 72 before", () => (Run(Home), double.NaN));

    public static Measurement Memory { get; } = new("memory allocated in a resting frame, bytes", "none", () =>
    {
        using var game = new GameWindow(new(540, 960));
        game.Player.Wait(3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        game.Player.Frames(60);
        return ((GC.GetAllocatedBytesForCurrentThread() - before) / 60.0, double.NaN);
    });

    /// <summary>What the other process does.</summary>
    public static void Show(string kind)
    {
        using var game = new GameWindow(new(540, 960));
        if (kind != Level) game.GoHome();
        else
        {
            // Who has just made a move gets no help yet, which would move.
            game.Level.TapPair();
            game.Player.Wait(0.5);
        }
        var share = 0.0;
        var watcher = new Thread(() =>
        {
            Thread.Sleep(3000);
            var (before, clock) = (Processor.Milliseconds, Stopwatch.StartNew());
            Thread.Sleep(TimeSpan.FromSeconds(Seconds));
            share = (Processor.Milliseconds - before) / clock.Elapsed.TotalMilliseconds;
            game.Host.Quit();
        });
        watcher.Start();
        game.Host.Run(game.Stage);
        watcher.Join();
        Console.WriteLine($"{100 * share:0.00}");
    }

    static double Run(string kind) => double.Parse(OtherProcess.Run(Child, kind)[0]);
}
