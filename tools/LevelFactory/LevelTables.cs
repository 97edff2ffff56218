using System.Text;
using System.Text.Json;

namespace Tilewren.LevelFactory;

/// <summary>Writes the tables that say which level file is played at which place.</summary>
sealed class LevelTables(string content)
{
    const int FirstRegular = 21;
    const int FirstTested = 41;
    const int FixedLevel = 1;
    const int LoopLevel = 3;

    readonly string _folder = Path.Combine(content, "tables", "ExcelConfigs");

    public void Write(IReadOnlyList<PlacedLevel> levels)
    {
        Directory.CreateDirectory(_folder);
        var placed = levels.Where(level => !level.Returns).ToList();
        Write("LevelConfigA", placed, typed: false, rated: false);
        foreach (var name in (string[])["1_8_1_F", "1_10_1_A", "1_10_1_B", "1_10_1_C"])
            Write("LevelConfig_" + name, placed.Where(level => level.Number < FirstRegular), rated: false);
        Write("LevelConfig_1_10_3_A", levels.Where(level => level.Number >= FirstRegular));

        // The test groups play the same levels with the tens in another order, so that the waves stay.
        var tested = placed.Where(level => level.Number >= FirstTested).ToList();
        foreach (var (i, name) in "BCD".Index())
            Write("LevelConfig_1_10_3_" + name, tested.Select((level, place) =>
                (level.Number, tested[(place + 20 * (i + 1)) % tested.Count])));
    }

    void Write(string name, IEnumerable<PlacedLevel> levels, bool typed = true, bool rated = true) =>
        Write(name, levels.Select(level => (level.Number, level)), typed, rated);

    void Write(string name, IEnumerable<(int Number, PlacedLevel Level)> rows, bool typed = true, bool rated = true)
    {
        var text = new StringBuilder("{");
        foreach (var (number, level) in rows)
        {
            text.Append(text.Length > 1 ? ",\n" : "\n");
            text.Append($"\"{number}\":{{\"num\":{number},\"level_name\":\"{level.Name}\",\"diff\":\"{level.Place.Letter}\"");
            text.Append($",\"reduce\":{JsonSerializer.Serialize(level.EasierNames)}");
            if (typed)
                text.Append($",\"level_type\":{(level.Returns ? LoopLevel : FixedLevel)}");
            if (rated)
                text.Append($",\"level_diff\":{level.Place.Difficulty}");
            text.Append('}');
        }
        File.WriteAllText(Path.Combine(_folder, name + ".json"), text.Append("\n}\n").ToString());
    }
}
