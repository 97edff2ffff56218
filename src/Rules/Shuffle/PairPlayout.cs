namespace Tilewren.Rules;

/// <summary>Takes random free pairs off a board until none is left. No holder is in play, but tiles may wait in one for a partner.</summary>
public sealed class PairPlayout(BoardShape shape, IReadOnlyList<int> iconIds, params IEnumerable<int> waitingIcons)
{
    readonly BoardState _board = new(shape);
    readonly int[] _waitingIcons = [.. waitingIcons];
    readonly List<int> _waiting = [];
    readonly List<(int First, int Second)> _steps = [];
    readonly List<(int First, int Second)> _pairs = [];

    /// <summary>The pairs of the last play, in order.</summary>
    public IReadOnlyList<(int First, int Second)> Steps => _steps;

    /// <summary>Plays once, or for so many pairs. Returns whether nothing was left.</summary>
    public bool Play(SeededRandom random, int maxSteps = int.MaxValue)
    {
        _board.Reset();
        _steps.Clear();
        _waiting.Clear();
        _waiting.AddRange(_waitingIcons);
        while (_steps.Count < maxSteps)
        {
            while (_waiting.RemoveAll(TakeOne) > 0)
            {
            }
            FindPairs();
            if (_pairs.Count == 0)
                break;
            var pair = _pairs[random.Next(_pairs.Count)];
            _board.Remove(pair.First);
            _board.Remove(pair.Second);
            _steps.Add(pair);
        }
        return _board.Count == 0;
    }

    bool TakeOne(int icon)
    {
        for (var tile = 0; tile < shape.Count; tile++)
        {
            if (iconIds[tile] != icon || !_board.IsFree(tile))
                continue;
            _board.Remove(tile);
            return true;
        }
        return false;
    }

    void FindPairs()
    {
        _pairs.Clear();
        for (var first = 0; first < shape.Count; first++)
            for (var second = first + 1; second < shape.Count; second++)
                if (iconIds[first] == iconIds[second] && _board.IsFree(first) && _board.IsFree(second))
                    _pairs.Add((first, second));
    }
}
