using Anvil;

namespace MainGame;

/// <summary>
/// Makes moves of the player's touches: says which ones count, starts drags, hands released tiles to the board and sends
/// refused ones back. The lessons that hang on touches are here, too.
/// </summary>
public sealed partial class GameBoardTouchHandle(IBoardScreen screen, GameBoard board)
{
    MahjongItem? _dragItem;

    /// <summary>Begins anew, with the tiles that the board has by now.</summary>
    public void InitGuide()
    {
        _guide.Clear();
        UpdateNewGuideItems();
        UpdateGameGuide(merge: false);
    }

    /// <summary>The level is over: nothing is held, shown or forbidden any more.</summary>
    public void Reset()
    {
        _dragItem = null;
        ResetGuide();
    }

    public void AddTouchCallbacks(MahjongItem item)
    {
        item.OnTouchMahjongStart = OnTouchMahjongStart;
        item.OnTouchMahjongStartMove = OnTouchMahjongStartMove;
        item.OnTouchMahjongEnd = (tile, moved) => OnTouchMahjongEnd(tile, moved).Forget();
        item.OnTouchMahjongLost = tile => Return(tile).Forget();
        item.OnHolderClick = OnHolderClick;
    }

    public void RemoveTouchCallbacks(MahjongItem item) => item.CleanEvents();

    /// <summary>Whether a touch on this tile counts at all, free or not.</summary>
    public bool CanInteract(MahjongItem item) => board.CanTouch && !IsTrayAboutToTeach && !item.IsInactiveOnBoard();

    /// <summary>The tile that another finger holds. One whose release was lost, or that is in the tray by now, isn't held.</summary>
    MahjongItem? Held => _dragItem is { Alive: true, TouchMove: true } item && !item.IsInactiveOnBoard() ? item : null;

    void OnTouchMahjongStart(MahjongItem item)
    {
        if (!CanInteract(item) || !CheckGuideCanTouch(item)) return;
        // Two fingers may press two tiles, but only one drags.
        if (Held is { } held && held != item && (held.IsMoving() || !SaveData.MultipleTouch)) return;
        if (!item.Touchable)
        {
            board.OnCleanCombo(item);
            return;
        }
        _dragItem = item;
        item.UpdateTouchMove(true);
        AudioHelper.S.PlayMahjongClickSound();
        LogSelectEvent();
        board.ReportTileClick();
        UpdateGameGuide(merge: false);
    }

    void OnTouchMahjongStartMove(MahjongItem item)
    {
        if (!CanInteract(item)) return;
        _dragItem = item;
        item.ShowSelectState();
        if (item.IsBack && !item.IsCoverOpened) board.OpenBackItemForDrag(item).Forget();
        else board.CloseOpenedBackItemForDrag(item);
        item.Node.SetParent(board.anim);
        item.UpdateMoveOrder(board.animCanvas.Order);
        UpdateGameGuide(merge: true);
    }

    async Task OnTouchMahjongEnd(MahjongItem item, bool moved)
    {
        if (CanInteract(item) && await board.TryCollectMahjong(item, fromDrag: moved)) UpdateGameGuide(merge: true);
        else await Return(item);
    }

    /// <summary>The tile flies back to its place on the board.</summary>
    async Task Return(MahjongItem item)
    {
        var tile = item.Tile;
        if (item.IsInactiveOnBoard()) return;
        await item.BackToOrigin();
        // Meanwhile it may have been touched again, taken, or put on the next board.
        if (item.TouchMove || item.Tile != tile || item.IsInactiveOnBoard()) return;
        if (item.ReturnToLayer()) board.OnNeedUpdateLayer();
        // The board may have moved under it.
        item.Node.Position = item.OriginPosition;
        item.RemoveSelectState();
        item.TryRestartCoverSway();
        UpdateGameGuide(merge: false);
    }
}
