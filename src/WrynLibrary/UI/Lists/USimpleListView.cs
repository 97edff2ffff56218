/*
 * Works out the geometry that IUListView asks for from one fixed item size: how many cells are
 * needed, which item comes first, how long the content is and where each item stands. Init
 * measures the template once, so the blueprint must be set before the list is first used, and a
 * later change of its size isn't noticed.
 */
using System.Numerics;

namespace WrynFramework;

/// <summary>A list whose items all have the template's size, in one row or one column.</summary>
public sealed class USimpleListView : IUListView
{
    Vector2 m_ItemSize;

    public Alignment alignment { get; set; } = Alignment.Mid;

    public void ForceRefreshListView() => ForceRefreshView();

    protected override void Init()
    {
        base.Init();
        m_ItemSize = itemBlueprint.Get<IUListItemView>()?.GetItemSize(-1) ?? itemBlueprint.Rect.Size;
    }

    /// <summary>
    /// One more than fits, for items cut at both ends. With items of 100, gaps of 10 and a view of
    /// 300 it is 3 + 1: scrolled by 109 the start is still 0, yet item 3, from 330 to 430, is in
    /// sight.
    /// </summary>
    protected override int GetMaxShowItemNum() => (int)MathF.Ceiling(IsVertical
        ? ViewPort.Rect.Height / (m_ItemSize.Y + spacing.Y)
        : ViewPort.Rect.Width / (m_ItemSize.X + spacing.X)) + 1;

    protected override int GetStartIndex()
    {
        var scrolled = Content.Rect.AnchoredPosition;
        var start = (int)(IsVertical
            ? (scrolled.Y - padding.Y) / (m_ItemSize.Y + spacing.Y)
            : (-scrolled.X - padding.X) / (m_ItemSize.X + spacing.X));
        // An empty list or a pull beyond the first item also gives 0.
        return start < 0 || start >= GetDataCount() ? 0 : start;
    }

    protected override Vector2 GetContentSize()
    {
        var (view, count) = (ViewPort.Rect.Size, GetDataCount());
        var gaps = Math.Max(count - 1, 0);
        return IsVertical
            ? view with { Y = padding.Y + padding.W + m_ItemSize.Y * count + spacing.Y * gaps }
            : view with { X = padding.X + padding.Z + m_ItemSize.X * count + spacing.X * gaps };
    }

    protected override Vector2 GetItemAnchorPos(int index)
    {
        // Half the free room on each axis: Side times this moves an item from the middle to touch
        // an edge.
        var (content, spare) = (Content.Rect.Size, (Content.Rect.Size - m_ItemSize) / 2);
        return IsVertical
            ? new(padding.X + Side(Alignment.Right, Alignment.Left) * spare.X,
                content.Y / 2 - m_ItemSize.Y / 2 - padding.Y - (m_ItemSize.Y + spacing.Y) * index)
            : new(padding.X + m_ItemSize.X / 2 - content.X / 2 + (m_ItemSize.X + spacing.X) * index,
                -padding.Y + Side(Alignment.Top, Alignment.Bottom) * spare.Y);
    }

    protected override Vector2 GetItemSize(int index) => m_ItemSize;

    /// <summary>A few items in the middle: the view itself gets smaller.</summary>
    protected override void AdjustViewportSize(Vector2 contentSize)
    {
        if (Scroll.Viewport is not { } view || alignment != Alignment.Mid || IsVertical) return;
        // Measured against the node, not the view's present size, so the view can grow again when
        // items are added.
        view.Rect.Size = Vector2.Min(Node.Rect.Size, contentSize);
    }

    int Side(Alignment far, Alignment near) => alignment == far ? 1 : alignment == near ? -1 : 0;
}
