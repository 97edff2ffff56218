/*
 * Shows a long list with a small pool of cells, each a clone of the blueprint whose dataIndex
 * names its item, or is -1 while it is free. SetDataCount sizes the content and fills the cells;
 * when scrolling changes the first item in sight, RefreshListView frees the cells that have left
 * and hands them to the items that came in. Subclasses supply the geometry, and this class the
 * pool, clicks and scrolling. Set the blueprint and the layout before first use, because Init
 * reads the layout only once.
 */
using System.Numerics;
using Anvil;

namespace WrynFramework;

/// <summary>
/// A list of any length in a scroll view. It has only as many items as can be seen, and gives them new contents as they come
/// into sight.
/// </summary>
public abstract class IUListView : Component, IPointerClick, IPointerDrag
{
    /// <summary>
    /// Grows to the largest number of cells needed at once and never shrinks. Its order is not that
    /// of the items: when items 0 to 3 give way to 1 to 4, the first cell shows 4.
    /// </summary>
    readonly List<CellHandler> m_CellHandlerList = [];
    Action<Node, int>? m_CellRenderer;
    Action<int>? m_ClickAction;
    Action<float>? m_ProgressAction;
    int m_LastStartIndex = -1;
    int m_DataCount;
    bool m_Initialized;

    public Node itemBlueprint { get; set; } = null!;
    public Layout layout { get; set; }
    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 padding { get; set; }
    public Vector2 spacing { get; set; }
    /// <summary>How long the list takes to scroll somewhere.</summary>
    public float moveTime { get; set; } = 0.25f;
    /// <summary>Brings an item to the middle after a drag.</summary>
    public bool autoAdjustPosition { get; set; }

    protected ScrollView Scroll
    {
        get
        {
            if (!m_Initialized) Init();
            return field;
        }
        private set;
    } = null!;

    protected Node Content => Scroll.Content!;
    protected Node ViewPort => Scroll.Viewport ?? Scroll.Node;
    protected bool IsVertical => layout == Layout.Vertical;

    public Vector2 normalizedPosition => Scroll.Position;

    /// <summary>One item's share of the way.</summary>
    public float cellPrecent => m_DataCount < 2 ? 0 : 1f / (m_DataCount - 1);

    /// <summary>Says how an item shows its part of the data.</summary>
    public void SetCellRenderAction(Action<Node, int> callback) => m_CellRenderer = callback;
    /// <summary>
    /// Null leaves the earlier action in place.
    /// </summary>
    public void SetItemClickAction(Action<int>? callback) => m_ClickAction = callback ?? m_ClickAction;
    public void SetProgressAction(Action<float> callback) => m_ProgressAction = callback;

    public void SetDataCount(int count)
    {
        if (!m_Initialized) Init();
        m_DataCount = Math.Max(count, 0);
        foreach (var cell in m_CellHandlerList) cell.dataIndex = -1;
        LayOut();
    }

    public int GetDataCount() => m_DataCount;

    /// <summary>Gives the list another size.</summary>
    public void ForceUpdateList(Vector2 size)
    {
        // Before Init the size is dropped, not kept for later.
        if (!m_Initialized) return;
        Node.Rect.Size = size;
        LayOut();
    }

    /// <summary>Shows all that can be seen anew.</summary>
    public void ForceRefreshView() => RefreshListView(anew: true);

    public void Jump2Index(int index)
    {
        Scroll.Position = IsVertical ? Scroll.Position with { Y = PositionOf(index) } : Scroll.Position with { X = PositionOf(index) };
        RefreshListView(anew: false);
    }

    public void MoveByIndex(int index) => Move2Target(PositionOf(Math.Clamp(index, 0, m_DataCount)));

    /// <summary>Scrolls to a share of the way; a vertical list has 1 at its top.</summary>
    public void Move2Target(float percent)
    {
        percent = Math.Clamp(percent, 0, 1);
        if (IsVertical) Scroll.DoScrollVertical(percent, moveTime);
        else Scroll.DoScrollHorizontal(percent, moveTime);
    }

    public void MoveToTarget(float percent) => Move2Target(percent);

    /// <summary>
    /// Position 1 is the top of a vertical list, so going on means less there and more in a
    /// horizontal one. With 11 items a step is 0.1, and Move2Target holds it at the ends.
    /// </summary>
    public void Move2Next() => Move2Target(IsVertical ? Scroll.Position.Y - cellPrecent : Scroll.Position.X + cellPrecent);
    public void Move2Pre() => Move2Target(IsVertical ? Scroll.Position.Y + cellPrecent : Scroll.Position.X - cellPrecent);

    /// <summary>
    /// Null when the item is out of sight. Don't hold on to the handler: after scrolling it may
    /// show another item.
    /// </summary>
    public CellHandler? GetItemHandler(int index) => m_CellHandlerList.Find(cell => cell.dataIndex == index);
    public Node? GetCellRootByIndex(int index) => GetItemHandler(index)?.root;
    public int GetCurrentShowItemNum() => m_CellHandlerList.Count(static cell => cell.dataIndex >= 0);

    /// <summary>What can be seen now.</summary>
    public List<int> GetRenderedIndices() => [.. m_CellHandlerList.Where(cell => cell.dataIndex >= 0).Select(cell => cell.dataIndex)];
    public HashSet<int> GetRenderedIndicesHash(int offset) => [.. GetRenderedIndices().Select(index => index + offset)];

    public static bool IsIntInRange(int v, int start, int end) => v >= start && v < end;

    public void PointerClick(PointerEvent pointer)
    {
        // Free cells keep their old place, so they are passed over by their index.
        var hit = m_CellHandlerList.Find(cell => cell.dataIndex >= 0 && cell.root.Rect.Contains(cell.root.ToLocal(pointer.Position)));
        if (hit is not null) OnClick(hit.dataIndex);
    }

    public void OnBeginDrag() => Scroll.StopTweens();

    public void OnEndDrag()
    {
        // Without data no index is rendered, and MinBy throws on an empty sequence of numbers.
        if (!autoAdjustPosition || m_DataCount == 0) return;
        Scroll.Stop();
        var now = IsVertical ? Scroll.Position.Y : Scroll.Position.X;
        // Near the ends PositionOf clamps several items to the same 0 or 1; MinBy then takes the
        // first in the order of the cells.
        MoveByIndex(GetRenderedIndices().MinBy(index => MathF.Abs(PositionOf(index) - now)));
    }

    void IPointerDrag.DragStarted(PointerEvent pointer) => OnBeginDrag();
    void IPointerDrag.Dragged(PointerEvent pointer) { }
    void IPointerDrag.DragEnded(PointerEvent pointer) => OnEndDrag();

    protected virtual void OnClick(int index) => m_ClickAction?.Invoke(index);
    protected virtual void OnProgress(float progress) => m_ProgressAction?.Invoke(progress);
    protected virtual void AdjustViewportSize(Vector2 contentSize) { }

    protected abstract int GetMaxShowItemNum();
    protected abstract Vector2 GetContentSize();
    /// <summary>Where an item stands, seen from the middle of the content.</summary>
    protected abstract Vector2 GetItemAnchorPos(int index);
    /// <summary>The first item in sight.</summary>
    protected abstract int GetStartIndex();
    protected abstract Vector2 GetItemSize(int index);

    protected virtual void Init()
    {
        // Set before anything else, because the getter of Scroll calls Init while this is false
        // and would start it again without end.
        m_Initialized = true;
        Scroll = Node.Get<ScrollView>()!;
        (Scroll.Vertical, Scroll.Horizontal) = (IsVertical, !IsVertical);
        var rect = Content.Rect;
        rect.Pivot = rect.AnchorMin = rect.AnchorMax = new(0, 1);
        rect.AnchoredPosition = Vector2.Zero;
        Scroll.Moved += _ =>
        {
            // A move that leaves the first index as it was needs no other cells, so it costs no
            // refresh.
            if (GetStartIndex() != m_LastStartIndex) RefreshListView(anew: false);
        };
    }

    void LayOut()
    {
        var size = GetContentSize();
        // Has to come before the refresh, since a subclass may count its cells by the size of the
        // viewport.
        AdjustViewportSize(size);
        Content.Rect.Size = size;
        RefreshListView(anew: true);
    }

    void RefreshListView(bool anew)
    {
        var start = m_LastStartIndex = GetStartIndex();
        var end = Math.Min(start + GetMaxShowItemNum(), m_DataCount);
        // Frees what has left first, so that the loop below can reuse those cells before it clones
        // more.
        foreach (var cell in m_CellHandlerList)
            if (!IsIntInRange(cell.dataIndex, start, end)) cell.dataIndex = -1;
        for (var i = start; i < end; i++)
        {
            var cell = GetItemHandler(i);
            if (cell is not null && !anew) continue;
            cell ??= FreeCell();
            // Must be set before the next round: FreeCell goes by the index and would hand out the
            // same cell again.
            cell.dataIndex = i;
            var rect = cell.root.Rect;
            rect.Pivot = rect.AnchorMin = rect.AnchorMax = new(0.5f);
            rect.AnchoredPosition = GetItemAnchorPos(i);
            m_CellRenderer?.Invoke(cell.root, i);
        }
        // Switched only now, so a reused cell has its new contents before it comes back into
        // sight.
        foreach (var cell in m_CellHandlerList) cell.root.Active = cell.dataIndex >= 0;
        // With 20 items and at most 6 cells the divisor is 16: start 0 gives 1/16 and start 15
        // gives 1. The lower bound of 1 keeps the divisor above zero when all items fit.
        OnProgress(Math.Clamp((start + 1f) / Math.Max(1, m_DataCount - GetMaxShowItemNum() + 2), 0, 1));
    }

    CellHandler FreeCell()
    {
        if (m_CellHandlerList.Find(static cell => cell.dataIndex < 0) is { } free) return free;
        var made = new CellHandler(itemBlueprint.Clone(Content));
        m_CellHandlerList.Add(made);
        return made;
    }

    /// <summary>Where the scroll view stands when the item is in its middle.</summary>
    float PositionOf(int index)
    {
        var (item, gap, view, content) = IsVertical
            ? (GetItemSize(index).Y, spacing.Y, ViewPort.Rect.Height, Content.Rect.Height)
            : (GetItemSize(index).X, spacing.X, ViewPort.Rect.Width, Content.Rect.Width);
        // The way to the item's middle, less half the view, over the length that can be scrolled.
        // Item 4 of 100 units without gaps, in a view of 300 and a content of 1000, gives (50 +
        // 400 - 150) / 700 = 0.43, so 0.57 in a vertical list. Content that fits gives 0 and is
        // never divided by.
        var share = content > view ? Math.Clamp((item / 2 + (item + gap) * index - view / 2) / (content - view), 0, 1) : 0;
        return IsVertical ? 1 - share : share;
    }
}
