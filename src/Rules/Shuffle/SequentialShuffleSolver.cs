namespace Tilewren.Rules;

/// <summary>
/// Deals a board in an order in which it can be played again: each pair goes to two tiles that are free at that
/// moment, or would be without one other free tile, which then waits in the holder for its turn.
/// </summary>
public sealed class SequentialShuffleSolver
{
    const int MaxAttempts = 5;

    readonly ShuffleSnapshot _board;
    readonly BoardState _undealt;
    readonly SeededRandom _random;
    readonly PairPlaces _places;
    readonly int[] _dealt;

    SequentialShuffleSolver(ShuffleSnapshot board, int seed)
    {
        _board = board;
        _undealt = new BoardState(board.Shape);
        _random = new SeededRandom(seed);
        _places = new PairPlaces(_undealt, _random);
        _dealt = new int[board.Shape.Count];
    }

    /// <summary>
    /// Of a few deals the one with the most pairs at hand, or null when none worked out: a tall stack can leave
    /// no second place, and an icon may lack its partner.
    /// </summary>
    public static int[]? Run(ShuffleSnapshot board, int seed)
    {
        var solver = new SequentialShuffleSolver(board, seed);
        return Enumerable.Range(0, MaxAttempts).Select(_ => solver.TrySolve()).OfType<int[]>()
            .MaxBy(deal => solver.CountInitialDirectPairs(deal));
    }

    int[]? TrySolve()
    {
        _undealt.Reset();
        // The partners of waiting tiles lie free.
        var icons = _board.IconIds.ToList();
        foreach (var icon in _board.HolderIcons)
            if (icons.Remove(icon))
                Place(icon, Enumerable.Range(0, _dealt.Length).Where(_undealt.IsPresent).MaxBy(_undealt.IsFree));

        var counts = icons.CountBy(icon => icon).ToList();
        if (counts.Exists(icon => icon.Value % 2 == 1))
            return null;
        int[] pairs = [.. counts.SelectMany(icon => Enumerable.Repeat(icon.Key, icon.Value / 2))];
        _random.Shuffle<int>(pairs);
        return Array.TrueForAll(pairs, TryPlacePair) ? [.. _dealt] : null;
    }

    bool TryPlacePair(int icon)
    {
        if (_places.Collect() < 2 || !_places.TryPick(out var first, out var second))
            return false;
        Place(icon, first);
        Place(icon, second);
        return true;
    }

    void Place(int icon, int slot)
    {
        _dealt[slot] = icon;
        _undealt.Remove(slot);
    }

    int CountInitialDirectPairs(int[] deal)
    {
        _undealt.Reset();
        return Enumerable.Range(0, deal.Length).Where(_undealt.IsFree).CountBy(slot => deal[slot]).Sum(icon => icon.Value / 2);
    }
}
