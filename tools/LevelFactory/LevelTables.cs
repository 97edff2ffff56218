/*
 * Turns the list of placed levels into JSON files under tables/ExcelConfigs, each file one object
 * with a row per level, keyed by number. The public Write decides which levels go into which
 * table. One private overload pairs each level with its own number, the other takes the pairs as
 * given and builds the text, so a test group can put a level under a different number.
 */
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
        // Returning levels stay out of this list. Only 1_10_3_A takes them, from the full list, so
        // LoopLevel can appear only there.
        var placed = levels.Where(level => !level.Returns).ToList();
        Write("LevelConfigA", placed, typed: false, rated: false);
        foreach (var name in (string[])["1_8_1_F", "1_10_1_A", "1_10_1_B", "1_10_1_C"])
            Write("LevelConfig_" + name, placed.Where(level => level.Number < FirstRegular), rated: false);
        Write("LevelConfig_1_10_3_A", levels.Where(level => level.Number >= FirstRegular));

        // The test groups play the same levels with neighbouring tens in another order: the waves stay, and levels still get harder.
        var tens = placed.Where(level => level.Number >= FirstTested).Chunk(10).ToList();
        // Index 6 is read in each order, so at least 61 levels must remain from 41 on; an eighth
        // ten would be left out. With consecutive numbers, group B starts with tens[1]: row 41
        // then names level 51, and row 51 names level 41.
        foreach (var (name, order) in ((string, int[])[])[("B", [1, 0, 3, 2, 5, 4, 6]), ("C", [2, 1, 0, 5, 4, 3, 6]), ("D", [0, 2, 1, 4, 3, 6, 5])])
            Write("LevelConfig_1_10_3_" + name, order.SelectMany(ten => tens[ten]).Select((level, place) => (FirstTested + place, level)));
    }

    void Write(string name, IEnumerable<PlacedLevel> levels, bool typed = true, bool rated = true) =>
        Write(name, levels.Select(level => (level.Number, level)), typed, rated);

    void Write(string name, IEnumerable<(int Number, PlacedLevel Level)> rows, bool typed = true, bool rated = true)
    {
        var text = new StringBuilder("{");
        foreach (var (number, level) in rows)
        {
            // The opening brace alone has length 1, so only the rows after the first get a comma
            // before them.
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
