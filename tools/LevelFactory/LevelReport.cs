using System.Text;

namespace Tilewren.LevelFactory;

/// <summary>Writes down how hard every level is.</summary>
static class LevelReport
{
    public static void Write(IReadOnlyList<PlacedLevel> levels, string path)
    {
        var text = new StringBuilder("""
            # The levels

            Written by tools/LevelFactory. Wins are shares of simulated plays of a level's first colouring, without boosters: a simple player
            takes any pair in sight and else any tile, a careful one looks what each tile would free. The easier variants come after failures.

            | level | figure | file | tiles | layers | faces | face-down | simple player wins | careful player wins | simple player, easier variants |
            |---|---|---|---|---|---|---|---|---|---|

            """);
        foreach (var level in levels)
        {
            var seed = level.Level.Level.seeds!.GetAt(0).Value;
            text.AppendLine($"| {(level.IsTail ? "later" : level.Number)} | {level.Layout.Name} | {level.Name} | {level.Layout.Cells.Count} | {level.Layout.LayerCount} "
                + $"| {seed.groups!.Count} | {seed.types!.Sum()} | {Bar(level.Level.SimpleWins)} | {level.Level.CarefulWins:0%} "
                + $"| {string.Join(", ", level.Easier.Select(easier => $"{easier.SimpleWins:0%}"))} |");
        }
        File.WriteAllText(path, text.ToString());
    }

    static string Bar(float share) => $"{new string('▇', (int)(share * 10 + 0.5f))} {share:0%}";
}
