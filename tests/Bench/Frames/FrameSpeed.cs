using System.Diagnostics;

namespace Tilewren.Bench.Frames;

/// <summary>What a frame costs in time and memory.</summary>
public static class FrameSpeed
{
    const int Frames = 300;

    public static Measurement Frame { get; } = new("frame of 120 tiles, 20 in motion, ms", "at most 1.3", () =>
    {
        using var scene = new TileScene();
        // By turns, so that whatever else the machine does hits both alike.
        double ours = 0, plain = 0;
        for (var round = 0; round < 6; round++)
        {
            var (a, b) = (Milliseconds(_ => scene.Frame()), Milliseconds(scene.BareFrame));
            if (round > 0) (ours, plain) = (ours + a / 5, plain + b / 5);
        }
        return (ours, plain);
    });

    public static Measurement Update { get; } = new("update without drawing, against that frame, ms", "at most 0.1", () =>
    {
        using var scene = new TileScene();
        Milliseconds(_ => scene.Frame());
        return (Milliseconds(_ => scene.Update()), Milliseconds(_ => scene.Frame()));
    });

    static double Milliseconds(Action<int> frame)
    {
        var clock = Stopwatch.StartNew();
        for (var i = 0; i < Frames; i++) frame(i);
        return clock.Elapsed.TotalMilliseconds / Frames;
    }
}
