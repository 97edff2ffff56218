namespace Tilewren.Rules;

/// <summary>
/// Deals the icons of a board anew over the same places. The next moves lie ready: some pairs on free tiles,
/// some on the tiles these free, the rest from the bottom up with care not to bury an icon under itself.
/// </summary>
public class GameShuffleRandom
{
    const int MaxTries = 100;

    readonly BoardShape _shape;
    readonly int[] _dealt;
    readonly (int Icon, int Count)[] _pairs;
    readonly int[] _singles;
    readonly int[] _places;
    // Present are the places without an icon yet, so the free ones are those that the next moves can reach.
    readonly BoardState _undealt;
    readonly List<int> _candidates = [];

    public GameShuffleRandom(BoardShape shape, IReadOnlyList<int> iconIds)
    {
        _shape = shape;
        _undealt = new BoardState(shape);
        _dealt = new int[shape.Count];
        _places = [.. Enumerable.Range(0, shape.Count)];
        var counts = iconIds.CountBy(icon => icon).ToList();
        _singles = [.. counts.Where(icon => icon.Value % 2 == 1).Select(icon => icon.Key)];
        _pairs = [.. counts.SelectMany(icon => Enumerable.Repeat((icon.Key, icon.Value & ~1), icon.Value / 2))];
    }

    /// <summary>An icon for each place, each as often as before.</summary>
    public int[] Deal(SeededRandom random) => Deal(random, (2, 5), (1, 3));

    /// <param name="free">How many pairs lie free at the start, from and to.</param>
    /// <param name="freed">How many of those that they free.</param>
    public int[] Deal(SeededRandom random, (int Min, int Max) free, (int Min, int Max) freed)
    {
        // An icon whose partner waits in the holder keeps one tile, anywhere.
        random.Shuffle<int>(_places);
        random.Shuffle<(int, int)>(_pairs);
        // Once also without any pair: the single tiles get their places there.
        var dealt = TryDeal(random, free, freed);
        for (var tries = 1; tries < MaxTries && dealt < _pairs.Length; tries++)
            dealt = TryDeal(random, free, freed);

        // A tall stack can leave no good place: what is left goes where room is left.
        _candidates.Clear();
        _candidates.AddRange(_places.Where(_undealt.IsPresent));
        for (var i = 0; i < _candidates.Count; i++)
            Place(_pairs[dealt + i / 2].Icon, _candidates[i]);
        return [.. _dealt];
    }

    /// <summary>Returns how many pairs found their places.</summary>
    int TryDeal(SeededRandom random, (int Min, int Max) free, (int Min, int Max) freed)
    {
        _undealt.Reset();
        for (var i = 0; i < _singles.Length; i++)
            Place(_singles[i], _places[i]);

        var next = DealFree(0, free, random);
        next = DealFree(next, freed, random);
        for (; next < _pairs.Length; next++)
        {
            var (icon, count) = _pairs[next];
            _candidates.Clear();
            for (var place = 0; place < _shape.Count; place++)
                if (_undealt.IsPresent(place) && IsGoodPlace(place, icon, count))
                    _candidates.Add(place);
            if (_candidates.Count < 2)
                break;
            PlacePair(icon, random);
        }
        return next;
    }

    int DealFree(int next, (int Min, int Max) range, SeededRandom random)
    {
        var pairs = range.Min + random.Next(Math.Max(range.Max - range.Min, 0) + 1);
        _candidates.Clear();
        for (var place = 0; place < _shape.Count; place++)
            if (IsWithinReach(_undealt, place))
                _candidates.Add(place);
        for (; pairs > 0 && _candidates.Count > 1; pairs--)
            PlacePair(_pairs[next++].Icon, random);
        return next;
    }

    /// <summary>Whether a player could take the tile now. Present are the tiles that have no icon yet.</summary>
    protected virtual bool IsWithinReach(BoardState board, int place) => board.IsFree(place);

    void PlacePair(int icon, SeededRandom random)
    {
        for (var i = 0; i < 2; i++)
        {
            var picked = random.Next(_candidates.Count);
            Place(icon, _candidates[picked]);
            _candidates.RemoveAt(picked);
        }
    }

    void Place(int icon, int place)
    {
        _dealt[place] = icon;
        _undealt.Remove(place);
    }

    /// <summary>Everything under the place is dealt, and holds at most half of the icon's tiles in one pile.</summary>
    bool IsGoodPlace(int place, int icon, int count)
    {
        foreach (var below in _shape.Below(place))
            if (_undealt.IsPresent(below))
                return false;
        return count > 4 || CountBelow(place, icon) < count / 2;
    }

    int CountBelow(int place, int icon)
    {
        var count = 0;
        foreach (var below in _shape.Below(place))
            if (_dealt[below] == icon && !_undealt.IsPresent(below))
                count += 1 + CountBelow(below, icon);
        return count;
    }
}
