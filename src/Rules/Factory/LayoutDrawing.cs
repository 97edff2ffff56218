using GameEditorScripts;

namespace Tilewren.Rules;

/// <summary>
/// A layout as a person draws it: its name, then the layers from the bottom up, each after an empty line.
/// A line is one tile high, a character half a tile wide: "[]" is a tile, "{}" one that lies half a tile lower, "." nothing.
/// </summary>
public sealed class LayoutDrawing
{
    LayoutDrawing(string name, Cell[] cells) => (Name, Cells) = (name, cells);

    public string Name { get; }

    /// <summary>The tiles by layer, row and column, in the middle of the grid.</summary>
    public IReadOnlyList<Cell> Cells { get; }

    public int LayerCount => Cells[^1].Layer + 1;

    /// <summary>Reads a drawing. A <see cref="FormatException"/> says what in it can't be built.</summary>
    public static LayoutDrawing Parse(string text)
    {
        var lines = text.ReplaceLineEndings("\n").TrimEnd().Split('\n');
        var cells = new List<Cell>();
        var (layer, row) = (-1, 0);
        foreach (var line in lines.Skip(1))
        {
            if (line.Length == 0)
                (layer, row) = (layer + 1, 0);
            else
                ReadLine(line, layer, row, cells);
            row += line.Length == 0 ? 0 : 2;
        }

        for (var i = 0; i <= layer; i++)
            if (!cells.Exists(cell => cell.Layer == i))
                throw new FormatException($"Layer {i} has no tile.");
        if (cells.Count == 0 || cells.Count % 2 != 0)
            throw new FormatException($"{cells.Count} tiles can't be paired.");
        foreach (var cell in cells)
            CheckPlace(cell, cells);
        var up = Margin([.. cells.Select(cell => cell.Row)]);
        var left = Margin([.. cells.Select(cell => cell.Col)]);
        return new LayoutDrawing(lines[0].Trim(), [.. cells.Select(cell => new Cell(cell.Layer, cell.Row + up, cell.Col + left)).Order()]);
    }

    static void ReadLine(string line, int layer, int row, List<Cell> cells)
    {
        for (var col = 0; col < line.Length; col++)
        {
            if (line[col] == '.')
                continue;
            cells.Add(line.AsSpan(col) switch
            {
                ['[', ']', ..] => new Cell(layer, row, col),
                ['{', '}', ..] => new Cell(layer, row + 1, col),
                _ => throw new FormatException($"Layer {layer}, line {row / 2 + 1}: a tile is [] or {{}}, not \"{line[col..]}\"."),
            });
            col++;
        }
    }

    /// <summary>A tile needs its place for itself, and something under each of its corners.</summary>
    static void CheckPlace(Cell cell, List<Cell> cells)
    {
        if (cells.Exists(other => other != cell && other.Layer == cell.Layer && TileGeometry.IsTopItem(other, cell)))
            throw new FormatException($"{Where()} overlaps another.");
        for (var corner = 0; corner < 4 && cell.Layer > 0; corner++)
        {
            var (row, col) = (cell.Row + corner / 2, cell.Col + corner % 2);
            if (!cells.Exists(other => other.Layer == cell.Layer - 1 && row - other.Row is 0 or 1 && col - other.Col is 0 or 1))
                throw new FormatException($"{Where()} hangs in the air.");
        }

        string Where() => $"Layer {cell.Layer}, line {cell.Row / 2 + 1}, column {cell.Col + 1}: the tile";
    }

    static int Margin(int[] places) => places.Max() - places.Min() is var size and <= TileEditorUtil.LastCell
        ? (TileEditorUtil.LastCell - size) / 2 - places.Min()
        : throw new FormatException("The layout is more than eight tiles wide or high.");
}
