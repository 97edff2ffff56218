using Tilewren.Rules;

namespace GameEditorScripts;

/// <summary>
/// One stroke of the pointer over a layer, from press to release. Begun on empty ground it only lays tiles, each with its
/// upper left cell under the pointer and never over another; begun on a tile it only takes tiles away.
/// </summary>
public sealed class LayerStroke(List<EditorLayerItem> items)
{
    bool _touched;
    bool _adding;

    /// <summary>Answers whether the layer changed.</summary>
    public bool Press(int row, int col)
    {
        if (col is < 0 or > TileEditorUtil.LastCell || row < 0)
            return false;
        var tile = GetTouchedTile(row, col);
        if (tile == null && !CheckValidPoint(row, col))
            return false;
        (_touched, _adding) = (true, tile == null);
        return (row <= TileEditorUtil.LastCell || tile != null) && HandlePoint(row, col);
    }

    public bool Drag(int row, int col) =>
        _touched && row is >= 0 and <= TileEditorUtil.LastCell && col is >= 0 and <= TileEditorUtil.LastCell && HandlePoint(row, col);

    public bool Release(int row, int col)
    {
        var changed = Drag(row, col);
        _touched = false;
        return changed;
    }

    bool HandlePoint(int row, int col)
    {
        var tile = GetTouchedTile(row, col);
        if (!_adding)
            return tile != null && items.Remove(tile);
        if (tile != null || !CheckValidPoint(row, col))
            return false;
        items.Add(new EditorLayerItem(row, col));
        items.Sort((a, b) => (a.x, a.y).CompareTo((b.x, b.y)));
        return true;
    }

    EditorLayerItem? GetTouchedTile(int row, int col) => items.Find(item => row - item.x is 0 or 1 && col - item.y is 0 or 1);

    bool CheckValidPoint(int row, int col) =>
        !items.Exists(item => TileGeometry.IsTopItem(new Cell(0, item.x, item.y), new Cell(0, row, col)));
}
