/*
 * Times the frames of TileScene, against the same picture drawn with bare Skia calls and against
 * the update without drawing. Both measurements average batches of frames through Milliseconds.
 */
using System.Diagnostics;

namespace Tilewren.Bench.Frames;

/// <summary>What a frame costs in time and memory.</summary>
public static class FrameSpeed
{
    const int Frames = 100;

    public static Measurement Frame { get; } = new("frame of 120 tiles, 20 in motion, ms", "at most 1.3 x", () =>
    {
        using var scene = new TileScene();
        // By turns, so that whatever else the machine does hits both alike.
        double ours = 0, plain = 0;
        for (var round = 0; round < 6; round++)
        {
            var (a, b) = (Milliseconds(_ => scene.Frame()), Milliseconds(scene.BareFrame));
            // Round 0 only warms up both ways; the other five add a fifth each, which makes the
            // sums averages.
            if (round > 0) (ours, plain) = (ours + a / 5, plain + b / 5);
        }
        return (ours, plain);
    });

    public static Measurement Update { get; } = new("update alone, against that whole frame, μs", "at most 0.1 x", () =>
    {
        using var scene = new TileScene();
        Milliseconds(_ => scene.Frame());
        return (1000 * Milliseconds(_ => scene.Update()), 1000 * Milliseconds(_ => scene.Frame()));
    });

    /// <summary>
    /// The action gets the frame's index, from which BareFrame works out where its moving tiles
    /// are. A batch of 100 frames in 250 ms gives 2.5.
    /// </summary>
    static double Milliseconds(Action<int> frame)
    {
        var clock = Stopwatch.StartNew();
        for (var i = 0; i < Frames; i++) frame(i);
        return clock.Elapsed.TotalMilliseconds / Frames;
    }
}
