/*
 * Builds a one-seed level from the caller's random numbers, so an equally seeded generator gives
 * the same level again. Tiles are placed first, then their number is made even, and only then are
 * faces dealt out in pairs.
 */
using GameScripts.Model;

namespace Tilewren.Tests.Boards;

/// <summary>Levels that nobody designed: stacks, gaps and face-down tiles where chance puts them.</summary>
static class RandomLevel
{
    public static LevelInfo Create(int level, Random random)
    {
        var layers = new OrderedDictionary<int, List<LevelLayer>>();
        // The bottom layer is always built, and up to three more follow with a chance of 4 in 5
        // each. Keys grow by 1 or 2, so numbers may be skipped.
        for (var (layer, number) = (0, 0); layer < 4 && random.Next(5) > 0 || layer == 0; layer++, number += random.Next(1, 3))
        {
            var tiles = layers[number] = [];
            for (var tries = random.Next(6, 40); tries > 0; tries--)
            {
                var (row, col) = (random.Next(layer, 13 - layer), random.Next(layer, 13 - layer));
                // A tile needs a distance of 2 in row or column from its layer's others; a try
                // that lands closer is dropped.
                if (tiles.TrueForAll(other => Math.Abs(other.x - row) > 1 || Math.Abs(other.y - col) > 1)) tiles.Add(new(row, col, 0));
            }
        }
        var count = layers.Values.Sum(tiles => tiles.Count);
        if (count % 2 == 1)
        {
            // Key 0 exists and its first try always fits, so there is a tile to remove.
            layers[0].RemoveAt(0);
            count--;
        }
        var groupCount = random.Next(1, Math.Min(count / 2, 20) + 1);
        // Neighbours share a face: 6 tiles in 2 groups give 0, 0, 1, 1, 0, 0, so each face has an
        // even count.
        int[] ids = [.. Enumerable.Range(0, count).Select(i => i / 2 % groupCount)];
        random.Shuffle(ids);
        var backs = random.Next(3) == 0 ? 0.3 : 0;
        return new()
        {
            level = level,
            real = level,
            levelFile = "lv_X_random",
            count = count,
            layers = layers,
            seeds =
            [
                new()
                {
                    seed = random.Next(),
                    groups = new(ids.CountBy(id => id).OrderBy(group => group.Key).Select(group => new KeyValuePair<int, int>(group.Key, group.Value / 2))),
                    ids = [.. ids],
                    types = [.. ids.Select(_ => random.NextDouble() < backs ? 1 : 0)],
                },
            ],
        };
    }
}
