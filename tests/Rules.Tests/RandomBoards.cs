using GameScripts.Model;
using Tilewren.Rules;

namespace Tilewren.RulesTests;

/// <summary>Boards as chance makes them: stacked, half covered, hemmed in, with gaps between layer numbers.</summary>
public static class RandomBoards
{
    public static TheoryData<int> Seeds => [.. Enumerable.Range(1, 25)];

    /// <summary>An even number of places, sorted, no two overlapping on one layer.</summary>
    public static Cell[] Cells(SeededRandom random)
    {
        var cells = new List<Cell>();
        var layers = 1 + random.Next(4);
        var size = 4 + random.Next(9);
        for (var tries = 0; tries < 40 * layers; tries++)
        {
            var cell = new Cell(random.Next(layers) * (1 + random.Next(2)), random.Next(size), random.Next(size));
            if (!cells.Any(c => c.Layer == cell.Layer && TileGeometry.IsTopItem(c, cell)))
                cells.Add(cell);
        }
        if (cells.Count % 2 == 1)
            cells.RemoveAt(0);
        return [.. cells.Order()];
    }

    /// <summary>Icons for the places, each an even number of times.</summary>
    public static int[] Icons(SeededRandom random, int count)
    {
        var kinds = 1 + random.Next(count / 2);
        var icons = new int[count];
        for (var i = 0; i < count; i += 2)
            icons[i] = icons[i + 1] = 1101 + random.Next(kinds);
        random.Shuffle<int>(icons);
        return icons;
    }

    public static OrderedDictionary<int, List<LevelLayer>> Level(SeededRandom random)
    {
        var cells = Cells(random);
        return Level([.. cells.Zip(Icons(random, cells.Length))]);
    }

    public static OrderedDictionary<int, List<LevelLayer>> Level(params (Cell Cell, int Icon)[] tiles) =>
        new(tiles.GroupBy(tile => tile.Cell.Layer).Select(layer => KeyValuePair.Create(
            layer.Key, layer.Select(tile => new LevelLayer(tile.Cell.Row, tile.Cell.Col, tile.Icon)).ToList())));

    /// <summary>Tiles that touch nothing, one for each letter, on one layer.</summary>
    public static Board Row(string icons) =>
        new(Level([.. icons.Select((icon, i) => (new Cell(0, 0, i * 4), (int)icon))]));
}
