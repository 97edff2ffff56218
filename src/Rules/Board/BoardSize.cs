using System.Numerics;

namespace Tilewren.Rules;

/// <summary>
/// Where a board's tiles stand on the screen: as large as the area allows, centred, every layer a little higher
/// and further aside than the one below. Measured in the area's units from its middle, y upwards.
/// </summary>
public sealed class BoardSize
{
    const float TileWidth = 242, TileHeight = 298, MaxScale = 0.85f;
    const float LayerShiftX = 22, LayerShiftY = 28, LayerMargin = 21;
    const float ZoomStep = 1.2f;
    const int MinSquareLevelForZoom = 4;

    readonly bool _isLowerLeft;
    readonly Vector2 _center;
    readonly (int Rows, int Cols) _span;

    /// <param name="isLowerLeft">The board is seen from the lower left: higher layers shift to the right.</param>
    public BoardSize(IReadOnlyCollection<Tile> tiles, float maxWidth, float maxHeight, bool isLowerLeft = false)
    {
        _isLowerLeft = isLowerLeft;
        _span = Span(tiles);
        Middle = (tiles.Min(t => t.Col) + tiles.Max(t => t.Col)) / 2;
        var (low, high) = Bounds(tiles);
        _center = (low + high) / 2;

        var margin = LayerMargin * (1 + tiles.Max(t => t.LayerIndex));
        Scale = new[]
        {
            MaxScale,
            maxHeight / TileHeight / Tiles(_span.Rows),
            (maxWidth - margin) / TileWidth / Tiles(_span.Cols),
            // Many layers on a narrow board reach further than its columns.
            maxWidth / Math.Max(1, high.X - low.X),
            maxHeight / Math.Max(1, high.Y - low.Y),
        }.Min();
    }

    /// <summary>The tiles' scale; 1 shows the art at its own size.</summary>
    public float Scale { get; }

    public float Width => TileWidth * Scale;

    public float Height => TileHeight * Scale;

    /// <summary>Tiles of smaller columns come in from the left.</summary>
    public int Middle { get; }

    public Vector2 GetTilePosition(Tile tile) => GetTilePosition(tile.Row, tile.Col, tile.LayerIndex);

    /// <param name="layer">How many layers lie under it.</param>
    public Vector2 GetTilePosition(int row, int col, float layer) => (Place(row, col, layer) - _center) * Scale;

    /// <summary>
    /// How to scale and move the area when only these tiles remain: they stay centred, and grow one step for each
    /// whole tile by which both sides have shrunk.
    /// </summary>
    public (float Scale, Vector2 Offset) GetContentTransform(IReadOnlyCollection<Tile> remaining)
    {
        var span = Span(remaining);
        var steps = Math.Min(Steps(_span.Rows, span.Rows), Steps(_span.Cols, span.Cols));
        var (low, high) = Bounds(remaining);
        var zoom = MathF.Pow(ZoomStep, steps);
        return (zoom, (_center - (low + high) / 2) * Scale * zoom);
    }

    Vector2 Place(Tile tile) => Place(tile.Row, tile.Col, tile.LayerIndex);

    Vector2 Place(int row, int col, float layer) => new(
        col * TileWidth / 2 + layer * (_isLowerLeft ? LayerShiftX : -LayerShiftX),
        row * -TileHeight / 2 + layer * LayerShiftY);

    (Vector2 Low, Vector2 High) Bounds(IReadOnlyCollection<Tile> tiles) =>
        (tiles.Select(Place).Aggregate(Vector2.Min), tiles.Select(Place).Aggregate(Vector2.Max));

    /// <summary>How many half tiles lie between the first and the last row and column.</summary>
    static (int Rows, int Cols) Span(IReadOnlyCollection<Tile> tiles) =>
        (tiles.Max(t => t.Row) - tiles.Min(t => t.Row), tiles.Max(t => t.Col) - tiles.Min(t => t.Col));

    /// <summary>The room that a span takes, a half tile counted as a whole one.</summary>
    static int Tiles(int span) => (span + 1) / 2 + 1;

    /// <summary>By how many whole tiles a side has shrunk, as far as it may grow back.</summary>
    static int Steps(int before, int now)
    {
        var (size, left) = (before / 2 + 1, now / 2 + 1);
        return Math.Min(size - left, Math.Max(size - MinSquareLevelForZoom, 0));
    }
}
