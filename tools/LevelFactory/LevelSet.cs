using Tilewren.Rules;

namespace Tilewren.LevelFactory;

/// <summary>Which levels there are: one for each drawing, then more colourings of them for those who have played all.</summary>
static class LevelSet
{
    public const int FirstTail = 1001;
    const int FirstEasier = 10;
    const int TailsPerLetter = 12;

    public static List<PlacedLevel> Deal(IReadOnlyList<LayoutDrawing> layouts)
    {
        var levels = layouts.Select((layout, i) => (Number: i + 1, Layout: layout, Place: LevelPlace.Of(i + 1))).ToList();
        foreach (var (number, layout, _) in levels)
            if (LevelPlace.Size(number) is var (min, max) && (layout.Cells.Count < min || layout.Cells.Count > max))
                throw new InvalidOperationException($"{layout.Name} has {layout.Cells.Count} tiles; level {number} takes {min} to {max}.");

        // Only the full-sized ones return.
        var known = levels.Where(level => level.Number > 30).ToLookup(level => level.Place.Letter, level => level.Layout);
        var tails = known.SelectMany(letter => letter.Chunk(Math.Max(letter.Count() / TailsPerLetter, 1)).Take(TailsPerLetter)
            .Select(some => (Layout: some[0], Place: LevelPlace.Beyond(letter.Key))));
        levels.AddRange(tails.Select((tail, i) => (FirstTail + i, tail.Layout, tail.Place)));

        return [.. levels.AsParallel().AsOrdered()
            .WithDegreeOfParallelism(Math.Max(Environment.ProcessorCount / 2, 1))
            .Select(level => Deal(level.Number, level.Layout, level.Place))];
    }

    static PlacedLevel Deal(int number, LayoutDrawing layout, LevelPlace place)
    {
        var dealer = new LevelDealer(layout, number);
        var level = dealer.Deal(number, place, twice: number <= 10 ? 0.6f : 0.3f);
        return new PlacedLevel(number, layout, place, level, number < FirstEasier ? [] :
        [
            dealer.Deal(number, place with { Wins = (place.Wins + 1) / 2, FaceDown = place.FaceDown / 2 }, twice: 0.7f),
            dealer.Deal(number, place with { Wins = 1, FaceDown = 0 }, twice: 1),
        ]);
    }
}
