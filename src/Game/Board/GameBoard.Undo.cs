using System.Numerics;
using Anvil;
using Tilewren.Rules;
using WrynFramework;

namespace MainGame;

/// <summary>The way back from the tray: for the last tile with the undo, for all of them after a lost level.</summary>
public sealed partial class GameBoard
{
    const float ReviveDelay = 0.3f, RevivedDelay = 0.5f;

    public bool CanUndo() => IsGaming && !Holds.Any(BoardWork.Shuffle | BoardWork.PerfectCombo) && Board.CanUndo;

    public void Undo()
    {
        if (CanUndo()) DoUndo().Forget();
    }

    /// <summary>The player goes on with the lost level.</summary>
    public void ReviveGame() => DoRevive().Forget();

    /// <summary>The same, with one more slot in the tray for the rest of the level.</summary>
    public void ReviveGameWithExtra()
    {
        LevelMgr.S.UseExtraProp();
        DoRevive(() => ExpandHolderCapacityWithAnim(Board.Holder.Capacity + 1)).Forget();
    }

    /// <summary>The same, with a free shuffle.</summary>
    public void ReviveGameWithShuffle() => DoRevive(DoShuffle).Forget();

    async Task DoUndo()
    {
        using var hold = Holds.Take(BoardWork.Return);
        var flight = ReturnItemsFromHolder(delay: 0, Board.Holder.Items[^1]);
        LevelMgr.S.UseUndo();
        LevelMgr.S.UpdateHolderStats(holderAdd: Board.Holder.LandedCount, operationAdd: 0);
        await flight;
    }

    async Task DoRevive(Func<Task>? extra = null)
    {
        var board = Board;
        using var hold = Holds.Take(BoardWork.Return);
        // Paused, as long as the board is held.
        _screen.UpdateGameState(GameState.Gaming);
        await ReturnItemsFromHolder(ReviveDelay, [.. board.Holder.Items.Reverse()]);
        if (board != Board) return;
        ClearFailedState();
        if (extra is not null) await extra();
        await Wait.Seconds(RevivedDelay);
    }

    /// <summary>The tray gets more slots.</summary>
    public void ExpandHolderCapacity(int capacity)
    {
        Board.Holder.Expand(capacity);
        cardHolder.ExpandCapacity(capacity);
        CheckCriticalMoment();
    }

    /// <summary>The same, for the player to see.</summary>
    public Task ExpandHolderCapacityWithAnim(int capacity)
    {
        Board.Holder.Expand(capacity);
        CheckCriticalMoment();
        return cardHolder.ExpandCapacityWithAnim(capacity);
    }

    /// <summary>The tiles leave the tray at once, and are kept so. After a delay the player sees them fly back to their places.</summary>
    async Task ReturnItemsFromHolder(float delay, params Tile[] tiles)
    {
        var board = Board;
        CloseAllOpenedBackItems(instant: false).Forget();
        _feedback.ForgetUnmatchable();
        foreach (var tile in tiles)
        {
            board.Return(tile);
            cardHolder.Detach(_items[tile]);
        }
        CheckCriticalMoment();
        await Wait.Seconds(delay);
        if (board != Board) return;
        AudioHelper.S.PlayMahjongClickSound();
        var flights = Task.WhenAll([.. tiles.Select(tile => MoveItemBackToBoard(_items[tile]))]);
        cardHolder.RefreshLayout().Forget();
        await flights;
        if (board != Board) return;
        OnNeedUpdateLayer();
        await CheckAndAnimateBoardLayout();
    }

    async Task MoveItemBackToBoard(MahjongItem item)
    {
        var (board, layer) = (Board, _layers[item.Layer]);
        var place = GetBoardLocalPosition(item.Tile);
        cardHolder.RestoreItemScale(item);
        item.Node.SetParent(anim);
        item.Node.Scale = new(_size.Scale * content.Scale.X);
        item.UpdateMoveOrder(animCanvas.Order);
        await Task.WhenAll(
            MahjongHolderAnimation.PlayFlyAnim(item.Node, () => new(layer.ToWorld(new(place.X, place.Y)), 0), cardHolder.flyDuration).Done,
            item.CloseCover(instant: false));
        if (board != Board) return;
        item.ReturnToLayer();
        (item.Node.LocalPosition, item.Node.Angles, item.Node.Scale) = (place, Vector3.Zero, new(_size.Scale));
        item.InitPosition();
        item.CleanAllState();
        if (_hint?.Contains(item.Tile) == true) item.ShowHintState();
        _touchHandle.AddTouchCallbacks(item);
    }
}
