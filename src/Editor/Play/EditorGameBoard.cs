/*
 * Plays a layout on screen and leaves the rules to a TestPlay. CreateGame clears the old board,
 * makes a new play and lets CreateBoard bring in the cards; taps and the solver both take tiles
 * through TryCollectCard, which updates the tray, the shading and the listeners. A tile's number
 * is its index among the cells and links its card to the play. The running tasks compare their
 * play with _play, so a new CreateGame ends them.
 */
using System.Numerics;
using Tilewren.Rules;

namespace GameEditorScripts;

/// <summary>Shows a test play: the tiles in their layers, and the tray.</summary>
public sealed class EditorGameBoard : Component
{
    const float TileWidth = 135.5f, TileHeight = 155.5f, LayerOffsetX = 12.318181f, LayerOffsetY = 15.677685f;
    const float HolderSpacing = 120, HolderScale = 0.7f;

    public Node content = null!;
    public Node holder = null!;
    public Node layerTransform = null!;
    public Node cardBlueprint = null!;
    public int holderCapacity = Holder.StartCapacity;

    readonly List<Node> _layers = [];
    /// <summary>
    /// Taken cards stay in here until the next CreateGame, so the count is that of the tiles
    /// brought in so far.
    /// </summary>
    readonly List<EditorGameCard> _cards = [];
    TestPlay _play = new(new([]), []);
    int _seed, _step;

    /// <summary>Won or lost.</summary>
    public event Action<bool>? OnGameOver;
    public event Action<string>? OnHolderMessage;
    /// <summary>Taken tiles, tiles in all, and pairs that can be made now.</summary>
    public event Action<int, int, int>? UpdateStep;

    bool IsOver => _play.IsLost || _play.IsWon;

    /// <summary>Begins a new game with the faces of a colouring; without it the tiles show what the layout itself says.</summary>
    public void CreateGame(EditorLevelConfig config, int seed)
    {
        // Taken cards hang under the holder, so destroying the layers alone would leave them
        // behind.
        foreach (var card in _cards) card.Node.DestroyNow();
        foreach (var layer in _layers) layer.DestroyNow();
        _cards.Clear();
        _layers.Clear();
        (_seed, _step) = (seed, 0);

        var cells = TileEditorUtil.GetCells(config.layers ?? []);
        var colors = config.seeds?.GetValueOrDefault(seed) is { } colouring ? EditorPatternColorUtility.BuildIconAssignments(colouring) ?? colouring.ids : null;
        // Colours are matched to tiles by position, so this order has to agree with that of the
        // cells. With 3 colours for 4 tiles, the fourth keeps its own group.
        var own = (config.layers ?? []).Values.SelectMany(layer => (layer.items ?? []).OrderBy(item => item.x).ThenBy(item => item.y)).Select(item => item.group);
        _play = new(new(cells), own.Select((group, i) => i < colors?.Count ? colors[i] : group), holderCapacity);
        CreateBoard(cells, config.layers?.Keys.LastOrDefault() ?? 0, _play).Forget();
        // For an empty layout CreateBoard has no layer to report, so this call alone sets the
        // numbers.
        Report();
    }

    public void ShuffleGame()
    {
        _play.Shuffle(_seed, LevelEditor.Levels.Step1Count, LevelEditor.Levels.Step2Count);
        foreach (var card in _cards)
            if (_play.IsOnBoard(card.Tile)) card.Replace(_play.IconOf(card.Tile));
        if (_play.IsWon) OnGameOver?.Invoke(true);
        Report();
    }

    public void SolveGame() => DoSolve(_play).Forget();

    async Task DoSolve(TestPlay play)
    {
        if (IsOver) return;
        if (play.BuildSolveSequence(new(Stage.Current.Host.Random.Next())) is not { } tiles)
        {
            OnHolderMessage?.Invoke("提示失败");
            return;
        }
        foreach (var tile in tiles)
        {
            // Another game, or a tap meanwhile, ends the move.
            if (play != _play || _cards.Find(card => card.Tile == tile) is not { } card || !TryCollectCard(card)) return;
            await Wait.Seconds(0.05);
        }
    }

    void OnEditorGameCardClick(EditorGameCard card)
    {
        if (!IsOver && _play.CanTouch(card.Tile)) TryCollectCard(card);
    }

    bool TryCollectCard(EditorGameCard card)
    {
        // Remembered so that OnGameOver comes with the move that ends the game and not with a
        // later try.
        var wasOver = IsOver;
        var collected = _play.TryCollectCard(card.Tile, out var partner);
        _step++;
        if (collected)
        {
            // Report shades just the tiles on the board, so the taken card is lit here. Its parent
            // and scale are set before RefreshHolderLayout, which places it within the holder and
            // may start the match animation from that scale.
            card.UpdateCanTouch(true);
            card.Node.SetParent(holder);
            (card.Node.Scale, card.Node.Angle) = (new(HolderScale), 0);
            RefreshHolderLayout(card, partner);
        }
        if (!wasOver && _play.IsLost) OnHolderMessage?.Invoke("暂存区已满，游戏结束");
        if (!wasOver && IsOver) OnGameOver?.Invoke(_play.IsWon);
        Report();
        return collected;
    }

    void RefreshHolderLayout(EditorGameCard taken, int? partner)
    {
        // A tile that merges does so beside its partner.
        if (partner is not null && _cards.Find(card => card.Tile == partner) is { } other)
        {
            taken.Node.LocalPosition = other.Node.LocalPosition + new Vector3(HolderSpacing / 3, 0, 0);
            taken.PlayMatchedAnim().Forget();
            other.PlayMatchedAnim().Forget();
        }
        // Centres the tray on zero: with a capacity of 5, slots 0, 2 and 4 lie at -240, 0 and 240.
        foreach (var (slot, tile) in _play.HolderTiles.Index())
            _cards.Find(card => card.Tile == tile)!.Node.LocalPosition = new((slot - (holderCapacity - 1) / 2f) * HolderSpacing, 0, 0);
    }

    void Report()
    {
        foreach (var card in _cards)
            if (_play.IsOnBoard(card.Tile)) card.UpdateCanTouch(_play.CanTouch(card.Tile));
        UpdateStep?.Invoke(_step, _cards.Count, _play.MergeCount);
    }

    /// <summary>The layers come in one after the other, each from another side.</summary>
    async Task CreateBoard(Cell[] cells, int topLayer, TestPlay play)
    {
        // CreateCard shifts higher layers to the left, and this term moves the whole board to the
        // right: by about 17.64 for a topLayer of 2.
        var origin = GetCenterSize(cells) + new Vector2(topLayer * 21 * 0.55991733f - 5.8791318f, 0);
        // Numbered before grouping, so that the tile numbers run on across the layers.
        foreach (var layer in cells.Index().GroupBy(cell => cell.Item.Layer))
        {
            var container = layerTransform.Clone(content);
            container.Name = $"Layer_{layer.Key}";
            container.Active = true;
            _layers.Add(container);
            foreach (var (tile, cell) in layer) _cards.Add(CreateCard(container, tile, cell, origin));
            _ = container.DoLocalMoveFromTo(GetMoveFromPos(layer.Key), Vector3.Zero, 0.2f);
            Report();
            await Wait.Seconds(0.1);
            // A new game has cleared the lists meanwhile, and cards of the old one must not get
            // into them.
            if (play != _play) return;
        }
    }

    EditorGameCard CreateCard(Node container, int tile, Cell cell, Vector2 origin)
    {
        var node = cardBlueprint.Clone(container);
        node.Name = $"{cell.Row}_{cell.Col}";
        // Rows and columns count half tiles: column 3, row 2 on layer 1 lies about 190.93 right of
        // the origin and 139.82 below it.
        node.LocalPosition = new(
            origin.X + TileWidth * cell.Col / 2 - LayerOffsetX * cell.Layer,
            origin.Y - TileHeight * cell.Row / 2 + LayerOffsetY * cell.Layer, 0);
        node.Active = true;
        var card = node.Get<EditorGameCard>()!;
        card.Init(tile, _play.IconOf(tile));
        card.OnTapMatchCardClick += OnEditorGameCardClick;
        return card;
    }

    /// <summary>
    /// Four sides take turns: layer 5 leaves 1, which falls to the last case and comes from (0,
    /// 1080).
    /// </summary>
    static Vector3 GetMoveFromPos(int layer) => (layer % 4) switch
    {
        0 => new(-1080, 0, 0),
        2 => new(1080, 0, 0),
        3 => new(0, -1080, 0),
        _ => new(0, 1080, 0),
    };

    /// <summary>Where the first row and column lie for the tiles to stand in the middle.</summary>
    static Vector2 GetCenterSize(Cell[] cells)
    {
        // Min and Max would throw without cells. For columns 2 to 4 the x below is -203.25, which
        // puts the outer ones at -67.75 and 67.75.
        if (cells.Length == 0) return Vector2.Zero;
        var (left, right, top, bottom) = (cells.Min(cell => cell.Col), cells.Max(cell => cell.Col), cells.Min(cell => cell.Row), cells.Max(cell => cell.Row));
        return new(67.75f - (right - left + 2) * 33.875f - left * 67.75f, (bottom - top + 2) * 41.625f - 83.25f + top * 83.25f);
    }
}
