/*
 * Shows names as rows cloned from a hidden template and reports the index of a clicked row. Rows
 * are reused: Show clones more when there are too few and hides the surplus. A click only raises
 * Chosen; the mark and the scrolling come from Select, which the listener has to call.
 */
namespace GameEditorScripts;

/// <summary>A list of names, one of which is chosen.</summary>
public sealed class LevelList : Component
{
    public ScrollView scroll = null!;
    public Node item = null!;
    public Color select, unselect;

    readonly List<Node> _items = [];
    /// <summary>
    /// The number of names shown; _items can be longer, as hidden rows are kept.
    /// </summary>
    int _count;

    /// <summary>The designer chose an entry.</summary>
    public event Action<int>? Chosen;

    public void Show(IReadOnlyList<string> names, bool canChoose = true)
    {
        _count = names.Count;
        while (_items.Count < names.Count) _items.Add(Create(_items.Count));
        foreach (var (i, node) in _items.Index())
        {
            node.Active = i < names.Count;
            if (i < names.Count) node.GetBelow<Label>()[0].Text = names[i];
            node.Get<Button>()!.Interactable = canChoose;
        }
        scroll.Content!.Rect.Height = _count * item.Rect.Height;
    }

    /// <summary>Marks an entry and brings it into sight; -1 marks none and goes to the top.</summary>
    public void Select(int index)
    {
        foreach (var (i, node) in _items.Index()) node.Get<Image>()!.Color = i == index ? select : unselect;
        var (row, view) = (item.Rect.Height, scroll.Node.Rect.Height);
        var spare = _count * row - view;
        // Everything fits, so there is nothing to scroll, and the divisions by spare below are
        // avoided.
        if (spare <= 0) return;
        // Position.Y is 1 at the top and 0 at the bottom. With 20 rows of 50 in a view of 400,
        // spare is 600; choosing row 10 from the top gives 1 - (500 - 200) / 600 = 0.5.
        var top = (1 - scroll.Position.Y) * spare;
        if (index < 0 || index * row < top || (index + 1) * row > top + view) scroll.Position = new(0, 1 - Math.Clamp((index * row - view / 2) / spare, 0, 1));
    }

    protected override void OnCreate() => item.Active = false;

    Node Create(int index)
    {
        var node = item.Clone(scroll.Content);
        node.Rect.AnchoredPosition = new(0, -index * item.Rect.Height);
        node.Get<Button>()!.Clicked += () => Chosen?.Invoke(index);
        return node;
    }
}
