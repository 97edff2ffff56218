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
    public static Measurement AtHome { get; } = new("home with its moving wren, against the wren alone, 1080 x 1920, ms a frame", Aim, () => MeasureHome(new(1080, 1920)));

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
    static (double, double) Measure(SKSizeI size)
    {
        using var game = new GameWindow(size);
        var stock = new BareScene.Stock();
        double ours = 0, plain = 0, frames = 0;
        for (var tap = 0; tap < Taps && game.Level.TapPair(); tap++)
        {
            var scenes = new List<BareScene>();
            var (own, bare) = (0.0, 0.0);
            for (var i = 0; i < FramesAfterTap; i++)
            {
                own += Processor.TimeOf(() => game.Player.Frames(1));
                scenes.Add(new(game.Stage.DrawList, game.Stage.DrawList.Visible, size, stock));
            }
            foreach (var scene in scenes) bare += Processor.TimeOf(() => scene.Show(game.Host));
            // The window goes on from what it showed before.
            game.Host.Show(game.Stage.Draw);
            if (tap < Taps / 3) continue;
            (ours, plain, frames) = (ours + own, plain + bare, frames + FramesAfterTap);
        }
        return (ours / frames, plain / frames);
    }

    static (double, double) MeasureHome(SKSizeI size)
    {
        const int rounds = 20;
        using var game = new GameWindow(size);
        game.GoHome();
        var stock = new BareScene.Stock();
        double ours = 0, plain = 0;
        for (var round = 0; round < rounds; round++)
        {
            var scenes = new List<BareScene>();
            for (var i = 0; i < FramesAfterTap; i++)
            {
                ours += Processor.TimeOf(() => game.Player.Frames(1));
                scenes.Add(new(game.Stage.DrawList, game.Stage.DrawList.Visible.OfType<Skeleton>(), size, stock));
            }
            foreach (var scene in scenes) plain += Processor.TimeOf(() => scene.Show(game.Host));
            game.Host.Show(game.Stage.Draw);
        }
        return (ours / rounds / FramesAfterTap, plain / rounds / FramesAfterTap);
    }
}
