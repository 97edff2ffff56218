using Anvil;
using GameScripts.Core.Enums;
using MainGame;
using MainGame.Manager;
using Tilewren.Testing;
using WrynFramework;

namespace Tilewren.Tests.Boards;

/// <summary>A level screen with nothing but the board, played by a test.</summary>
sealed class BoardScreen : IDisposable
{
    public BoardScreen(int seed = 1, Action? prepare = null)
    {
        Player = new(() =>
        {
            Singletons.Reset();
            PlayerFolder.Open(Stage.Current.Host.DataFolder);
            Stage.Current.Assets.Read = PackagedContent.Read;
            Templates.Register(typeof(UIMgr).Assembly);
            Templates.Register(typeof(GamePanel).Assembly);
            RandomHelper.Start(seed);
            ResMgr.S.Init();
            prepare?.Invoke();
            // Only what is there at the first start is prepared.
            prepare = null;
            Open();
        }, seed: seed);
    }

    public Player Player { get; }
    public GamePanel Panel { get; private set; } = null!;
    public GameBoard View => Panel.GameBoard;
    public Tilewren.Rules.Board Board => View.Board;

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
        LevelMgr.S.UpdateGameLevel();
        var root = new Node("GamePanel", Stage.Current.Root);
        root.Rect.Stretch();
        var board = Stage.Current.Assets.Template("GameBoard").Clone(root).Get<GameBoard>()!;
        Panel = root.Add(new GamePanel
        {
            GameBoard = board,
            Holder = board.cardHolder,
            effectRoot = root,
            GameGuide_GameGuide = new GameGuide { hand = new("hand", root), },
        });
        board.Init(Panel);
        board.CreateGame(guide: false).Forget();
    }
}
