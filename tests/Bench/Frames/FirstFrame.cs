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
    /// <summary>The start-up's own pauses, during which the player looks at the splash.</summary>
    const double Splash = 1000;

    public static Measurement Time { get; } = new("start to the first tap answered, without the splash, ms", "at most 3", () => (Measure(Game).Milliseconds - Splash, Measure(Plain).Milliseconds));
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
                var clock = Stopwatch.StartNew();
                for (var last = 0.0; !AnswersTaps(stage); host.EndFrame())
                {
                    var now = clock.Elapsed.TotalSeconds;
                    stage.Step(now - last, host.BeginFrame());
                    last = now;
                }
            }
            else ShowPicture(host.BeginFrame().Canvas);
            host.EndFrame();
        }
        using var self = Process.GetCurrentProcess();
        Console.WriteLine($"{(DateTime.Now - self.StartTime).TotalMilliseconds:0} {self.PeakWorkingSet64 >> 20}");
        PlayerFolder.Close();
        Directory.Delete(data, recursive: true);
    }

    static bool AnswersTaps(Stage stage) => stage.DrawList.Visible.Any(static graphic =>
        graphic.CatchesPointer && (graphic.Node.GetInParents<IPointerPress>() is not null || graphic.Node.GetInParents<IPointerClick>() is not null));

    static void ShowPicture(SKCanvas canvas)
    {
        using var data = SKData.CreateCopy(PackagedContent.Read("art/scenes/dawn.skp"));
        using var picture = SKPicture.Deserialize(data)!;
        canvas.Scale(0.5f);
        canvas.DrawPicture(picture);
    }

    /// <summary>The middle of five runs.</summary>
    static (double Milliseconds, double Megabytes) Measure(string kind) =>
        Enumerable.Range(0, 5).Select(_ => Run(kind)).OrderBy(run => run.Milliseconds).ElementAt(2);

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
