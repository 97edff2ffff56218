namespace Tilewren.Bench.Frames;

/// <summary>What a frame leaves to the garbage collector.</summary>
public static class FrameMemory
{
    const int Frames = 300;

    public static Measurement AtRest { get; } = new("memory allocated in a frame at rest, bytes", "none", () => Run(inMotion: false));
    public static Measurement InMotion { get; } = new("memory allocated in a frame in motion, bytes", "under 2,000", () => Run(inMotion: true));

    static (double, double) Run(bool inMotion)
    {
        using var scene = new TileScene(inMotion);
        long before = 0;
        for (var i = 0; i < 2 * Frames; i++)
        {
            if (i == Frames) before = GC.GetAllocatedBytesForCurrentThread();
            scene.Frame();
        }
        return ((GC.GetAllocatedBytesForCurrentThread() - before) / (double)Frames, double.NaN);
    }
}
