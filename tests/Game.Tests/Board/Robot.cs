using System.Numerics;
using System.Text;
using Anvil;
using GameScripts.Core.Enums;
using MainGame;
using MainGame.Manager;
using SkiaSharp;
using Tilewren.Rules;
using WrynFramework;

namespace Tilewren.Tests.Boards;

/// <summary>
/// Plays one board in a hurry: taps before the last tile has landed, drags, boosters, pauses and power cuts, all at random.
/// After every frame the board, the tray, the screen and the saved record must agree.
/// </summary>
sealed class Robot : IDisposable
{
    const int MaxMoves = 600;

    /// <summary>What is switched off for everybody, and with how many variants.</summary>
    static readonly (string Question, int Variants)[] Features =
    [
        (nameof(GameVersionMgr.IsTestBoardSize), 1),
        (nameof(GameVersionMgr.IsCrunchTime), 1),
        (nameof(GameVersionMgr.IsCleanTray), 1),
        (nameof(GameVersionMgr.IsScoreV2), 1),
        (nameof(GameVersionMgr.GetScoreGourp), 1),
        (nameof(GameVersionMgr.IsNewEncouragingLocation), 1),
        (nameof(GameVersionMgr.GetEncourageWordGroup), 2),
        (nameof(GameVersionMgr.GetUnknownCardGroup), 2),
        (nameof(GameVersionMgr.GetStreakStarGroup), 2),
        (nameof(GameVersionMgr.GetTestLevelHardGroup), 1),
        (nameof(GameVersionMgr.GetPassWordTestGroup), 4),
        (nameof(GameVersionMgr.GetHintAnimationGroup), 2),
        (nameof(GameVersionMgr.IsNewNoMatchPopPanel2), 1),
        (nameof(GameVersionMgr.IsNewHiddenMahjongAnim), 1),
        (nameof(GameVersionMgr.IsNewFlipEffect), 1),
        (nameof(GameVersionMgr.IsMahjongShakeTestGroup), 1),
        (nameof(GameVersionMgr.IsTrailingEffect), 1),
    ];

    readonly Random _random;
    readonly int _level;
    readonly BoardScreen _screen;
    readonly StringBuilder _story = new();
    bool _isPaused, _shuffleFailed;

    /// <param name="seed">Another board and another player for each.</param>
    /// <param name="tryAll">Some of what is switched off is on.</param>
    public Robot(int seed, bool tryAll)
    {
        _random = new(seed);
        _level = tryAll ? 53 : 12;
        var level = RandomLevel.Create(_level, _random);
        (string, int)[] trials = tryAll ? [.. Features.Select(feature => (feature.Question, _random.Next(feature.Variants + 1)))] : [];
        _story.AppendJoin(", ", trials).AppendLine();
        _screen = new(level, seed, removalCards: _random.Next(3), trials);
        Journal.Written += Hear;
    }

    GamePanel Panel => _screen.Panel;
    GameBoard View => _screen.View;
    Board Board => _screen.Board;
    bool IsLost => Panel.gameState == GameState.Finished && !Board.IsFinished;
    bool IsGaming => Panel.gameState == GameState.Gaming;

    /// <summary>What was done so far, to be read after a failure.</summary>
    public string Story => _story.ToString();

    public void Dispose()
    {
        Journal.Written -= Hear;
        _screen.Dispose();
    }

    /// <summary>Plays until the level is won; one that chance can't win ends after many moves.</summary>
    public void Play()
    {
        Until(() => IsGaming);
        Assert.Equal("lv_X_random", LevelMgr.S.LevelInfo!.levelFile);
        for (var moves = 0; moves < MaxMoves; moves++)
        {
            Move();
            for (var frames = _random.Next(4) == 0 ? _random.Next(60) : _random.Next(8); frames > 0; frames--) Frame();
            if (SaveData.GameLevel == _level) continue;
            // Nothing of this level may hold up the next.
            Until(() => UIMgr.S.FindPanel<SucceedPanel>() is not null);
            UIMgr.S.ClosePanel<SucceedPanel>();
            Do("next level", () => EnumEventSystem.S.Send(GameEvent.PlayNext));
            Until(() => IsGaming);
            Rest();
            return;
        }
    }

    void Move()
    {
        UIMgr.S.ClosePanel<NoMatchPopPanel>();
        if (IsLost) GoOnAfterLoss();
        else if (_isPaused) Do("go on", () => Pause(false));
        else if (IsGaming)
            switch (_random.Next(60))
            {
                case 0: Do("undo", View.Undo); break;
                case 1: Do("hint", () => View.Hint(recordUsage: true)); break;
                case 2: Do("shuffle", View.Shuffle); break;
                case 3: Do("magnet", () => View.UseMagnet()); break;
                case 4: Do("pause", () => Pause(true)); break;
                // A pair whose cover still breaks would merge at the next start, and a removal card have its effect.
                case 5 when Board.Holder.FindPair() is null && Board.ToCache(_level).removalCards is null: Kill(); break;
                case 6: Rest(); break;
                case 7 when View.IsCanShuffle(): Do("shuffle two", () => View.DoFixNotMergeShuffle().Forget()); break;
                case 8: Do("finish a perfect combo", () => View.PlayPerfectComboAnim().Forget()); break;
                case 9: Resize(); break;
                case < 13: Drag(); break;
                default: Tap(ChooseTile()); break;
            }
        Frame();
        CheckRecord();
    }

    /// <summary>Whatever is under way has to arrive where it belongs by then.</summary>
    void Resize()
    {
        SKSizeI size = _random.Next(5) switch { 0 => new(600, 1000), 1 => new(1024, 768), 2 => new(1600, 900), 3 => new(3440, 1440), _ => new(1000, 800) };
        Do($"window {size}", () => _screen.Player.WindowSize = size);
    }

    void Pause(bool paused)
    {
        _isPaused = paused;
        Panel.UpdateGameState(paused ? GameState.Pause : GameState.Gaming);
    }

    void Do(string what, Action action)
    {
        _story.Append($"{Stage.Current.Clock.Frame}: {what}\n");
        action();
    }

    /// <summary>Mostly what a player would take, sometimes anything.</summary>
    Tile? ChooseTile()
    {
        Tile[] all = [.. Board.TilesOnBoard], free = [.. Board.FreeTiles];
        var good = Array.FindAll(free, tile => Board.Holder.Items.Any(held => held.IconId == tile.IconId));
        if (good.Length == 0) good = Array.FindAll(free, tile => free.Count(other => other.IconId == tile.IconId) > 1);
        var from = _random.Next(10) switch { 0 => all, < 3 => free, _ => good.Length > 0 ? good : free };
        return from.Length == 0 ? null : from[_random.Next(from.Length)];
    }

    /// <summary>Sometimes a second finger comes down before the first one is up.</summary>
    void Tap(Tile? tile, int finger = 0)
    {
        if (tile is null) return;
        var place = PlaceOf(tile);
        Do($"tap {tile}", () => Stage.Current.Pointers.Post(PointerAction.Down, place, finger));
        for (var frames = _random.Next(1, 4); frames > 0; frames--) Frame();
        if (finger == 0 && _random.Next(6) == 0) Tap(ChooseTile(), finger: 1);
        Stage.Current.Pointers.Post(PointerAction.Up, place, finger);
        Frame();
    }

    void Drag()
    {
        if (ChooseTile() is not { } tile) return;
        var from = PlaceOf(tile);
        Do($"drag {tile}", () => Stage.Current.Pointers.Post(PointerAction.Down, from));
        var to = from + new Vector2(_random.Next(-200, 200), _random.Next(-200, 200));
        for (var i = 0; i <= 5; i++)
        {
            Frame();
            Stage.Current.Pointers.Post(PointerAction.Move, Vector2.Lerp(from, to, i / 5f));
        }
        Stage.Current.Pointers.Post(PointerAction.Up, to);
        Frame();
    }

    Vector2 PlaceOf(Tile tile) => View.FindMahjongItem(tile)!.Node.Position is var place ? new(place.X, place.Y) : default;

    void GoOnAfterLoss()
    {
        Wait(1);
        var choice = _random.Next(5) switch
        {
            0 => GameEvent.ReviveGameWithExtra,
            1 => GameEvent.ReviveGameWithShuffle,
            2 => GameEvent.GameFailed,
            _ => GameEvent.ReviveGame,
        };
        Do($"{choice}", () => EnumEventSystem.S.Send(choice));
        UIMgr.S.ClosePanel<GameFailedPanel>();
        Until(() => IsGaming);
        if (choice != GameEvent.GameFailed) Assert.Empty(Board.Holder.Items);
    }

    void Kill()
    {
        Do("kill", () => { });
        var (tiles, held) = (TilesLeft(), Held());
        _screen.Kill();
        // At once it is won when the last pair was merging, and lost when only a magnet at work kept the full tray alive.
        Until(() => Panel.gameState is GameState.Gaming or GameState.Finished);
        Assert.Equal(tiles, TilesLeft());
        Assert.Equal(held, Held());

        // Pairs that a magnet pulls are as good as gone.
        List<(Cell, int)> TilesLeft() => [.. Record().items!.Values.SelectMany(layer => layer).Where(card => !card.merged).Select(card => (new Cell(card.layer, card.row, card.col), card.id)).Order()];
        List<(Cell, int)> Held() => [.. Record().holderItems!.Select(item => (new Cell(item.layer, item.row, item.col), item.iconId))];
        GameScripts.Model.BoardCache Record() => Board.ToCache(_level);
    }

    /// <summary>Lets everything come to an end. Then all stands in its place, and a tile that can be taken answers.</summary>
    void Rest()
    {
        Do("rest", () => { });
        Wait(2);
        Until(() => View.IsCanShuffle() && View.Items.All(item => !item.Merged));
        Wait(1);
        if (!IsGaming) return;
        foreach (var item in View.Items)
            if (!item.InHolder)
            {
                Assert.Equal($"layer_{item.Layer}", item.Node.Parent!.Name);
                Assert.True(Vector3.Distance(item.OriginPosition, item.Node.Position) < 0.1f, $"{item.Tile} is off its place");
            }
        foreach (var (slot, item) in View.cardHolder.Items.Index())
            Assert.True(Vector3.Distance(View.cardHolder.GetHolder().GetTileLocalPos(slot), item.Node.LocalPosition) < 0.1f, $"{item.Tile} is off its slot");

        if (Board.FreeTiles.FirstOrDefault(tile => Board.Decide(tile).Outcome == CollectOutcome.Taken) is not { } free) return;
        Tap(free, finger: 2);
        Assert.True(free.State != TileState.OnBoard, $"{free} doesn't answer");
    }

    void Wait(double seconds)
    {
        for (var frames = seconds * 60; frames > 0; frames--) Frame();
    }

    void Until(Func<bool> condition)
    {
        for (var frames = 0; !condition(); frames++)
        {
            Assert.True(frames < 1800, "the game doesn't go on");
            if (_screen.Player.Shown("+GotIt") is not null) _screen.Player.Tap("+GotIt");
            Frame();
        }
    }

    void Frame()
    {
        var wasLost = IsLost;
        _screen.Frame();
        if (IsLost && !wasLost) Assert.True(Board.IsFailed, "lost with a pair on its way");
        Assert.False(_shuffleFailed);
        if (Panel.gameState == GameState.None) return;

        Tile[] left = [.. Board.Tiles.Where(tile => !tile.Merged)];
        Assert.All(left.CountBy(tile => tile.IconId), icon => Assert.Equal(0, icon.Value % 2));
        Assert.All(left, tile => Assert.True(View.FindMahjongItem(tile) is { Alive: true, Node.ActiveInTree: true } item && item.Tile == tile, $"{tile} isn't on the screen"));
        Assert.Equal(Board.Holder.Items, View.cardHolder.Items.Select(item => item.Tile));
        if (IsGaming) Assert.Equal($"{CountPairs()}", Panel.TopOld.matches.Text);
    }

    /// <summary>Two free tiles of a face make a pair, and a free one with one that waits in the tray. Those that fly are spoken for.</summary>
    int CountPairs() => Board.Tiles.GroupBy(tile => tile.IconId).Sum(face =>
    {
        var flying = face.Count(tile => tile.State == TileState.Flying);
        var waiting = Math.Max(0, face.Count(tile => tile.State == TileState.Held) - flying);
        return (face.Count(tile => tile.Touchable) + waiting) / 2;
    });

    /// <summary>The older shuffle hides a failure of the newer one.</summary>
    void Hear(JournalLevel level, string text) => _shuffleFailed |= text.StartsWith("Sequential shuffle", StringComparison.Ordinal);

    void CheckRecord()
    {
        if (Panel.gameState == GameState.None || Board.IsFinished) return;
        var record = LevelMgr.S.GetLeveCache()!;
        Assert.Equal(IsLost, record.finished);
        Assert.Equal(Cards(Board.ToCache(LevelMgr.S.Level)), Cards(record));
        // Pairs on their way have their points already.
        Assert.Equal(Math.Sign(Board.PromisedCount), LevelMgr.S.LevelCache.score.CompareTo(View.Score));

        static IEnumerable<(int, int, int, int, bool, bool, bool, int)> Cards(GameScripts.Model.BoardCache record) => record.items!.Values.SelectMany(layer => layer)
            .Select(card => (card.layer, card.row, card.col, card.id, card.merged, card.inHolder, card.back, card.removalCardCount));
    }
}
