namespace Tilewren.Rules;

/// <summary>How two places on the half-tile grid stand to each other. Layers are the caller's to compare.</summary>
public static class TileGeometry
{
    /// <summary>The two overlap: the one on the higher layer covers the other.</summary>
    public static bool IsTopItem(Cell a, Cell b) => Math.Abs(a.Col - b.Col) < 2 && Math.Abs(a.Row - b.Row) < 2;

    /// <summary>The two touch side by side: on one layer, each hems the other in.</summary>
    public static bool IsNearbyItem(Cell a, Cell b) => Math.Abs(a.Col - b.Col) == 2 && Math.Abs(a.Row - b.Row) < 2;
}
