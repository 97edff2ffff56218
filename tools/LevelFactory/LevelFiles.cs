using GameEditorScripts;
using GameScripts.Model;
using Tilewren.Rules;

namespace Tilewren.LevelFactory;

/// <summary>Writes the levels, and their bare layouts to start others from, as the level editor reads them. What a designer saved there stays.</summary>
sealed class LevelFiles(string content)
{
    readonly string _folder = Path.Combine(content, "GameEditor", "Levels");
    readonly HashSet<string> _written = [];

    public void Write(IReadOnlyList<PlacedLevel> levels)
    {
        Directory.CreateDirectory(_folder);
        foreach (var level in levels)
        {
            Write(level.Name, level.Level);
            foreach (var (name, easier) in level.EasierNames.Zip(level.Easier))
                Write(name, easier);
        }
        // What is played when the tables fail.
        foreach (var level in levels.Take(10))
            Write($"level{level.Number}", level.Level);
        // The later lessons are small levels on which the boosters are tried.
        Write("Guide_3", Deal("""
            Step

            [][][]
            [][][]

            ..[]..
            ..[]..
            """));
        Write("Guide_4", Deal("""
            Stairs

            [][][][]
            [][][][]

            ..[][]..
            ..[][]..

            ..{}{}..
            """));
        foreach (var old in Directory.GetFiles(_folder).Where(file => !_written.Contains(file) && !IsDesigned(file)))
            File.Delete(old);
    }

    public void WriteLayouts(IEnumerable<(string Name, LayoutDrawing Layout)> layouts)
    {
        var folder = Directory.CreateDirectory(Path.Combine(content, "GameEditor", "Layers")).FullName;
        foreach (var (name, layout) in layouts)
            File.WriteAllText(Path.Combine(folder, name + ".json"), LevelJson.Write(new LayerLayout
            {
                id = layout.Name,
                data = [.. layout.Cells.Select(cell => new LayerTileData { x = cell.Col, y = cell.Row, z = cell.Layer })],
            }));
    }

    void Write(string name, EditorLevelConfig level)
    {
        var path = Path.Combine(_folder, name + ".json");
        _written.Add(path);
        if (File.Exists(path) && IsDesigned(path))
            Console.WriteLine($"{name} stays as it was saved in the editor.");
        else
            File.WriteAllText(path, LevelJson.Write(level));
    }

    /// <summary>The editor saves one colouring or none.</summary>
    static bool IsDesigned(string path) => LevelJson.Read<EditorLevelConfig>(File.ReadAllText(path))?.seeds?.Count < LevelDealer.SeedCount;

    static EditorLevelConfig Deal(string drawing) => new LevelDealer(LayoutDrawing.Parse(drawing), chance: 1).Deal(1, LevelPlace.Of(1), twice: 0);
}
