/*
 * Lays squares out in a centred grid and lets one be dragged to another place. StartDrag takes the
 * square out of the list without moving the others, so _positions still holds the old places.
 * EndDrag puts it back at the nearest of these, lays all out again and raises OnLayoutChange,
 * which adding and removing do not.
 */
using System.Numerics;

namespace GameEditorScripts;

/// <summary>Sets the squares in rows. One that is dragged lands where it is dropped, never before the first.</summary>
public sealed class RandomSeedLayout : Component
{
    const float Width = 800, Reach = 50;

    public Node layout = null!;
    public Node content = null!;
    /// <summary>Carries a square while it is dragged.</summary>
    public Node anim = null!;
    public float spacing = 10, cellSize = 100;
    public int columns = 3;

    readonly List<RandomSeed> _items = [];
    Vector2[] _positions = [];
    int _dragIndex = -1;

    /// <summary>A square was dropped in another place.</summary>
    public event Action? OnLayoutChange;

    public IReadOnlyList<RandomSeed> Items => _items;

    public RandomSeed? GetLastItem() => _items.LastOrDefault();

    public void AddItem(RandomSeed item)
    {
        item.Node.SetParent(content, keepWorld: false);
        item.SetLayout(this);
        _items.Add(item);
        UpdateLayout();
    }

    public void RemoveItem(RandomSeed item)
    {
        if (_items.Remove(item)) UpdateLayout();
    }

    public void StartDrag(RandomSeed item)
    {
        _dragIndex = _items.IndexOf(item);
        _items.Remove(item);
        item.Node.SetParent(anim);
    }

    public void EndDrag(RandomSeed item)
    {
        // Back under content first, as the places are in its coordinates.
        item.Node.SetParent(content);
        // With four squares, dropping square 1 on place 3 inserts it at the end of the remaining
        // three. The limit matters when squares were removed during the drag.
        _items.Insert(Math.Min(FindNearestPositionIndex(item.Node.LocalPosition.AsVector2()), _items.Count), item);
        UpdateLayout();
        OnLayoutChange?.Invoke();
    }

    int FindNearestPositionIndex(Vector2 point)
    {
        // Starts at 1, which keeps place 0 for the "+" square. Places farther off than Reach do
        // not count.
        var near = Enumerable.Range(1, Math.Max(0, _positions.Length - 1)).Where(i => Vector2.Distance(point, _positions[i]) <= Reach);
        // The nullable cast makes MinBy give null when no place is near, where a plain int would
        // throw; the square then returns to where it came from.
        return near.Order().Cast<int?>().MinBy(i => Vector2.Distance(point, _positions[i!.Value])) ?? _dragIndex;
    }

    void UpdateLayout()
    {
        var pitch = cellSize + spacing;
        // Eight squares in 3 columns, with cells of 100 and a spacing of 10, take 3 rows and 320
        // by 320.
        var size = new Vector2(columns, (_items.Count + columns - 1) / columns) * pitch - new Vector2(spacing);
        layout.Rect.Size = content.Rect.Size = new(Width, size.Y);
        // Measured from the centre. In that grid place 0 is at (-110, 110) and place 4, the middle
        // one, at (0, 0).
        _positions = [.. _items.Select((_, i) => new Vector2(i % columns, -(i / columns)) * pitch + new Vector2(cellSize - size.X, size.Y - cellSize) / 2)];
        foreach (var (item, position) in _items.Zip(_positions)) item.Node.LocalPosition = new(position, 0);
    }
}
