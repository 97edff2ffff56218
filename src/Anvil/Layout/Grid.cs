using System.Numerics;

namespace Anvil;

/// <summary>Sets the active children in rows of equal cells from the upper left, and makes its node as high as they need.</summary>
public sealed class Grid : Component, ILayout
{
    public int Columns { get; set; } = 2;
    public float CellHeight { get; set; } = 100;
    public float Spacing { get; set; }

    public void Layout()
    {
        var rect = Node.Rect;
        var width = (rect.Width - Spacing * (Columns - 1)) / Columns;
        var shown = Node.Children.Count(child => child.Active);
        var rows = (shown + Columns - 1) / Columns;
        rect.Size = rect.Size with { Y = MathF.Max(0, rows * (CellHeight + Spacing) - Spacing) };
        var place = 0;
        foreach (var child in Node.Children)
        {
            if (!child.Active) continue;
            child.Rect.Size = new(width, CellHeight);
            var corner = new Vector2(rect.Min.X + place % Columns * (width + Spacing), rect.Max.Y - place / Columns * (CellHeight + Spacing));
            child.LocalPosition = new(corner + new Vector2(width * child.Rect.Pivot.X, -CellHeight * (1 - child.Rect.Pivot.Y)), child.LocalPosition.Z);
            place++;
        }
    }
}
