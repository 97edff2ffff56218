using Anvil;
using Tilewren.Rules;
using WrynFramework;

namespace MainGame;

/// <summary>
/// The board of the level screen. What a touch or a booster does, <see cref="Rules.Board"/> decides at once; the tiles on the
/// screen follow at their own pace. Every level start makes a new one, so what still runs for the old one notices and ends.
/// </summary>
public sealed partial class GameBoard : Component
{
    /// <summary>Holds the layers, and bounds the board.</summary>
    public Node content = null!;
    /// <summary>Tiles fly on this layer.</summary>
    public Node anim = null!;
    public Canvas animCanvas = null!;
    public GameCardHolder cardHolder = null!;
    public GameBoardAnim boardAnim = null!;
    public Particles? shuffle;

    readonly Dictionary<Tile, MahjongItem> _items = [];
    readonly Dictionary<int, Node> _layers = [];
    GamePanel _panel = null!;
    GameBoardTouchHandle _touchHandle = null!;
    SeededRandom _random = new(0);
    bool _isCreating;

    /// <summary>The rules of the level being played.</summary>
    public Board Board { get; private set; } = new([]);

    /// <summary>The tiles that haven't merged.</summary>
    public IReadOnlyCollection<MahjongItem> Items => _items.Values;

    public bool HasFlyingCards => Board.Holder.HasFlyingCards;

    bool IsGaming => _panel.gameState == GameState.Gaming;

    /// <summary>How many tiles haven't merged, those in the tray included.</summary>
    public int GetMahjongCount() => Board.Tiles.Count(tile => !tile.Merged);

    /// <summary>The faces in the tray, by slot.</summary>
    public List<int> GetHolderIconIdsSnapshot() => [.. Board.Holder.Items.Select(tile => tile.IconId)];

    public bool CanHolderAcceptMore() => Board.Holder.FreeSlots > 0;

    /// <summary>The level screen opens.</summary>
    public void Init(GamePanel panel)
    {
        _panel = panel;
        _touchHandle = new(panel, this);
        cardHolder.SetupAnimationRoot(anim, animCanvas);
    }

    /// <summary>Starts the current level: goes on with its saved board, or deals it anew. A second call meanwhile does nothing.</summary>
    /// <param name="guide">The next lesson follows in place and keeps the score.</param>
    public async Task CreateGame(bool guide)
    {
        if (_isCreating) return;
        _isCreating = true;
        try
        {
            var score = guide ? _score.Score : 0;
            Reset();
            var layers = LevelMgr.S.GetLevelInfo();
            var record = LevelMgr.S.GetLeveCache() is { } saved && saved.CanResume(LevelMgr.S.Level) ? saved : null;
            if (record is null) LevelMgr.S.CreateGame();
            else score = LevelMgr.S.LevelCache.score;

            var board = Board = record is null ? new(layers) : Board.Recover(record, layers);
            if (LevelMgr.S.LevelCache.holderExpanded) board.Holder.Expand(Holder.StartCapacity + 1);
            _random = new(RandomHelper.Range(0, int.MaxValue));
            (_score, _feedback) = (new(score), new(board.Holder));
            cardHolder.ResetHolder(board.Holder.Capacity);
            if (record is null)
            {
                ReportGameStart();
                AssignSpecialCards();
            }
            if (_panel.IsHardLevel()) await _panel.DoShowHardLevelAnim();
            if (board != Board) return;
            await CreateBoard(board);
            if (board == Board && record is null) await AssignStreakStarCards();
            if (board != Board) return;
            SaveBoard();
            UpdateCanMergeCount();
            await TryShowUnknownCardGuide();
            if (board != Board) return;
            _panel.UpdateGameState(GameState.Gaming);
            _touchHandle.InitGuide();
        }
        finally
        {
            _isCreating = false;
        }
    }

    /// <summary>Deals the level anew.</summary>
    public void ReCreateGame()
    {
        LevelMgr.S.CleanLevelCache();
        CreateGame(false).Forget();
    }

    /// <summary>The level screen closes.</summary>
    public void DoCloseGame() => Reset();

    /// <summary>Ends the level on the screen and gives its tiles back to their pool.</summary>
    void Reset()
    {
        _panel.UpdateGameState(GameState.None);
        Board = new([]);
        (_hint, _comboMahjong, _eliminations) = (null, null, 0);
        _isFinishing = _isShuffling = IsRemovalCardEliminating = IsPerfectAnim = false;
        _removalCards.Clear();
        _touchHandle.Reset();
        cardHolder.ResetHolder(Holder.StartCapacity);
        foreach (var item in _items.Values) item.DoDestroy();
        _items.Clear();
        foreach (var layer in _layers.Values) layer.Destroy();
        _layers.Clear();
        ResetContentTransform();
    }

    /// <summary>Keeps the board as it stands. A tile under way is kept in its old place.</summary>
    void SaveBoard(bool finished = false) => LevelMgr.S.UpdateLevelCache(Board.ToCache(LevelMgr.S.Level, finished));
}
