/*
 * Opens the game in a window with a data folder of its own and brings it to the full level, ready
 * for a benchmark to play. The constructor builds folder, host, player and level in that order,
 * since each needs the one before.
 */
using Anvil;
using GameScripts.App;
using SkiaSharp;
using Tilewren.Playtest;
using Tilewren.Testing;
using WrynFramework;

namespace Tilewren.Bench.Frames;

/// <summary>The finished game in a real window, played by the tests' player as fast as the machine allows.</summary>
sealed class GameWindow : IDisposable
{
    public const int FullLevel = 40;

    public GameWindow(SKSizeI size)
    {
        Data = Directory.CreateTempSubdirectory("bench").FullName;
        // The fixed seed makes the host's random numbers repeat from run to run.
        Host = new("Bench", Data, size) { Random = new(11) };
        Player = new(TilewrenGame.Open, host: Host);
        Level = new(Player);
        Level.GoTo(FullLevel);
    }

    public WindowHost Host { get; }
    public Player Player { get; }
    public LevelPlayer Level { get; }
    public Stage Stage => Player.Stage;
    string Data { get; }

    public void GoHome()
    {
        Player.Tap("+Back");
        Player.Until("HomePanel", 3);
        Player.Wait(2);
    }

    public void Dispose()
    {
        Player.Dispose();
        PlayerFolder.Close();
        Host.Dispose();
        // Deleted last, after the player, the player folder and the host that used it are closed.
        Directory.Delete(Data, recursive: true);
    }
}
