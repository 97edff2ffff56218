using Anvil;
using Tilewren.Rules;
using WrynFramework;

namespace MainGame;

/// <summary>
/// The board of the level screen. What a touch or a booster does, <see cref="Tilewren.Rules.Board"/> decides at once; the tiles on the
/// screen follow at their own pace. Every level start makes a new one, so what still runs for the old one notices and ends.
/// </summary>
public sealed partial class GameBoard : Component, ILateUpdate
{
    /// <summary>Holds the layers, and bounds the board.</summary>
    public Node content = null!;
    /// <summary>Tiles fly on this layer.</summary>
    public Node anim = null!;
    public Canvas animCanvas = null!;
    public GameCardHolder cardHolder = null!;
    public GameBoardAnim boardAnim = null!;
    public Particles? shuffle;
    /// <summary>Where the board says why nothing happens.</summary>
    public Node toast = null!;

    readonly Dictionary<Tile, MahjongItem> _items = [];
    readonly Dictionary<int, Node> _layers = [];
    IBoardScreen _screen = null!;
    GameBoardTouchHandle _touchHandle = null!;
    SeededRandom _random = new(0);

    /// <summary>The number of the level that the board belongs to; the saved one may be ahead of it. 0 while there is nothing to keep.</summary>
    int _level;

    /// <summary>The level whose start was reported, until its tiles lie there: to be dealt anew meanwhile makes it no second one.</summary>
    int _counted;

    /// <summary>What was shown last, and what was kept.</summary>
    (int Version, (int Version, bool IsLost) Record)? _told;

    /// <summary>The rules of the level being played.</summary>
    public Board Board { get; private set; } = new([]);

    /// <summary>Who is at work on the board beside the player.</summary>
    public BoardHolds Holds { get; } = new();

    /// <summary>The tiles that haven't merged.</summary>
    public IReadOnlyCollection<MahjongItem> Items => _items.Values;

    /// <summary>How many pairs can be made.</summary>
    public int MergeCount { get; private set; }

    /// <summary>The player may take tiles.</summary>
    public bool CanTouch => IsGaming && !Holds.Any(BoardWork.StopsTiles);

    bool IsGaming => _screen.gameState == GameState.Gaming;

    /// <summary>A lost level that the player leaves stays lost.</summary>
    bool IsLost => _screen.gameState switch
    {
        GameState.Finished => !Board.IsFinished,
        GameState.None => _told?.Record.IsLost == true,
        _ => false,
    };

    /// <summary>The level screen opens.</summary>
    public void Init(IBoardScreen screen)
    {
        _screen = screen;
        _touchHandle = new(screen, this);
        cardHolder.SetupAnimationRoot(anim, animCanvas);
    }

    /// <summary>Starts the current level: goes on with its saved board, or deals it anew. Ends an earlier start that still runs.</summary>
    /// <param name="guide">The next lesson follows in place and keeps the score.</param>
    public async Task CreateGame(bool guide)
    {
        var score = guide ? _score.Score : 0;
        Reset();
        var level = LevelMgr.S.Level;
        var layers = LevelMgr.S.GetLevelInfo();
        var record = HasLevelCache() ? LevelMgr.S.GetLeveCache() : null;
        if (record is null) LevelMgr.S.CreateGame();
        else score = LevelMgr.S.LevelCache.score;

        var board = Board = record is null ? new(layers) : Board.Recover(record, layers);
        _random = new(RandomHelper.Range(0, int.MaxValue));
        (_score, _feedback) = (new(score), new(board.Holder));
        cardHolder.ResetHolder(board.Holder.Capacity);
        if (LevelMgr.S.LevelCache.holderExpanded) ExpandHolderCapacity(Holder.StartCapacity + 1);
        if (record is null) AssignSpecialCards();
        await _screen.OnDealing();
        if (board != Board) return;
        if (record is null && _counted != level)
        {
            _counted = level;
            ReportGameStart();
        }
        await CreateBoard(board);
        if (board == Board && record is null) await AssignStreakStarCards();
        if (board != Board) return;
        (_level, _counted) = (level, 0);
        OnBoardChanged();
        await TryShowUnknownCardGuide();
        if (board != Board) return;
        _screen.UpdateGameState(GameState.Gaming);
        // The last game may have ended before they were through.
        UseRemovalCards(Task.CompletedTask).Forget();
        _touchHandle.InitGuide();
    }

    /// <summary>Deals the level anew; what was kept of it is gone.</summary>
    public void ReCreateGame()
    {
        LevelMgr.S.CleanLevelCache();
        CreateGame(guide: false).Forget();
    }

    /// <summary>The level screen closes.</summary>
    public void DoCloseGame() => Reset();

    void ILateUpdate.LateUpdate() => OnBoardChanged();

    protected override void OnEnable()
    {
        Stage.Current.Rearranged += FitContent;
        FitContent();
    }

    protected override void OnDisable() => Stage.Current.Rearranged -= FitContent;

    /// <summary>
    /// The one step that follows whatever changed the board: it is kept, its pairs are counted, and the screen shows them. Once a
    /// frame is enough.
    /// </summary>
    void OnBoardChanged()
    {
        var now = (Board.Version, Record: (Board.RecordVersion, IsLost));
        if (_level == 0 || _told == now) return;
        if (_told?.Record != now.Record) LevelMgr.S.UpdateLevelCache(Board.ToCache(_level, finished: IsLost));
        _told = now;
        UpdateCanMergeCount();
    }

    void UpdateCanMergeCount()
    {
        MergeCount = Board.MergeCount;
        _screen.UpdateLevelState(MergeCount, Score);
    }

    /// <summary>Ends the level on the screen and gives its tiles back to their pool.</summary>
    void Reset()
    {
        _screen.UpdateGameState(GameState.None);
        Board = new([]);
        (_level, _told, _hint, _comboMahjong) = (0, null, null, null);
        _touchHandle.Reset();
        Holds.Reset();
        cardHolder.ResetHolder(Holder.StartCapacity);
        foreach (var item in _items.Values) item.DoDestroy();
        _items.Clear();
        foreach (var layer in _layers.Values) layer.Destroy();
        _layers.Clear();
        FitContent();
    }
}
