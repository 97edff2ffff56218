/*
 * Moves all tiles of the level by one cell in a chosen direction, from a panel that can itself be
 * dragged about within its parent. A button leads to MoveTiles, which asks CanMove about every
 * tile before it changes one. The shift is written into the level's own items, the level is marked
 * dirty, and an event then lets the view be rebuilt.
 */
using System.Numerics;

namespace GameEditorScripts;

/// <summary>A small panel, to be put anywhere, that shifts the whole layout by a cell.</summary>
public sealed class EditorDirection : AbstractUIElement, IPointerDrag
{
    const int MoveStep = 1, MinValue = 0, MaxValue = 16;

    [Bind] readonly Button showBtn = null!;
    [Bind] readonly Node directionContent = null!;
    [Bind] readonly Button upBtn = null!;
    [Bind] readonly Button downBtn = null!;
    [Bind] readonly Button leftBtn = null!;
    [Bind] readonly Button rightBtn = null!;

    Vector2 _dragOffset;

    public event Action? OnTilesPositionChanged;
    public event Action<string>? OnShowToast;

    Node Reference => Node.Parent!;

    /// <summary>
    /// Keeps the distance from the press point to the panel's position, both in the parent's
    /// coordinates, so that the panel doesn't jump to the pointer when the drag begins.
    /// </summary>
    public void DragStarted(PointerEvent pointer) => _dragOffset = Node.LocalPosition.AsVector2() - Reference.ToLocal(pointer.PressPosition);

    public void Dragged(PointerEvent pointer) => Node.LocalPosition = new(Reference.ToLocal(pointer.Position) + _dragOffset, 0);

    /// <summary>What was dropped beyond the edge comes back.</summary>
    public void DragEnded(PointerEvent pointer)
    {
        // Half the free space on each axis: a parent 1000 wide and a panel 200 wide allow -400 to
        // 400. A panel larger than its parent gets zero, which keeps the lower bound of the clamp
        // from passing the upper one.
        var room = Vector2.Max((Reference.Rect.Size - Node.Rect.Size) / 2, Vector2.Zero);
        Node.LocalPosition = new(Vector2.Clamp(Node.LocalPosition.AsVector2(), -room, room), 0);
        Journal.Info($"[EditorDirection] 拖动结束，位置: {Node.LocalPosition.AsVector2()}");
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        directionContent.Active = false;
        showBtn.Clicked += () => directionContent.Active = !directionContent.Active;
        // In the items x is the row, counted downwards, and y the column, so up lowers x and left
        // lowers y.
        upBtn.Clicked += () => MoveTiles(-MoveStep, 0, "上");
        downBtn.Clicked += () => MoveTiles(MoveStep, 0, "下");
        leftBtn.Clicked += () => MoveTiles(0, -MoveStep, "左");
        rightBtn.Clicked += () => MoveTiles(0, MoveStep, "右");
    }

    /// <summary>Shifts every tile of every layer, or none when one would leave the field.</summary>
    void MoveTiles(int deltaX, int deltaY, string direction)
    {
        if (LevelEditor.Levels.Config?.layers is not { Count: > 0 } layers)
        {
            Journal.Error("[EditorDirection] 配置为空，无法移动");
            OnShowToast?.Invoke("配置为空，无法移动");
            return;
        }
        // A new list of the same item objects, so the loop below moves the level's tiles and not
        // copies. A layer without items counts as empty.
        List<EditorLayerItem> items = [.. layers.Values.SelectMany(layer => layer.items ?? [])];
        if (!CanMove(items, deltaX, deltaY, out var reason))
        {
            Journal.Warning($"[EditorDirection] 无法向{direction}移动: {reason}");
            OnShowToast?.Invoke($"无法向{direction}移动，已到达边界");
            return;
        }
        foreach (var item in items) (item.x, item.y) = (item.x + deltaX, item.y + deltaY);
        Journal.Info($"[EditorDirection] 向{direction}移动成功，移动了 {items.Count} 个 tile，偏移量: ({deltaX}, {deltaY})");
        LevelEditor.Levels.MarkDirty();
        OnTilesPositionChanged?.Invoke();
    }

    static bool CanMove(List<EditorLayerItem> items, int deltaX, int deltaY, out string? reason)
    {
        // Stops at the first tile that can't move; its reason is the one reported.
        reason = items.Select(item => WhyNot(item, deltaX, deltaY)).FirstOrDefault(reason => reason is not null);
        return reason is null;
    }

    static string? WhyNot(EditorLayerItem item, int deltaX, int deltaY)
    {
        var (x, y) = (item.x + deltaX, item.y + deltaY);
        var place = $"位置 ({item.x}, {item.y}) 移动后";
        if (x < MinValue) return $"{place}左边界 X={x} < {MinValue}";
        // A tile covers two cells, so 14 is the last row it can start in: one more step gives 15 +
        // 2 = 17, which is over 16.
        if (x + 2 > MaxValue) return $"{place}右边界 X={x + 2} > {MaxValue}";
        if (y < MinValue) return $"{place}上边界 Y={y} < {MinValue}";
        if (y + 2 > MaxValue) return $"{place}下边界 Y={y + 2} > {MaxValue}";
        return null;
    }
}
