using System.Diagnostics;
using System.Numerics;
using Anvil;
using Tilewren.Rules;
using WrynFramework;

namespace MainGame;

/// <summary>The shuffle deals the tiles new faces. A worker looks for the deal while the tiles gather in the middle.</summary>
public sealed partial class GameBoard
{
    const float ShuffleTime = 0.6f, ShuffleBackTime = 0.31f;

    static readonly TimeSpan SequentialShuffleTimeLimit = TimeSpan.FromSeconds(0.5);

    bool _isShuffling;

    /// <summary>The search for the last deal. A host with a clock of its own may wait for it, so that play can be repeated.</summary>
    public Task ShuffleSearching { get; private set; } = Task.CompletedTask;

    /// <summary>No booster moves tiles at present.</summary>
    public bool IsCanShuffle() => !_isShuffling && _eliminations == 0;

    /// <summary>Shuffles for the player, who has one use less.</summary>
    public void Shuffle()
    {
        if (!IsCanShuffle()) return;
        DoShuffle().Forget();
        Levels.UseShuffle();
    }

    async Task DoShuffle()
    {
        var board = Board;
        _isShuffling = _touchHandle.ShuffleInteractionBlocked = true;
        try
        {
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
            var search = Task.Run(() => FindDeal(snapshot, seed));
            ShuffleSearching = search;
            await Wait.Seconds(ShuffleTime);
            await Wait.Until(() => search.IsCompleted);
            if (board != Board) return;

            var (icons, isBack) = await search;
            board.ApplyShuffleAssignments(snapshot.Tiles, icons, isBack);
            StreakStarCards.SyncStreakStarAfterShuffle(board);
            RemovalCards.ReassignRemovalCardsAfterShuffle(board, _random);
            SaveBoard();
            foreach (var item in OnBoard())
            {
                item.ShowFace();
                item.CleanAllState();
                item.PlayShuffleBackAnim(new Vector3(_size.GetTilePosition(item.Tile), 0));
            }
            OnNeedUpdateLayer();
            await Wait.Seconds(ShuffleBackTime);
        }
        finally
        {
            if (board == Board)
            {
                _isShuffling = _touchHandle.ShuffleInteractionBlocked = _panel.m_IsUsingProp = false;
                UpdateCanMergeCount();
            }
        }
    }

    /// <summary>Runs on a worker: nothing here touches the board.</summary>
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
            return GameShuffle.Run(board, seed, HasTime);
        }
    }

    IEnumerable<MahjongItem> OnBoard() => _items.Values.Where(item => !item.IsInactiveOnBoard());
}
