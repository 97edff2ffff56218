/*
 * Checks the levels, tables and drawings in the content folder beside the tests, by simulated play
 * and by holding the files against each other. The static fields read levels and drawings once,
 * and the tests share them, some in parallel. A level is keyed by its file name without the
 * ending; with _r1 added, it is the version for the try after a loss.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using GameEditorScripts;
using GameScripts.Model;
using Tilewren.Rules;

namespace Tilewren.RulesTests;

/// <summary>The levels as they ship: when one fails here, run tools/LevelFactory, or open it in the editor.</summary>
public class LevelFileTests
{
    static readonly string Content = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>
    /// Content has to stand above this: static fields are set in the order they are written, and it
    /// would still be null here.
    /// </summary>
    static readonly Dictionary<string, EditorLevelConfig> Levels = Directory.GetFiles(Path.Combine(Content, "GameEditor", "Levels"))
        .ToDictionary(file => Path.GetFileNameWithoutExtension(file), file => LevelJson.Read<EditorLevelConfig>(File.ReadAllText(file))!);

    /// <summary>
    /// The order matters: the first drawing belongs to level 001, the second to 002.
    /// </summary>
    static readonly List<LayoutDrawing> Drawings = [.. Directory.GetFiles(Path.Combine(Content, "levels"), "*.txt")
        .Order(StringComparer.Ordinal).Select(file => LayoutDrawing.Parse(File.ReadAllText(file)))];

    [Fact]
    public void EveryColouringOfEveryLevelCanBeWon() => Parallel.ForEach(Levels, level =>
    {
        var shape = new BoardShape(Cells(level.Value));
        foreach (var seed in level.Value.seeds!.Values)
        {
            Assert.Equal(shape.Count, seed.ids!.Count);
            Assert.True(seed.types == null || seed.types.Count == shape.Count);
            // A group counts pairs, so its number is doubled before it is compared with the tiles
            // of that colour.
            Assert.Equal(seed.groups!.Select(group => (group.Key, group.Value * 2)).Order(), seed.ids.CountBy(id => id).Select(group => (group.Key, group.Value)).Order());
            var player = new SimulatedPlayer(shape, seed.ids, seed.types);
            // One win in 50 tries proves the colouring; a failure may only mean that the player
            // didn't find the way.
            Assert.True(Enumerable.Range(0, 50).Any(chance => player.Play(Skill.Keen, chance)), $"{level.Key} can't be won.");
        }
    });

    [Fact]
    public void WhoThinksWinsEveryLevelAndALossMakesNoneHarder() => Parallel.ForEach(Levels.Where(level => Regex.IsMatch(level.Key, @"^lv_._\d+$")), level =>
    {
        // Without a file for the second try, the level itself is used. The casual win rate may
        // drop by less than five points there, which leaves room for chance in 60 plays.
        var (first, second) = (SimulatedPlayer.Of(level.Value, 0), SimulatedPlayer.Of(Levels.GetValueOrDefault(level.Key + "_r1", level.Value), 1));
        Assert.True(first.Rate(Skill.Regular, 60) > 0.65f, $"{level.Key} is a wall.");
        Assert.True(second.Rate(Skill.Casual, 60) > first.Rate(Skill.Casual, 60) - 0.05f, $"{level.Key} gets harder after a loss.");
    });

    [Fact]
    public void TheLevelsFollowTheirDrawings()
    {
        Assert.Equal(Drawings.Count, Drawings.DistinctBy(drawing => string.Join(' ', drawing.Cells)).Count());
        // A level with another number of seeds is skipped, but a missing one throws.
        for (var i = 0; i < Drawings.Count; i++)
            if (Levels[$"lv_{LevelPlace.Of(i + 1).Letter}_{i + 1:000}"] is { seeds.Count: LevelDealer.SeedCount } level) // Else a designer changed it.
                Assert.Equal(Drawings[i].Cells, Cells(level));
    }

    [Fact]
    public async Task TheEditorOpensTheGamesOwnLevels()
    {
        var editor = new EditorConfigMgr(Content, "no drafts", new Preferences());
        foreach (var (name, level) in Levels)
        {
            await editor.LoadLevel(name);
            // Not being dirty after the load means that the manager found nothing to mend.
            Assert.Equal((level.count, level.seeds!.Count, false), (editor.Config!.count, editor.Config.seeds!.Count, editor.IsDirty));
        }
    }

    [Fact]
    public void EveryTableNamesLevelsThatCanBePlayed()
    {
        foreach (var file in Directory.GetFiles(Path.Combine(Content, "tables", "ExcelConfigs"), "LevelConfig*"))
        {
            using var table = JsonDocument.Parse(File.ReadAllText(file));
            var rows = table.RootElement.EnumerateObject().ToList();
            var names = rows.Select(row => row.Value.GetProperty("level_name").GetString()!).ToList();
            Assert.Equal(names.Count, names.Distinct(StringComparer.OrdinalIgnoreCase).Count());
            // A name without a level file fails at the lookup, one without seeds at the assertion.
            Assert.All(names.Concat(rows.SelectMany(row => row.Value.GetProperty("reduce").EnumerateArray().Select(name => name.GetString()!))),
                name => Assert.NotEmpty(Levels[name].seeds!));
        }
    }

    static Cell[] Cells(EditorLevelConfig level) => TileEditorUtil.GetCells(level.layers!);
}
