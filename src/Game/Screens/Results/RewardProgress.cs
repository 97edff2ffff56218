using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>The way to a chest, a cell for each level won.</summary>
public class RewardProgress : Component
{
    /// <summary>The parent of the cells; its row places them.</summary>
    public Node content = null!;
    /// <summary>The cell to copy.</summary>
    public RewardProgressItem item = null!;

    protected readonly List<RewardProgressItem> _items = [];

    public virtual void Init(int max, int current)
    {
        Clear();
        for (var i = 0; i < max; i++)
        {
            var cell = item.Node.Clone(content);
            cell.Active = true;
            _items.Add(cell.Get<RewardProgressItem>()!);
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

    /// <summary>Where the chest stands: at the end of the bar.</summary>
    public virtual Vector3 GetLastItemWorldPosition()
    {
        if (_items.Count == 0) return Node.Position;
        Layouts.Rebuild(content);
        return _items[^1].Node.Position;
    }
}
