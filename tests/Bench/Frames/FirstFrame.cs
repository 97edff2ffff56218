using System.Diagnostics;
using Anvil;
using SkiaSharp;
using GameScripts.App;
using GameScripts.Core.Enums;
using MainGame;
using WrynFramework;

namespace Tilewren.Bench.Frames;

/// <summary>The time from the start of a program to its first frame, and the memory it takes, each in a process of its own.</summary>
public static class FirstFrame
{
    public const string Child = "--first-frame";
    const string Game = "game", Plain = "plain", Played = "played";

    /// <summary>The splash and the dealing of the tiles take their time on any machine: only what comes on top counts.</summary>
    public static Measurement Time { get; } = new("start to the first tap that counts, ms", "at most 3 x",
        () => (Measure(Game).Milliseconds - Measure(Played).Milliseconds, Measure(Plain).Milliseconds));
    public static Measurement Memory { get; } = new("peak memory, MB", "under 300", () => (Measure(Game).Megabytes, Measure(Plain).Megabytes));

    /// <summary>What the other process does.</summary>
    public static void Show(string kind)
    {
        var data = Directory.CreateTempSubdirectory("bench").FullName;
        PlayerFolder.Open(data);
        if (kind == Played)
        {
            // As on a machine that needs no time for anything.
            using var stage = new Stage(new() { DataFolder = data });
            TilewrenGame.Open();
            while (!AnswersTaps(stage)) stage.Step(1 / 90.0);
            Console.WriteLine($"{stage.Clock.RealTime * 1000:0} 0");
        }
        else using (var host = new WindowHost("Bench", data, new(540, 960)))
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
            using var self = Process.GetCurrentProcess();
            Console.WriteLine($"{(DateTime.Now - self.StartTime).TotalMilliseconds:0} {self.PeakWorkingSet64 >> 20}");
        }
        PlayerFolder.Close();
        Directory.Delete(data, recursive: true);
    }

    /// <summary>The first level's tiles can be taken.</summary>
    static bool AnswersTaps(Stage stage) =>
        stage.DrawList.Visible.Any(static graphic => graphic.Node.Get<MahjongItem>() is not null) && UIMgr.S.FindPanel<GamePanel>() is { gameState: GameState.Gaming };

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
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Bench"), [Child, kind]) { RedirectStandardOutput = true };
        // As the game itself runs.
        start.Environment["DOTNET_gcServer"] = "0";
        using var process = Process.Start(start)!;
        var last = process.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries)[^1].Split(' ');
        return (double.Parse(last[0]), double.Parse(last[1]));
    }
}
