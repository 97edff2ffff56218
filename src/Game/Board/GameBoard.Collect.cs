using Anvil;
using Tilewren.Rules;
using WrynFramework;

namespace MainGame;

/// <summary>Tiles on their way from the board into the tray, any number at once.</summary>
public sealed partial class GameBoard
{
    /// <summary>Does what a tap or a drop on the tile does. Answers, in the end, whether the tile went into the tray.</summary>
    public async Task<bool> TryCollectMahjong(MahjongItem item, bool fromDrag)
    {
        if (!CanTouch) return false;
        var decision = Board.Decide(item.Tile, fromDrag);
        if (decision.Closes is { } other) CloseBackItem(_items[other]).Forget();
        switch (decision.Outcome)
        {
            case CollectOutcome.Opened:
                await OpenBackItem(item);
                return false;
            case CollectOutcome.Failed:
                CheckHolderDeadlock();
                return false;
            case CollectOutcome.Refused:
                return false;
        }

        LevelMgr.S.UpdateHolderStats(holderAdd: Board.Holder.LandedCount + 1, operationAdd: 1);
        var turnaround = new Turnaround(Board, item.Tile);
        var (place, matches) = (item.Node.Position, Board.Holder.PendingMatchCount);
        var (unlocked, collect) = Collect(item);
        if (decision.Companion is { } companion) collect = Task.WhenAll(collect, Collect(_items[companion]).Done);
        // The lesson about the full tray wants the player's attention for itself.
        var turnsGame = turnaround.Happened(unlocked) && (SaveData.GuideFull || Board.Holder.FreeSlots > 1);
        var pending = Board.Holder.PendingMatchCount;
        _screen.OnTaken(item, place, turnsGame, comingCombo: pending > matches ? _score.Combo + pending : 0);
        await collect;
        return true;
    }

    /// <summary>A face-down tile is dragged: it shows its face, and another one that did covers it.</summary>
    public async Task OpenBackItemForDrag(MahjongItem item)
    {
        CloseOpenedBackItemForDrag(item);
        await OpenBackItem(item);
    }

    /// <summary>Another tile is dragged: the face-down tile that shows its face covers it.</summary>
    public void CloseOpenedBackItemForDrag(MahjongItem dragged)
    {
        if (Board.OpenedBackItem is { } opened && opened != dragged.Tile) CloseBackItem(_items[opened]).Forget();
    }

    Task OpenBackItem(MahjongItem item)
    {
        Board.OpenCover(item.Tile);
        return item.OpenCover(instant: false);
    }

    Task CloseBackItem(MahjongItem item, bool instant = false)
    {
        Board.CloseCover(item.Tile);
        return item.CloseCover(instant);
    }

    /// <summary>One at most shows its face at a time.</summary>
    Task CloseAllOpenedBackItems(bool instant) => Board.OpenedBackItem is { } opened ? CloseBackItem(_items[opened], instant) : Task.CompletedTask;

    /// <summary>Takes a tile off the board. Answers which tiles came free, and a task that ends when it has merged or waits in the tray.</summary>
    (IReadOnlyList<Tile> Unlocked, Task Done) Collect(MahjongItem item)
    {
        var unlocked = Board.Collect(item.Tile);
        foreach (var free in unlocked) _items[free].UpdateBlockState();
        return (unlocked, Place(item));
    }

    async Task Place(MahjongItem item)
    {
        var (board, tile) = (Board, item.Tile);
        item.UpdateTouchMove(false);
        item.CleanAllState();
        item.CleanEvents();
        VibrateHelper.TouchVibrate();
        EnumEventSystem.S.Send(GameEvent.MahjongStartCollected);
        CheckAndAnimateBoardLayout().Forget();
        try
        {
            // A face-down tile turns up on its way.
            await Task.WhenAll(item.OpenCover(instant: false), cardHolder.Place(item, instant: false));
        }
        finally
        {
            board.Land(tile);
        }
        if (board != Board) return;
        _feedback.UpdateHolderUnmatchableState();
        await item.RevealUnknownCard();
        if (board != Board) return;
        await CheckHolderMatch();
        if (board != Board) return;
        CheckCriticalMoment();
        EnumEventSystem.S.Send(GameEvent.MahjongCollected);
    }
}
