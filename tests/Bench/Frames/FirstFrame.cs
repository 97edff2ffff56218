using System.Diagnostics;
using Anvil;
using SkiaSharp;
using GameScripts.App;
using WrynFramework;

namespace Tilewren.Bench.Frames;

/// <summary>The time from the start of a program to its first frame, and the memory it takes, each in a process of its own.</summary>
public static class FirstFrame
{
    public const string Child = "--first-frame";
    const string Game = "game", Plain = "plain";

    public static Measurement Time { get; } = new("start to the first frame, ms", "at most 3", () => (Measure(Game).Milliseconds, Measure(Plain).Milliseconds));
    public static Measurement Memory { get; } = new("peak memory, MB", "under 300", () => (Measure(Game).Megabytes, Measure(Plain).Megabytes));

    /// <summary>What the other process does.</summary>
    public static void Show(string kind)
    {
        var data = Directory.CreateTempSubdirectory("bench").FullName;
        PlayerFolder.Open(data);
        using (var host = new WindowHost("Bench", data, new(540, 960)))
        {
            if (kind == Game)
            {
                using var stage = new Stage(host);
                TilewrenGame.Open();
                stage.Step(1 / 60.0, host.BeginFrame());
            }
            else ShowPicture(host.BeginFrame().Canvas);
            host.EndFrame();
        }
        using var self = Process.GetCurrentProcess();
        Console.WriteLine($"{(DateTime.Now - self.StartTime).TotalMilliseconds:0} {self.PeakWorkingSet64 >> 20}");
        PlayerFolder.Close();
        Directory.Delete(data, recursive: true);
    }

    static void ShowPicture(SKCanvas canvas)
    {
        using var data = SKData.CreateCopy(PackagedContent.Read("art/scenes/dawn.skp"));
        using var picture = SKPicture.Deserialize(data)!;
        canvas.Scale(0.5f);
        canvas.DrawPicture(picture);
    }

    /// <summary>The middle of five runs.</summary>
    static (double Milliseconds, double Megabytes) Measure(string kind)
    {
        var runs = Enumerable.Range(0, 5).Select(_ => Run(kind)).OrderBy(run => run.Milliseconds).ToList();
        return runs[2];
    }

    static (double Milliseconds, double Megabytes) Run(string kind)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, [Child, kind]) { RedirectStandardOutput = true, RedirectStandardError = true };
        // As the game itself runs.
        start.Environment["DOTNET_gcServer"] = "0";
        using var process = Process.Start(start)!;
        process.ErrorDataReceived += static (_, _) => { };
        process.BeginErrorReadLine();
        var last = process.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries)[^1].Split(' ');
        return (double.Parse(last[0]), double.Parse(last[1]));
    }
}
