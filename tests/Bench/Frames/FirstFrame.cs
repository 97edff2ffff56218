using System.Diagnostics;
using Anvil;
using GameScripts.App;
using GameScripts.Core.Enums;
using MainGame;
using WrynFramework;

namespace Tilewren.Bench.Frames;

/// <summary>What a player waits for and what the game takes of the machine, each in a process of its own.</summary>
public static class FirstFrame
{
    public const string Child = "--first-frame";
    const string Game = "game", Designed = "designed", Level = "level";

    public static Measurement Time { get; } = new("from ./play to the first tap that counts, ms; and its designed length", "400 more",
        () => (Launch() + Middle(Game), Middle(Designed)));
    public static Measurement Memory { get; } = new("peak memory in level 40 at 1080 x 1920, MB", "under 250", () => (Middle(Level), double.NaN));

    /// <summary>What the other process does.</summary>
    public static void Show(string kind)
    {
        if (kind == Level)
        {
            using var game = new GameWindow(new(1080, 1920));
            for (var i = 0; i < 30 && game.Level.TapPair(); i++) game.Player.Wait(0.3);
            using var self = Process.GetCurrentProcess();
            Console.WriteLine(self.PeakWorkingSet64 >> 20);
            return;
        }
        var data = Directory.CreateTempSubdirectory("bench").FullName;
        PlayerFolder.Open(data);
        if (kind == Designed)
        {
            // As on a machine that needs no time for anything. Steps of preparation follow each other without waiting for the display.
            using var stage = new Stage(new() { DataFolder = data });
            TilewrenGame.Open();
            while (!AnswersTaps(stage)) stage.Step(stage.Preparing ? 0.001 : 1 / 90.0);
            Console.WriteLine($"{stage.Clock.RealTime * 1000:0}");
        }
        else
        {
            TilewrenGame.WarmUp();
            using var host = new WindowHost("Bench", data, new(540, 960));
            using var stage = new Stage(host);
            TilewrenGame.Open();
            new Node("watcher", stage.Root) { Persistent = true }.Add(new FirstTap(host));
            host.Run(stage);
        }
        PlayerFolder.Close();
        Directory.Delete(data, recursive: true);
    }

    /// <summary>Ends the program as soon as a tap would count.</summary>
    sealed class FirstTap(Host host) : Component, ILateUpdate
    {
        public void LateUpdate()
        {
            if (host.QuitAsked || !AnswersTaps(Stage.Current)) return;
            using var self = Process.GetCurrentProcess();
            Console.WriteLine($"{(DateTime.Now - self.StartTime).TotalMilliseconds:0}");
            host.Quit();
        }
    }

    /// <summary>The first level's tiles can be taken.</summary>
    static bool AnswersTaps(Stage stage) =>
        stage.DrawList.Visible.Any(static graphic => graphic.Node.Get<MahjongItem>() is not null) && UIMgr.S.FindPanel<GamePanel>() is { gameState: GameState.Gaming };

    /// <summary>What ./play does before the program starts, when there is nothing to install or to build.</summary>
    static double Launch()
    {
        if (!OperatingSystem.IsLinux()) return 0;
        var root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "play"))) root = Path.GetDirectoryName(root)!;
        var play = Path.Combine(root, "play");
        // The first one may still have to build.
        OtherProcess.TimeOf(play, "--help");
        var program = Path.Combine(root, "src/Desktop/bin/Release/net10.0/Tilewren.dll");
        return Middle(() => OtherProcess.TimeOf(play, "--help")) - Middle(() => OtherProcess.TimeOf("dotnet", program, "--help"));
    }

    static double Middle(string kind) => Middle(() => double.Parse(OtherProcess.Run(Child, kind)[0]));

    /// <summary>The middle of five runs.</summary>
    static double Middle(Func<double> run) => Enumerable.Range(0, 5).Select(_ => run()).Order().ElementAt(2);
}
