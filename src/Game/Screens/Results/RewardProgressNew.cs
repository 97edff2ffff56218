using System.Numerics;
using Anvil;

namespace MainGame;

/// <summary>A bar that sizes its cells itself, so that few and many fill about the same width.</summary>
public sealed class RewardProgressNew : RewardProgress
{
    public float spacing, paddingLeft, paddingRight;

    public override void Init(int max, int current)
    {
        base.Init(max, current);
        var width = max switch { < 4 => 620, < 7 => 660, _ => 700 };
        content.Rect.Width = width;
        var cell = (width - paddingLeft - paddingRight - spacing * (max - 1)) / max;
        for (var i = 0; i < max; i++)
        {
            var rect = _items[i].Node.Rect;
            rect.AnchorMin = rect.AnchorMax = new(0, 0.5f);
            rect.Pivot = new(0.5f);
            rect.Size = rect.Size with { X = cell };
            rect.AnchoredPosition = new(paddingLeft + i * (cell + spacing) + cell / 2, 0);
        }
    }

    /// <summary>The outer edge of the last cell.</summary>
    public override Vector3 GetLastItemWorldPosition()
    {
        if (_items.Count == 0) return Node.Position;
        var last = _items[^1].Node;
        // The last one is mirrored: its outer edge is the left one of its own space.
        return new(last.ToWorld(new(last.Scale.X < 0 ? last.Rect.Min.X : last.Rect.Max.X, 0)), 0);
    }
}
