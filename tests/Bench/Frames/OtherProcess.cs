using System.Diagnostics;

namespace Tilewren.Bench.Frames;

/// <summary>Runs a part of the bench in a fresh process, as the game itself runs.</summary>
static class OtherProcess
{
    /// <summary>The words of the last line that it writes.</summary>
    public static string[] Run(params string[] arguments)
    {
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Bench"), arguments) { RedirectStandardOutput = true };
        start.Environment["DOTNET_gcServer"] = "0";
        using var process = Process.Start(start)!;
        return process.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries)[^1].Split(' ');
    }

    /// <summary>How long another program runs, in milliseconds.</summary>
    public static double TimeOf(string program, params string[] arguments)
    {
        var clock = Stopwatch.StartNew();
        using var process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true })!;
        process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return clock.Elapsed.TotalMilliseconds;
    }
}
