using Tilewren.Rules;

namespace Tilewren.LevelFactory;

/// <summary>Which levels there are: one for each drawing, then the larger drawings again, newly dealt, in a loop without end.</summary>
static class LevelSet
{
    const int FirstEasier = 10;
    const int FirstReturning = 31;

    public static List<PlacedLevel> Deal(IReadOnlyList<LayoutDrawing> layouts)
    {
        // They return ten by ten, so that each keeps its place in the wave of easy and hard, and twice, so that no deal is
        // back soon. The second time every two tens change places.
        var tens = layouts.Skip(FirstReturning - 1).Chunk(10).ToList();
        var returning = tens.Concat(tens.Chunk(2).SelectMany(two => two.AsEnumerable().Reverse())).SelectMany(ten => ten);
        List<LayoutDrawing> all = [.. layouts, .. returning];
        foreach (var (i, layout) in all.Index())
            if (LevelPlace.Size(i + 1) is var (min, max) && (layout.Cells.Count < min || layout.Cells.Count > max))
                throw new InvalidOperationException($"{layout.Name} has {layout.Cells.Count} tiles; level {i + 1} takes {min} to {max}.");

        return [.. all.Index().AsParallel().AsOrdered().Select(level => Deal(level.Index + 1, level.Item, returns: level.Index >= layouts.Count))];
    }

    static PlacedLevel Deal(int number, LayoutDrawing layout, bool returns)
    {
        var place = LevelPlace.Of(number);
        var dealer = new LevelDealer(layout, number);
        var level = dealer.Deal(number, place, twice: number <= 10 ? 0.6f : 0.3f);
        return new PlacedLevel(number, layout, place, returns, level, number < FirstEasier ? [] :
        [
            dealer.Deal(number, place with { Wins = (place.Wins + 1) / 2, FaceDown = place.FaceDown / 2 }, twice: 0.7f),
            dealer.Deal(number, place with { Wins = 1, FaceDown = 0 }, twice: 0.7f),
        ]);
    }
}
