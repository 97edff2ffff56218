using System.Numerics;

namespace GameEditorScripts;

/// <summary>One layer of the board. While it is edited the pointer draws tiles on it and takes them away.</summary>
public sealed class BoardTier : Component, IPointerPress, IPointerDrag
{
    /// <summary>A tile is two cells wide and high.</summary>
    const float Cell = 50, HalfField = 400;

    /// <summary>Catches the pointer while the layer is edited.</summary>
    public Image background = null!;
    public Node content = null!;
    /// <summary>Shown while the layer is edited.</summary>
    public Node holder = null!;
    public Node tile = null!;

    List<EditorTile> _tiles = [];
    List<EditorLayerItem> _items = [];
    LayerStroke _stroke = new([]);
    Vector2 _pointer;

    /// <summary>Tiles were laid or taken away.</summary>
    public event Action? OnTileCountChange;

    public int Layer { get; private set; }
    public int Count => _tiles.Count;

    public void Init(int layer, IEnumerable<EditorLayerItem> items)
    {
        Layer = layer;
        _items = [.. items];
        _stroke = new(_items);
        _tiles = [.. _items.Select(CreateTile)];
        InputMode();
    }

    public void InputMode() => Show(edited: true, static tile => tile.ShowInputMode());
    /// <summary>Seen through the layer above, whose grid is enough.</summary>
    public void ShowPreviewMode() => Show(edited: false, static tile => tile.ShowPreviewMode());
    public void RemoveInputMode() => Show(edited: false, static tile => tile.ShowInputMode());

    public void CleanAllIcons() => _tiles.ForEach(static tile => tile.UpdateIcon(-1));

    /// <summary>Shows the first faces of a list and gives back the rest. With too few the last tiles keep theirs; with none all lose them.</summary>
    public List<int> UpdateTier(List<int> ids) => Paint(ids, static (tile, id) => tile.UpdateIcon(id), -1);

    /// <summary>The same for what lies face-down.</summary>
    public List<int> UpdateBackTier(List<int> types) => Paint(types, static (tile, type) => tile.UpdateBack(type), 0);

    public void PointerDown(PointerEvent pointer)
    {
        _pointer = Node.ToLocal(pointer.Position);
        Apply(_stroke.Press);
    }

    public void PointerUp(PointerEvent pointer) => Apply(_stroke.Release);

    /// <summary>A quick hand leaves no gaps: the stroke passes all cells on the way.</summary>
    public void Dragged(PointerEvent pointer)
    {
        var (from, to) = (_pointer, Node.ToLocal(pointer.Position));
        var steps = Math.Max(1, (int)MathF.Ceiling(Vector2.Distance(from, to) / (Cell / 2)));
        for (var i = 1; i <= steps; i++)
        {
            _pointer = Vector2.Lerp(from, to, (float)i / steps);
            Apply(_stroke.Drag);
        }
    }

    public void Moved(int row, int col)
    {
        if (Find(row, col) is not { } moved) return;
        new Sequence(moved).Append(moved.ScaleTo(1.2f, 0.25f)).Append(moved.ScaleTo(1, 0.4f));
        Moves.Call(0.7f, () => moved.Active = false);
    }

    public void BackMoved(int row, int col)
    {
        if (Find(row, col) is not { } moved) return;
        moved.Scale = Vector3.Zero;
        moved.ScaleTo(1, 0.45f);
        Moves.Call(0.55f, () => moved.Active = true);
    }

    public void RecoverBoard()
    {
        foreach (var tile in _tiles) (tile.Node.Scale, tile.Node.Active) = (Vector3.One, true);
    }

    Node? Find(int row, int col) => _tiles.Find(tile => (tile.Row, tile.Col) == (row, col))?.Node;

    void Show(bool edited, Action<EditorTile> look)
    {
        holder.Active = background.Enabled = edited;
        _tiles.ForEach(look);
    }

    void Apply(Func<int, int, bool> step)
    {
        var (col, row) = ((int)MathF.Floor((_pointer.X + HalfField) / Cell), (int)MathF.Floor((HalfField - _pointer.Y) / Cell));
        if (step(row, col)) HandleTileStateChange();
    }

    void HandleTileStateChange()
    {
        var before = _tiles.ToDictionary(tile => (tile.Row, tile.Col));
        _tiles = [.. _items.Select(item => before.Remove((item.x, item.y), out var tile) ? tile : CreateTile(item))];
        foreach (var gone in before.Values) gone.Node.DestroyNow();
        LevelEditor.Levels.UpdateTier(Layer, [.. _items.Select(item => new EditorLayerItem(item.x, item.y, item.group))]);
        OnTileCountChange?.Invoke();
    }

    EditorTile CreateTile(EditorLayerItem item)
    {
        var node = tile.Clone(content);
        node.Name = $"{item.x}_{item.y}";
        node.LocalPosition = new(Cell * (item.y + 1) - HalfField, HalfField - Cell * (item.x + 1), 0);
        node.Active = true;
        var made = node.Get<EditorTile>()!;
        made.Init(item.x, item.y);
        return made;
    }

    List<int> Paint(List<int> values, Action<EditorTile, int> paint, int none)
    {
        for (var i = 0; i < _tiles.Count; i++)
            if (values.Count == 0) paint(_tiles[i], none);
            else if (i < values.Count) paint(_tiles[i], values[i]);
        return [.. values.Skip(_tiles.Count)];
    }
}
