using System.Diagnostics;
using Anvil;
using Tilewren.Rules;
using WrynFramework;

namespace MainGame;

/// <summary>The shuffle deals the tiles new faces. A worker looks for the deal while the tiles gather in the middle.</summary>
public sealed partial class GameBoard
{
    const float ShuffleTime = 0.6f, ShuffleBackTime = 0.31f;

    static readonly TimeSpan SequentialShuffleTimeLimit = TimeSpan.FromSeconds(0.5);

    /// <summary>The search for the last deal. A host with a clock of its own may wait for it, so that play can be repeated.</summary>
    public Task ShuffleSearching { get; private set; } = Task.CompletedTask;

    /// <summary>No booster moves tiles at present.</summary>
    public bool IsCanShuffle() => !Holds.Any(BoardWork.Shuffle | BoardWork.PullsPairs);

    /// <summary>Shuffles for the player, who has one use less.</summary>
    public void Shuffle()
    {
        if (!IsCanShuffle()) return;
        DoShuffle().Forget();
        LevelMgr.S.UseShuffle();
        // Dealt at once, and so kept with its price. The gentler deal that the search finds will take this one's place.
        var snapshot = new ShuffleSnapshot(Board);
        Deal(snapshot.Tiles, ShuffleSearch.Run(snapshot, _random.Next(), hasTime: static () => false).Assignments, isBack: null);
    }

    /// <summary>The gentlest shuffle, for a board on which no pair can be made.</summary>
    public Task DoFixNotMergeShuffle() => DoShuffle((board, seed) => (NotMergeFix.UpdateMahjongLocation(board, seed), null));

    /// <summary>Deals at once, so that the board can be cleared pair by pair. Answers false when it found no such deal.</summary>
    public bool ExecuteSequentialShuffle()
    {
        var snapshot = new ShuffleSnapshot(Board);
        if (SequentialShuffleSolver.Run(snapshot, _random.Next()) is not { } icons) return false;
        ApplyShuffleAssignments(snapshot.Tiles, icons, isBack: null);
        return true;
    }

    Task DoShuffle() => DoShuffle(FindDeal);

    Task DoShuffle(Func<ShuffleSnapshot, int, (int[] IconIds, bool[]? IsBack)> findDeal) => Work(BoardWork.Shuffle, () => ShuffleTiles(findDeal));

    /// <param name="findDeal">Runs on a worker: it may not touch the board.</param>
    async Task ShuffleTiles(Func<ShuffleSnapshot, int, (int[] IconIds, bool[]? IsBack)> findDeal)
    {
        var board = Board;
        ClearHintStates();
        AudioHelper.S.PlaySoundShoot("shuffle_use_sd");
        shuffle?.Play();
        foreach (var item in OnBoard())
        {
            // The player may be holding it.
            item.UpdateTouchMove(false);
            item.ReturnToLayer();
            item.PlayNewShuffleEnterAnim().Forget();
        }

        var (snapshot, seed) = (new ShuffleSnapshot(board), _random.Next());
        var search = Task.Run(() => findDeal(snapshot, seed));
        ShuffleSearching = search;
        await Wait.Seconds(ShuffleTime);
        await Wait.Until(() => search.IsCompleted);
        if (board != Board) return;

        var (icons, isBack) = await search;
        ApplyShuffleAssignments(snapshot.Tiles, icons, isBack);
        foreach (var item in OnBoard()) item.PlayShuffleBackAnim(GetBoardLocalPosition(item.Tile));
        OnNeedUpdateLayer();
        await Wait.Seconds(ShuffleBackTime);
    }

    void Deal(IReadOnlyList<Tile> tiles, int[] icons, bool[]? isBack)
    {
        Board.ApplyShuffleAssignments(tiles, icons, isBack);
        _comboMahjong = null;
        StreakStarCards.SyncStreakStarAfterShuffle(Board);
        RemovalCards.ReassignRemovalCardsAfterShuffle(Board, _random);
    }

    /// <summary>Deals, for the player to see.</summary>
    void ApplyShuffleAssignments(IReadOnlyList<Tile> tiles, int[] icons, bool[]? isBack)
    {
        Deal(tiles, icons, isBack);
        foreach (var item in OnBoard())
        {
            item.Replace();
            item.CleanAllState();
        }
    }

    static (int[] IconIds, bool[]? IsBack) FindDeal(ShuffleSnapshot board, int seed)
    {
        var start = Stopwatch.GetTimestamp();
        bool HasTime() => Stopwatch.GetElapsedTime(start) < SequentialShuffleTimeLimit;
        try
        {
            return (ShuffleSearch.Run(board, seed, HasTime).Assignments, null);
        }
        catch (Exception e)
        {
            Log.e($"Sequential shuffle candidate generation failed: {e}");
            var (icons, isBack, attempts, isValid) = GameShuffle.Run(board, seed, HasTime);
            Log.i($"尝试次数: {attempts}, 总耗时: {(long)Stopwatch.GetElapsedTime(start).TotalMilliseconds}, 结果:{isValid}");
            return (icons, isBack);
        }
    }

    IEnumerable<MahjongItem> OnBoard() => _items.Values.Where(item => !item.IsInactiveOnBoard());
}
