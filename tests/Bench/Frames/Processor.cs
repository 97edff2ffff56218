namespace Tilewren.Bench.Frames;

/// <summary>How long the processor was at work for this program: unlike the clock it doesn't count the time of others.</summary>
static class Processor
{
    public static double Milliseconds => Environment.CpuUsage.TotalTime.TotalMilliseconds;

    public static double TimeOf(Action action)
    {
        var before = Milliseconds;
        action();
        return Milliseconds - before;
    }
}
