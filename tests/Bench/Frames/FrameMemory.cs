/*
 * Measures the bytes that a frame allocates, once for a waiting level drawn to a surface in memory
 * and once for the moving tiles of TileScene. Both hand their frame to Measure.
 */
using GameScripts.App;
using SkiaSharp;
using Tilewren.Playtest;
using Tilewren.Testing;

namespace Tilewren.Bench.Frames;

/// <summary>What a frame leaves to the garbage collector.</summary>
public static class FrameMemory
{
    const int Frames = 300;

    public static Measurement AtRest { get; } = new("memory allocated in a frame of a waiting level, bytes", "none", () =>
    {
        using var player = new Player(TilewrenGame.Open);
        new LevelPlayer(player).GoTo(12);
        player.Wait(20);
        using var surface = SKSurface.Create(new SKImageInfo(720, 1280));
        return Measure(() => player.Stage.Step(1 / 60.0, surface));
    });

    public static Measurement InMotion { get; } = new("memory allocated in a frame of 20 moving tiles, bytes", "under 2,000", () =>
    {
        using var scene = new TileScene();
        return Measure(scene.Frame);
    });

    /// <summary>
    /// Runs 600 frames and counts the last 300, so that one-time work such as compiling stays out
    /// of the average. Only allocations of the calling thread are seen. NaN stands where there is
    /// nothing to compare with.
    /// </summary>
    static (double, double) Measure(Action frame)
    {
        long before = 0;
        for (var i = 0; i < 2 * Frames; i++)
        {
            if (i == Frames) before = GC.GetAllocatedBytesForCurrentThread();
            frame();
        }
        return ((GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames, double.NaN);
    }
}
