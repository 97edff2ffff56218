using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>The way to a chest, a cell for each win. Few cells and many fill about the same width.</summary>
public class RewardProgress : Component
{
    const float Gap = 1;

    /// <summary>The parent of the cells.</summary>
    public Node content = null!;
    /// <summary>The cell to copy.</summary>
    public RewardProgressItem item = null!;

    readonly List<RewardProgressItem> _items = [];

    /// <summary>Where the bar ends.</summary>
    public Vector3 GetLastItemWorldPosition() => new(content.ToWorld(content.Rect.Max with { Y = 0 }), 0);

    public void Init(int max, int current)
    {
        Clear();
        var width = max switch { < 4 => 620, < 7 => 660, _ => 700 };
        var cell = (width - Gap * (max - 1)) / max;
        content.Rect.Width = width;
        for (var i = 0; i < max; i++)
        {
            var copy = item.Node.Clone(content);
            copy.Active = true;
            copy.Rect.Width = cell;
            copy.LocalPosition = new(content.Rect.Min.X + i * (cell + Gap) + cell / 2, 0, 0);
            _items.Add(copy.Get<RewardProgressItem>()!);
            _items[i].Init(start: i == 0, end: i == max - 1, selected: i < current);
        }
    }

    public void Clear()
    {
        foreach (var cell in _items)
        {
            cell.Node.Active = false;
            cell.Node.Destroy();
        }
        _items.Clear();
    }

    /// <summary>Fills a cell; the first is number 1.</summary>
    public void UpdateProgress(int current) => _items[current - 1].UpdateSelected(true, anim: true);

    public void ResetProgress()
    {
        foreach (var cell in _items) cell.UpdateSelected(false, anim: false);
    }
}
