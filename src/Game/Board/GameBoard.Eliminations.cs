using System.Numerics;
using Anvil;
using Tilewren.Rules;
using WrynFramework;

namespace MainGame;

/// <summary>Pairs that the magnet and special tiles pull into the tray. The level screen shows how.</summary>
public sealed partial class GameBoard
{
    const int MagnetPairs = 2;

    /// <summary>The counts of merged removal cards that haven't had their effect.</summary>
    readonly Queue<int> _removalCards = new();

    /// <summary>While any runs the tray may be freed yet: the level can't be lost.</summary>
    int _eliminations;

    /// <summary>Removal cards are at work: no tile can be taken.</summary>
    public bool IsRemovalCardEliminating { get; private set; }

    /// <summary>Nothing moves on the board.</summary>
    public bool CanUseMagnet => IsGaming && IsCanShuffle() && !HasFlyingCards;

    /// <summary>Pulls up to two pairs into the tray. Ends when they are there.</summary>
    public async Task UseMagnet()
    {
        if (!CanUseMagnet) return;
        var pairs = MagnetSearch.FindMagnetPairs(Board, MagnetPairs, _random);
        if (pairs.Count == 0) PanelHelper.ShowMessage("No pairs available for Magnet!");
        else await Eliminate(() => _panel.ExecuteMagnetElimination(pairs));
    }

    /// <summary>The tile on the screen; null when it has merged or its level is over.</summary>
    public MahjongItem? FindMahjongItem(Tile tile) => _items.GetValueOrDefault(tile);

    /// <summary>
    /// Takes what still lies on the board of a pair into the tray. Does nothing when a tap has broken the pair up meanwhile: the
    /// other tile would be left over.
    /// </summary>
    public Task ForceMagnetCollect((Tile First, Tile Second) pair)
    {
        MahjongItem[] items = [.. new[] { pair.First, pair.Second }.Select(FindMahjongItem).OfType<MahjongItem>().Where(item => !item.IsInactiveOnBoard())];
        var waiting = Board.Holder.Items.Count(tile => tile.IconId == pair.First.IconId);
        return (items.Length + waiting) % 2 == 0 ? Task.WhenAll(Array.ConvertAll(items, item => Collect(item).Done)) : Task.CompletedTask;
    }

    async Task Eliminate(Func<Task> show)
    {
        var board = Board;
        _eliminations++;
        try
        {
            await show();
        }
        finally
        {
            if (board == Board)
            {
                _eliminations--;
                CheckGameEnd();
            }
        }
    }

    void AssignSpecialCards()
    {
        RemovalCards.AssignRemovalCards(Board, LevelMgr.S.Level, GameVersionMgr.S.GetRemovalCardGroup(), _random);
        if (GameVersionMgr.S.GetUnknownCardGroup() > 0) UnknownCards.AssignUnknownCards(Board, LevelMgr.S.Level, _random);
    }

    /// <summary>Removal cards of merged pairs remove further pairs, which may hold such cards, too: all in turn.</summary>
    async Task ProcessRemovalCardQueue(Task merge)
    {
        var board = Board;
        IsRemovalCardEliminating = true;
        _panel.ShowTouchMask();
        try
        {
            await merge;
            await Wait.Until(() => !_isShuffling);
            while (board == Board && _removalCards.TryDequeue(out var count))
            {
                var pairs = MagnetSearch.FindMagnetPairs(board, count, _random);
                if (pairs.Count > 0) await _panel.ExecuteRemovalCardElimination(pairs);
            }
        }
        finally
        {
            if (board == Board) IsRemovalCardEliminating = false;
            _panel.HideTouchMask();
        }
    }

    /// <summary>Marks the pair that a win streak earns.</summary>
    async Task AssignStreakStarCards()
    {
        var board = Board;
        if (StreakStarMgr.S.TryFirstUnlock()) await StreakStarPanel.ShowFirstUnlock();
        if (board != Board || StreakStarMgr.S.CurrentEliminationCount == 0 || StreakStarCards.FindStreakStarTargetPair(board, _random) is not var (first, second)) return;
        await _panel.PlayStreakStarIntroAnim(_panel.RightPoint.Position, _items[first], _items[second]);
        if (board != Board) return;
        _items[first].SetStreakStarCard();
        _items[second].SetStreakStarCard();
    }

    /// <summary>The marked pair merges at this place: it removes further ones, after those that removal cards remove.</summary>
    async Task ExecuteStreakStarElimination(Task merge, Vector3 mergePos)
    {
        var board = Board;
        await merge;
        await Wait.Until(() => !_isShuffling && !IsRemovalCardEliminating);
        if (board != Board) return;
        var pairs = MagnetSearch.FindStreakStarEliminationPairs(board, StreakStarMgr.S.CurrentEliminationCount, _random);
        if (pairs.Count == 0) return;
        Report(GameReportEvents.streak_reward_used, new() { ["streak"] = StreakStarMgr.S.StreakCount, ["pairs_cleared"] = pairs.Count, ["level"] = LevelMgr.S.Level });
        await _panel.ExecuteStreakStarElimination(pairs, mergePos);
    }

    /// <summary>The first tiles that hide their faces are explained before the player meets them.</summary>
    async Task TryShowUnknownCardGuide()
    {
        if (GameData.S.guideUnknownCardShown || !Board.Tiles.Any(tile => tile.IsUnknownCard)) return;
        var closed = new TaskCompletionSource();
        UIMgr.S.OpenPanel<GuideUnknownCardPanel>((Action)closed.SetResult);
        await closed.Task;
    }

    async Task RevealUnknownCard(MahjongItem item)
    {
        if (!item.Tile.IsUnknownCard) return;
        var reveal = item.RevealUnknownCard();
        SaveBoard();
        await reveal;
    }
}
