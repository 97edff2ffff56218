using System.Numerics;
using Anvil;
using Tilewren.Rules;

namespace MainGame;

/// <summary>Pairs that the magnet and special tiles pull into the tray. The level screen shows how.</summary>
public sealed partial class GameBoard
{
    const int MagnetPairs = 2;

    /// <summary>Removal cards are at work: no tile can be taken.</summary>
    public bool IsRemovalCardEliminating => Holds.Any(BoardWork.RemovalCard);

    /// <summary>Nothing moves on the board.</summary>
    public bool CanUseMagnet => IsGaming && IsCanShuffle() && !HasFlyingCards;

    /// <summary>
    /// Waits until the magnet or a shuffle can begin. No tile can be taken meanwhile: a player in a hurry would have one in the air
    /// at all times. Answers false when the level ends before.
    /// </summary>
    public async Task<bool> ComeToRest()
    {
        var board = Board;
        using (Holds.Take(BoardWork.MagnetCall)) await Wait.Until(() => CanUseMagnet || board != Board || board.IsFinished);
        return board == Board && CanUseMagnet;
    }

    /// <summary>Pulls up to two pairs into the tray. Answers false when there are none.</summary>
    public bool UseMagnet()
    {
        if (!CanUseMagnet) return false;
        var pairs = MagnetSearch.FindMagnetPairs(Board, MagnetPairs, _random);
        if (pairs.Count == 0) PanelHelper.ShowMessage("No pairs available for Magnet!");
        Work(BoardWork.Magnet, () => pairs.Count > 0 ? PullPairs(BoardWork.Magnet, pairs) : Task.CompletedTask).Forget();
        return pairs.Count > 0;
    }

    /// <summary>The pairs are kept as merged from now on. The player sees them go one after the other.</summary>
    async Task PullPairs(BoardWork work, IReadOnlyList<(Tile First, Tile Second)> pairs, Vector3 from = default)
    {
        var board = Board;
        board.Promise(pairs);
        KeepScore();
        try
        {
            await _screen.PullPairs(work, pairs, from);
        }
        finally
        {
            board.EndPromise(pairs);
            if (board == Board) KeepScore();
        }
    }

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

    /// <summary>Holds the board for so long. A loss that was put off meanwhile may be due then.</summary>
    async Task Work(BoardWork work, Func<Task> show)
    {
        var board = Board;
        try
        {
            using (Holds.Take(work)) await show();
        }
        finally
        {
            if (board == Board) CheckGameEnd();
        }
    }

    void AssignSpecialCards()
    {
        RemovalCards.AssignRemovalCards(Board, LevelMgr.S.Level, GameVersionMgr.S.GetRemovalCardGroup(), _random);
        if (GameVersionMgr.S.GetUnknownCardGroup() > 0) UnknownCards.AssignUnknownCards(Board, LevelMgr.S.Level, _random);
    }

    /// <summary>The pair merges. Ends when it has, and the removal cards in it have had their effect.</summary>
    Task CheckRemovalCardTrigger(Tile first, Tile second, Task merge)
    {
        foreach (var tile in new[] { first, second })
            if (tile.IsRemovalCard && !IsPerfectAnim) Board.RemovalCards.Enqueue(tile.RemovalCardCount);
        return UseRemovalCards(merge);
    }

    Task UseRemovalCards(Task merge) =>
        Board.RemovalCards.Count > 0 && !IsRemovalCardEliminating ? Work(BoardWork.RemovalCard, () => ProcessRemovalCardQueue(merge)) : merge;

    /// <summary>Removal cards of merged pairs remove further pairs, which may hold such cards, too: all in turn.</summary>
    async Task ProcessRemovalCardQueue(Task merge)
    {
        var board = Board;
        await merge;
        await Wait.Until(() => !Holds.Any(BoardWork.Shuffle));
        while (board == Board && board.RemovalCards.TryDequeue(out var count))
        {
            var pairs = MagnetSearch.FindMagnetPairs(board, count, _random);
            if (pairs.Count > 0) await PullPairs(BoardWork.RemovalCard, pairs);
        }
    }

    /// <summary>Marks the pair that a win streak earns.</summary>
    async Task AssignStreakStarCards()
    {
        var board = Board;
        if (StreakStarMgr.S.TryFirstUnlock()) await _screen.ExplainStreakStars();
        if (board != Board || StreakStarMgr.S.CurrentEliminationCount == 0 || StreakStarCards.FindStreakStarTargetPair(board, _random) is not var (first, second)) return;
        await _screen.ShowStreakStars(_items[first], _items[second]);
        if (board != Board) return;
        _items[first].SetStreakStarCard();
        _items[second].SetStreakStarCard();
    }

    void CheckStreakStarTrigger(Tile first, Tile second, Task merge, Vector3 mergePos)
    {
        if (first.IsStreakStarCard && second.IsStreakStarCard) Work(BoardWork.StreakStar, () => ExecuteStreakStarElimination(merge, mergePos)).Forget();
    }

    /// <summary>The marked pair merges at this place: it removes further ones, after those that removal cards remove.</summary>
    async Task ExecuteStreakStarElimination(Task merge, Vector3 mergePos)
    {
        var board = Board;
        await merge;
        await Wait.Until(() => !Holds.Any(BoardWork.Shuffle | BoardWork.RemovalCard));
        if (board != Board) return;
        var pairs = MagnetSearch.FindStreakStarEliminationPairs(board, StreakStarMgr.S.CurrentEliminationCount, _random);
        if (pairs.Count == 0) return;
        Report(GameReportEvents.streak_reward_used, new() { ["streak"] = StreakStarMgr.S.StreakCount, ["pairs_cleared"] = pairs.Count, ["level"] = LevelMgr.S.Level });
        await PullPairs(BoardWork.StreakStar, pairs, mergePos);
    }

    /// <summary>The first tiles that hide their faces are explained before the player meets them.</summary>
    async Task TryShowUnknownCardGuide()
    {
        if (!GameData.S.guideUnknownCardShown && HasUnknownCards()) await _screen.ExplainUnknownCards();
    }
}
