using Anvil;
using SkiaSharp;

namespace Tilewren.Bench.Frames;

/// <summary>What the frames cost in which something moves.</summary>
public static class Motion
{
    const int Taps = 24, FramesAfterTap = 20;

    const string Aim = "at most 1.5 x";

    public static Measurement Small { get; } = new("level in motion, 540 x 960, ms of processor time a frame", Aim, () => Measure(new(540, 960)));
    public static Measurement Large { get; } = new("level in motion, 1080 x 1920, ms of processor time a frame", Aim, () => Measure(new(1080, 1920)));
    public static Measurement AtHome { get; } = new("home with its moving wren, against the wren alone, 1080 x 1920, ms a frame", "at most 1.7 x", () => Measure(new(1080, 1920), atHome: true));

    public static Measurement Memory { get; } = new("memory allocated in a frame after a tap, bytes", "under 4,096", () => (Allocated().Middle, double.NaN));
    public static Measurement Record { get; } = new("... and in the one that saves the board, bytes", "", () => (Allocated().Most, double.NaN));

    static (double Middle, double Most) Allocated()
    {
        using var game = new GameWindow(new(540, 960));
        var frames = new List<long>();
        for (var tap = 0; tap < Taps && game.Level.TapPair(); tap++)
            for (var i = 0; i < FramesAfterTap; i++)
            {
                var before = GC.GetAllocatedBytesForCurrentThread();
                game.Player.Frames(1);
                // The first ones read and prepare what they show.
                if (tap >= Taps / 3) frames.Add(GC.GetAllocatedBytesForCurrentThread() - before);
            }
        frames.Sort();
        return (frames[frames.Count / 2], frames[^(frames.Count / 40)]);
    }

    /// <summary>After each tap both ways draw the same frames, so that whatever else the machine does hits them alike.</summary>
    static (double, double) Measure(SKSizeI size, bool atHome = false)
    {
        using var game = new GameWindow(size);
        if (atHome) game.GoHome();
        var stock = new BareScene.Stock();
        double ours = 0, plain = 0;
        for (var tap = 0; tap < 2 * Taps; tap++)
        {
            // Until here pictures were prepared, and code was compiled once more for speed.
            if (tap == Taps)
            {
                (ours, plain) = (0, 0);
                if (!atHome) game.Level.GoTo(GameWindow.FullLevel);
            }
            if (!atHome) game.Level.TapPair();
            var scenes = new List<BareScene>();
            for (var i = 0; i < FramesAfterTap; i++)
            {
                ours += Processor.TimeOf(() => game.Player.Frames(1));
                var shown = game.Stage.DrawList;
                scenes.Add(new(shown, atHome ? shown.Visible.OfType<Skeleton>() : shown.Visible, size, stock));
            }
            foreach (var scene in scenes) plain += Processor.TimeOf(() => scene.Show(game.Host));
            // The window goes on from what it showed before.
            game.Host.Show(game.Stage.Draw);
        }
        return (ours / Taps / FramesAfterTap, plain / Taps / FramesAfterTap);
    }
}
