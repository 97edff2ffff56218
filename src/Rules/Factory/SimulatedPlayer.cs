namespace Tilewren.Rules;

/// <summary>
/// Plays a colouring by the game's own rules, tile by tile, as people of two kinds do. Face-down tiles play as if they lay
/// open: turning one over costs a tap, not a place in the tray.
/// </summary>
public sealed class SimulatedPlayer
{
    const int TraySize = 4;

    readonly BoardState _board;
    readonly int[] _colors;
    /// <summary>Whether a colour waits in the tray: two of one merge at once.</summary>
    readonly bool[] _tray;
    /// <summary>How many free tiles each colour has.</summary>
    readonly int[] _free;
    readonly SeededRandom _random = new(0);
    readonly List<int> _choices = [];
    int _trayCount;

    /// <param name="groups">The colour group of each tile, numbered from 0.</param>
    public SimulatedPlayer(BoardShape shape, IReadOnlyList<int> groups)
    {
        _board = new BoardState(shape);
        _colors = [.. groups];
        _tray = new bool[_colors.Max() + 1];
        _free = new int[_tray.Length];
    }

    /// <summary>The share of plays won.</summary>
    public float Rate(bool careful, int plays) => (float)Enumerable.Range(0, plays).Count(play => Play(careful, play)) / plays;

    /// <summary>One game. A simple player takes any pair in sight, else any tile; a careful one looks two tiles ahead.</summary>
    public bool Play(bool careful, int chance)
    {
        _random.Reset(chance);
        _board.Reset();
        Array.Clear(_tray);
        Array.Clear(_free);
        _trayCount = 0;
        for (var tile = 0; tile < _colors.Length; tile++)
            CountFree(tile, 1);

        while (_board.Count > 0)
        {
            Take(careful ? ChooseBest() : ChooseAnyPair());
            if (_trayCount == TraySize)
                return false;
        }
        return true;
    }

    void Take(int tile)
    {
        CountFree(tile, -1);
        foreach (var freed in _board.Remove(tile))
            CountFree(freed, 1);
        Merge(tile);
    }

    void PutBack(int tile)
    {
        CountNeighbours(tile, -1);
        _board.Restore(tile);
        CountNeighbours(tile, 1);
        CountFree(tile, 1);
        Merge(tile);
    }

    void Merge(int tile)
    {
        ref var waits = ref _tray[_colors[tile]];
        waits = !waits;
        _trayCount += waits ? 1 : -1;
    }

    void CountNeighbours(int tile, int by)
    {
        foreach (var other in _board.Shape.Below(tile))
            CountFree(other, by);
        foreach (var other in _board.Shape.Left(tile))
            CountFree(other, by);
        foreach (var other in _board.Shape.Right(tile))
            CountFree(other, by);
    }

    void CountFree(int tile, int by)
    {
        if (_board.IsFree(tile))
            _free[_colors[tile]] += by;
    }

    int ChooseAnyPair()
    {
        // First what waits in the tray, then a pair on the board, then whatever lies there.
        for (var wish = 0; ; wish++)
        {
            _choices.Clear();
            for (var tile = 0; tile < _colors.Length; tile++)
                if (_board.IsFree(tile) && (wish == 0 ? _tray[_colors[tile]] : wish == 2 || _free[_colors[tile]] > 1))
                    _choices.Add(tile);
            if (_choices.Count > 0)
                return _choices[_random.Next(_choices.Count)];
        }
    }

    int ChooseBest()
    {
        var (best, bestWorth) = (-1, int.MinValue);
        for (var tile = 0; tile < _colors.Length; tile++)
        {
            if (!_board.IsFree(tile))
                continue;
            Take(tile);
            var worth = WorthOfNext() * 4 + _random.Next(4);
            PutBack(tile);
            if (worth > bestWorth)
                (best, bestWorth) = (tile, worth);
        }
        return best;
    }

    int WorthOfNext()
    {
        if (_board.Count == 0 || _trayCount == TraySize)
            return Worth();
        var best = int.MinValue;
        for (var tile = 0; tile < _colors.Length; tile++)
        {
            if (!_board.IsFree(tile))
                continue;
            Take(tile);
            best = Math.Max(best, Worth());
            PutBack(tile);
        }
        return best;
    }

    /// <summary>What the position promises: few tiles waiting, many partners in sight.</summary>
    int Worth()
    {
        if (_board.Count == 0)
            return 1000;
        if (_trayCount == TraySize)
            return -1000;
        var (partners, pairs, free) = (0, 0, 0);
        for (var color = 0; color < _free.Length; color++)
        {
            partners += _tray[color] && _free[color] > 0 ? 1 : 0;
            pairs += _free[color] / 2;
            free += _free[color];
        }
        return -12 * _trayCount + 10 * partners + 4 * Math.Min(pairs, 4) + free;
    }
}
