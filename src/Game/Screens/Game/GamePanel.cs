using Anvil;
using GameScripts.Core.Enums;
using MainGame.Manager;
using WrynFramework;

namespace MainGame;

/// <summary>The level screen. It stays open from level to level.</summary>
[UIInfoConfig("GamePanel")]
public sealed partial class GamePanel : AbstractPanel
{
    [Bind("GameArea/+GameBoard"), NotAuthored] public GameBoard GameBoard = null!;
    [Bind("GameArea/+GameBoard/+Holder"), NotAuthored] public GameCardHolder Holder = null!;
    [Bind("GameArea/+BottomBtns/+Undo"), NotAuthored] public PropItem Undo_PropItem = null!;
    [Bind("+GameGuide"), NotAuthored] public GameGuide GameGuide_GameGuide = null!;
    /// <summary>The screen's effects are shown below this node.</summary>
    [Bind, NotAuthored] public Node effectRoot = null!;
    /// <summary>Keeps all touches from the screen.</summary>
    [Bind, NotAuthored] public Node touchMask = null!;

    /// <summary>A booster is at work: the others wait.</summary>
    [NotAuthored] public bool m_IsUsingProp;

    /// <summary>The player is being shown that an undo is due: tiles don't answer.</summary>
    [NotAuthored] public bool _forceUndoGuideActive;

    readonly List<CancellationTokenSource> _cts = [];

    /// <summary>How far the level is. Tiles answer and merge only while it is played.</summary>
    [NotAuthored] public GameState gameState { get; private set; }

    public void UpdateGameState(GameState state)
    {
        gameState = state;
        if (state == GameState.Gaming) GameBoard.ResumeFromPause().Forget();
    }

    /// <summary>Is cancelled when the screen closes.</summary>
    public CancellationTokenSource GetCancellationTokenSource()
    {
        var source = new CancellationTokenSource();
        _cts.Add(source);
        return source;
    }

    /// <summary>The next lesson begins on the same board.</summary>
    public void UpdateNextGuideLevel()
    {
        UpdateNextLevel();
        LevelMgr.S.UpdateGameLevel();
        GameBoard.CreateGame(guide: true).Forget();
    }

    public void UpdateNextLevel() => LevelMgr.S.UpdateAndLoadNextLevel();

    protected override void OnPanelOpen(object[] args)
    {
        base.OnPanelOpen(args);
        RegisterEvent(GameEvent.ReviveGame, (_, _) => Revive(GameBoard.ReviveGame));
        RegisterEvent(GameEvent.ReviveGameWithExtra, (_, _) => Revive(GameBoard.ReviveGameWithExtra));
        RegisterEvent(GameEvent.ReviveGameWithShuffle, (_, _) => Revive(GameBoard.ReviveGameWithShuffle));
        RegisterEvent(GameEvent.GameFailed, (_, _) => Restart());
        LevelMgr.S.UpdateGameLevel();
        GameBoard.Init(this);
        GameBoard.CreateGame(guide: false).Forget();
    }

    protected override void OnClose()
    {
        base.OnClose();
        GameBoard.DoCloseGame();
        foreach (var source in _cts) source.Cancel();
        _cts.Clear();
    }

    static void Revive(Action revive)
    {
        LevelMgr.S.UpdateRevive();
        revive();
    }

    void Restart()
    {
        LevelMgr.S.UpdateRestart();
        GameBoard.ReCreateGame();
    }
}
