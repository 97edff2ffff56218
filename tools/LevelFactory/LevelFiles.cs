using System.Text.Json;
using System.Text.Json.Serialization;
using GameScripts.Model;
using Tilewren.Rules;

namespace Tilewren.LevelFactory;

/// <summary>Writes the level files. The build encrypts them.</summary>
sealed class LevelFiles(string content)
{
    // Members that have their default would double a file's length.
    static readonly JsonSerializerOptions Sparse = new(LevelJson.Options) { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault };

    readonly string _folder = Path.Combine(content, "levels", "dealt");

    public void Write(IReadOnlyList<PlacedLevel> levels)
    {
        if (Directory.Exists(_folder))
            Directory.Delete(_folder, recursive: true);
        Directory.CreateDirectory(_folder);

        foreach (var level in levels)
        {
            Write(level.Name, level.Level.Info);
            foreach (var (name, easier) in level.EasierNames.Zip(level.Easier))
                Write(name, easier.Info);
        }
        // What is played when the tables fail.
        foreach (var level in levels.Take(10))
            Write($"level{level.Number}", level.Level.Info);
        Write("Guide_1", CreateGuide((4, 1301), (6, 1301)));
        Write("Guide_2", CreateGuide((2, 1201), (4, 1403), (6, 1403), (8, 1201)));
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
    }

    void Write(string name, LevelInfo level) =>
        File.WriteAllText(Path.Combine(_folder, name + ".json"), JsonSerializer.Serialize(level, Sparse) + "\n");

    static LevelInfo Deal(string drawing) => new LevelDealer(LayoutDrawing.Parse(drawing), chance: 1).Deal(LevelPlace.Of(1), twice: 0).Info;

    /// <summary>A row of tiles that carry their faces themselves; the pointing hand knows these places.</summary>
    static LevelInfo CreateGuide(params (int Column, int Face)[] tiles) => new()
    {
        seeds = [new LevelSeed { seed = 1, groups = [], ids = [] }],
        layers = new() { [0] = [.. tiles.Select(tile => new LevelLayer(6, tile.Column, tile.Face))] },
    };
}
