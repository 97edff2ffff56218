using Anvil;
using GameScripts.Core.Enums;
using GameScripts.Core.Utilities;
using GameScripts.Model;
using MainGame;
using MainGame.Manager;
using Tilewren.Testing;
using Tilewren.Tests.Reports;
using WrynFramework;

namespace Tilewren.Tests.Boards;

/// <summary>The level screen without the start-up before it.</summary>
sealed class BoardScreen : IDisposable
{
    GamePanel? _panel;

    /// <summary>Opens at a level of the test's own.</summary>
    /// <param name="trials">Variants to play with, by the name of their question.</param>
    public BoardScreen(LevelInfo level, int seed = 1, int removalCards = 0, params (string Question, int Answer)[] trials) : this(seed, trials, () =>
    {
        (SaveData.GameLevel, SaveData.GuideLevel, SaveData.GuideFull) = (level.level, 0, true);
        GameData.S.Set_removalCardTestGroup(removalCards);
        CPlayerPrefs.SetString(Constants.KEY_USER_LAST_LEVEL, JsonHelper.ToJson(level), Constants.EncryptionPrefs);
    })
    {
    }

    BoardScreen(int seed, (string Question, int Answer)[] trials, Action? prepare)
    {
        Player = new(() =>
        {
            Singletons.Reset();
            PlayerFolder.Open(Stage.Current.Host.DataFolder);
            Stage.Current.Assets.Read = PackagedContent.Read;
            Templates.Register(typeof(UIMgr).Assembly);
            Templates.Register(typeof(GamePanel).Assembly);
            LogAdapter.Start();
            RandomHelper.Start(seed);
            ResMgr.S.Init();
            foreach (var (question, answer) in trials) GameVersionMgr.S.Trials[question] = answer;
            prepare?.Invoke();
            // Only what is there at the first start is prepared.
            prepare = null;
            Open();
        }, seed: seed);
        Player.Until(() => _panel is not null, 2);
    }

    public Player Player { get; }
    public GamePanel Panel => _panel!;
    public GameBoard View => Panel.GameBoard;
    public Tilewren.Rules.Board Board => View.Board;

    /// <summary>A power cut, and the next start.</summary>
    public void Kill()
    {
        _panel = null;
        Player.Kill();
        Player.Until(() => _panel is not null, 2);
    }

    public void Dispose()
    {
        Player.Dispose();
        PlayerFolder.Close();
    }

    /// <summary>Plays a frame. Waits for the shuffle's worker, so that play can be repeated.</summary>
    public void Frame()
    {
        View.ShuffleSearching.Wait();
        Player.Frames(1);
    }

    public void Wait(double seconds)
    {
        for (var frames = seconds * 60; frames > 0; frames--) Frame();
    }

    public void UntilPlaying() => Player.Until(() => Panel.gameState == GameState.Gaming, 5);

    void Open()
    {
        LevelMgr.S.Init();
        UIMgr.S.OpenPanel<GamePanel>(panel => _panel = (GamePanel)panel);
    }
}
