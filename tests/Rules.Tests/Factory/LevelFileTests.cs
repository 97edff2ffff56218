using System.Text.Json;
using GameScripts.Model;
using Tilewren.Rules;

namespace Tilewren.RulesTests;

/// <summary>The levels as they ship: when one fails here, run tools/LevelFactory.</summary>
public class LevelFileTests
{
    static readonly string Content = Path.Combine(AppContext.BaseDirectory, "content");

    static readonly Dictionary<string, LevelInfo> Levels = Directory.GetFiles(Path.Combine(Content, "levels", "dealt"))
        .ToDictionary(file => Path.GetFileNameWithoutExtension(file), file => LevelJson.Read<LevelInfo>(File.ReadAllText(file))!);

    static readonly List<LayoutDrawing> Drawings = [.. Directory.GetFiles(Path.Combine(Content, "levels"), "*.txt")
        .Order(StringComparer.Ordinal).Select(file => LayoutDrawing.Parse(File.ReadAllText(file)))];

    [Fact]
    public void EveryColouringOfEveryLevelCanBeWon() => Parallel.ForEach(Levels.Where(level => !level.Key.StartsWith("Guide")), level =>
    {
        var shape = new BoardShape(Cells(level.Value));
        Assert.Equal(3, level.Value.seeds!.Count);
        foreach (var seed in level.Value.seeds)
        {
            Assert.Equal(shape.Count, seed.ids!.Count);
            Assert.True(seed.types == null || seed.types.Count == shape.Count);
            Assert.Equal(seed.groups!.Select(group => (group.Key, group.Value * 2)).Order(), seed.ids.CountBy(id => id).Select(group => (group.Key, group.Value)).Order());
            var player = new SimulatedPlayer(shape, seed.ids);
            Assert.True(Enumerable.Range(0, 20).Any(chance => player.Play(careful: true, chance)), $"{level.Key} can't be won.");
        }
    });

    [Fact]
    public void TheLevelsFollowTheirDrawings()
    {
        Assert.Equal(Drawings.Count, Drawings.DistinctBy(drawing => string.Join(' ', drawing.Cells)).Count());
        for (var i = 0; i < Drawings.Count; i++)
            Assert.Equal(Drawings[i].Cells, Cells(Levels[$"lv_{LevelPlace.Of(i + 1).Letter}_{i + 1:000}"]));
    }

    [Fact]
    public void EveryTableNamesLevelsThatExist()
    {
        foreach (var file in Directory.GetFiles(Path.Combine(Content, "tables", "ExcelConfigs"), "LevelConfig*"))
        {
            using var table = JsonDocument.Parse(File.ReadAllText(file));
            var rows = table.RootElement.EnumerateObject().ToList();
            var names = rows.Select(row => row.Value.GetProperty("level_name").GetString()!).ToList();
            Assert.Equal(names.Count, names.Distinct(StringComparer.OrdinalIgnoreCase).Count());
            Assert.All(names.Concat(rows.SelectMany(row => row.Value.GetProperty("reduce").EnumerateArray().Select(name => name.GetString()!))),
                name => Assert.Contains(name, (IReadOnlyDictionary<string, LevelInfo>)Levels));
        }
    }

    static Cell[] Cells(LevelInfo level) =>
        [.. level.layers!.SelectMany(layer => layer.Value.Select(tile => new Cell(layer.Key, tile.x, tile.y)))];
}
