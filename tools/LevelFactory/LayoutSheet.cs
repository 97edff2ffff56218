/*
 * Draws each layout into its own cell of a grid with eight columns and saves the sheet as a PNG.
 * Save moves the canvas to a cell and Draw paints there as if the cell began at zero; saving and
 * restoring the canvas keeps the moves from adding up.
 */
using SkiaSharp;
using Tilewren.Rules;

namespace Tilewren.LevelFactory;

/// <summary>All layouts on one picture, stacked as the board stacks them, so that a designer sees what is dull or repeats.</summary>
static class LayoutSheet
{
    const int Columns = 8;
    const int CellWidth = 260;
    const int CellHeight = 340;
    const float TileWidth = 27;
    const float TileHeight = TileWidth * 298 / 242;

    public static void Save(IReadOnlyList<LayoutDrawing> layouts, string path)
    {
        // Rounds up: 17 layouts need 3 rows.
        var rows = (layouts.Count + Columns - 1) / Columns;
        using var surface = SKSurface.Create(new SKImageInfo(Columns * CellWidth, rows * CellHeight));
        surface.Canvas.Clear(new SKColor(0xFFCFDCCB));
        for (var i = 0; i < layouts.Count; i++)
        {
            surface.Canvas.Save();
            surface.Canvas.Translate(i % Columns * CellWidth, i / Columns * CellHeight);
            Draw(surface.Canvas, i + 1, layouts[i]);
            surface.Canvas.Restore();
        }
        using var image = surface.Snapshot();
        using var data = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        data.SaveTo(file);
    }

    static void Draw(SKCanvas canvas, int number, LayoutDrawing layout)
    {
        using var ink = new SKPaint { Color = new SKColor(0xFF33443A), IsAntialias = true };
        using var font = new SKFont(SKTypeface.Default, 17);
        canvas.DrawText($"{number} {layout.Name} · {layout.Cells.Count} on {layout.LayerCount}", CellWidth / 2f, 24, SKTextAlign.Center, font, ink);

        using var side = new SKPaint { Color = new SKColor(0xFF6FA287), IsAntialias = true };
        using var edge = new SKPaint { Color = new SKColor(0xFF8C8568), IsAntialias = true, Style = SKPaintStyle.Stroke };
        // Gets a new colour for each tile: on three layers the lightness is 80, 88 and 96.
        using var face = new SKPaint { IsAntialias = true };
        // Centres a board eight tiles wide, 22 pixels from the edge, then moves it right to make
        // up for the leftward shift of higher layers.
        var left = (CellWidth - 8 * TileWidth) / 2 + layout.LayerCount * 1.5f;
        // Later tiles paint over earlier ones, so the cells have to come with lower layers first.
        foreach (var tile in layout.Cells)
        {
            // Higher layers are lighter: without faces on the tiles the relief would be hard to read.
            face.Color = SKColor.FromHsl(46, 45, 72 + 24f * (tile.Layer + 1) / layout.LayerCount);
            // Columns and rows count half tiles: column 3 starts 40.5 pixels from the left. Each
            // layer moves a tile about 2.5 pixels left and 3 up.
            var x = left + tile.Col * TileWidth / 2 - tile.Layer * TileWidth * 22 / 242;
            var y = 52 + tile.Row * TileHeight / 2 - tile.Layer * TileHeight * 28 / 298;
            canvas.DrawRoundRect(x + 3, y + 4, TileWidth - 1, TileHeight - 1, 4, 4, side);
            canvas.DrawRoundRect(x, y, TileWidth - 1, TileHeight - 1, 4, 4, face);
            canvas.DrawRoundRect(x, y, TileWidth - 1, TileHeight - 1, 4, 4, edge);
        }
    }
}
