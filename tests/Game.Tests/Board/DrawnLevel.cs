using GameScripts.Model;

namespace Tilewren.Tests.Boards;

/// <summary>Levels written as rows of letters. Tiles of one letter match, capitals lie face-down, neighbours touch, and a dot is a gap.</summary>
static class DrawnLevel
{
    public static LevelInfo Create(int level, params string[] rows)
    {
        var slots = rows.SelectMany((row, y) => row.Select((letter, x) => (letter, Slot: new LevelLayer(2 * y, 2 * x, 0)))).Where(tile => tile.letter != '.').ToList();
        List<int> ids = [.. slots.Select(tile => char.ToLowerInvariant(tile.letter) - 'a')];
        return new()
        {
            level = level,
            real = level,
            count = slots.Count,
            layers = new() { [0] = [.. slots.Select(tile => tile.Slot)] },
            seeds =
            [
                new()
                {
                    groups = new(ids.CountBy(id => id).Select(group => new KeyValuePair<int, int>(group.Key, group.Value / 2))),
                    ids = ids,
                    types = [.. slots.Select(tile => char.IsUpper(tile.letter) ? 1 : 0)],
                },
            ],
        };
    }
}
