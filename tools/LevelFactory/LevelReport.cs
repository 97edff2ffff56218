/*
 * Plays every level with simulated people of several skills and writes the shares of wins as a
 * Markdown table. Write runs Describe for the levels in parallel, and Describe asks for a player
 * after no, one and two losses and gets each share through Wins.
 */
using System.Text;
using Tilewren.Rules;

namespace Tilewren.LevelFactory;

/// <summary>Writes down how hard every level is.</summary>
static class LevelReport
{
    /// <summary>
    /// One game more or less won moves a share by 0.2 points.
    /// </summary>
    const int Plays = 500;
    /// <summary>Other games than those by which the dealer chose: its choice was lucky in them.</summary>
    const int FirstPlay = 1000000;

    public static void Write(IReadOnlyList<PlacedLevel> levels, string path)
    {
        var text = new StringBuilder("""
            # The levels

            Written by tools/LevelFactory. Shares of simulated people who win without boosters, at the first try: a **hasty** one taps what
            strikes the eye, a **casual** one looks twice when the tray is nearly full, a **regular** one looks what a tile uncovers before
            taking it, a **keen** one thinks two tiles ahead. All see only what isn't covered, overlook, forget and slip now and then.
            A loss brings an easier variant. From level 111 on the larger figures return, dealt anew; after the last level here comes 111 again.

            | level | figure | file | tiles | layers | faces | face-down | hasty | casual | regular | keen | casual, after one loss | after two |
            |---|---|---|---|---|---|---|---|---|---|---|---|---|

            """);
        // The order is kept although levels finish at different times, so the rows follow the
        // list.
        foreach (var row in levels.AsParallel().AsOrdered().Select(Describe))
            text.AppendLine(row);
        // Written only when all rows are there: a failure while simulating leaves the earlier
        // report in place.
        File.WriteAllText(path, text.ToString());
    }

    static string Describe(PlacedLevel level)
    {
        // The first colouring stands for the level in the faces and face-down columns; it must
        // exist and have groups and types.
        var seed = level.Level.seeds!.GetAt(0).Value;
        var (first, second, third) = (level.Player(losses: 0), level.Player(losses: 1), level.Player(losses: 2));
        return $"| {level.Number} | {level.Layout.Name} | {level.Name} | {level.Layout.Cells.Count} | {level.Layout.LayerCount} | {seed.groups!.Count} | {seed.types!.Sum()} "
            + $"| {Wins(first, Skill.Hasty):0%} | {Bar(Wins(first, Skill.Casual))} | {Wins(first, Skill.Regular):0%} | {Wins(first, Skill.Keen):0%} "
            + $"| {Wins(second, Skill.Casual):0%} | {Wins(third, Skill.Casual):0%} |";
    }

    static float Wins(SimulatedPlayer player, Skill skill) => player.Rate(skill, Plays, FirstPlay);

    /// <summary>
    /// One block for each tenth, rounded: 0.47 gives 5 blocks and 47%, 0.04 gives none and 4%.
    /// </summary>
    static string Bar(float share) => $"{new string('▇', (int)(share * 10 + 0.5f))} {share:0%}";
}
