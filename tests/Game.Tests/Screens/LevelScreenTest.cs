using GameScripts.App;
using MainGame;
using Tilewren.Playtest;
using Tilewren.Testing;
using WrynFramework;

namespace Tilewren.Tests.Screens;

/// <summary>The whole game, opened at a level and played with taps.</summary>
public abstract class LevelScreenTest : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("tilewren").FullName;

    protected Player Player { get; private set; } = null!;
    protected LevelPlayer Level { get; private set; } = null!;
    protected static GamePanel Panel => UIMgr.S.FindPanel<GamePanel>()!;
    protected static GameBoard Board => Panel.GameBoard;

    /// <summary>Starts the game of a player who comes to this level.</summary>
    /// <param name="trials">Variants to play with, by the name of their question.</param>
    protected void Open(int level, int guide = 0, params (string Question, int Answer)[] trials)
    {
        Player = new(TilewrenGame.Open, _folder, seed: 1, "en");
        Level = new(Player);
        Player.Until("GamePanel", 10);
        foreach (var (question, answer) in trials) GameVersionMgr.S.Trials[question] = answer;
        if (level == 1 && guide == 1) Playing();
        else Level.GoTo(level, guide);
    }

    protected void Playing() => Level.WaitForPlay();

    /// <summary>Looks at the advertisement to its end, while game time stands still, and closes it.</summary>
    protected void WatchAd()
    {
        Player.Until("AdCardPanel", 4);
        Player.Frames(240);
        Player.Tap("AdCardPanel/+Card/+Close");
    }

    /// <summary>The events reported so far.</summary>
    protected string[] Events => File.ReadAllLines(SdkAdapter.EventLog.FilePath);

    public virtual void Dispose()
    {
        Player.Dispose();
        PlayerFolder.Close();
        Directory.Delete(_folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
