using GameEditorScripts;

namespace Tilewren.Rules;

/// <summary>
/// Plays a colouring as people do, without boosters: knows only the faces that can be seen, takes what matches, overlooks some
/// of it, forgets face-down tiles that were turned back, and takes a wrong one now and then.
/// </summary>
public sealed class SimulatedPlayer
{
    readonly BoardState _board;
    readonly int[] _colors;
    readonly bool[] _faceUp;
    /// <summary>Which quarters of a tile each of those above it hides, one bit each.</summary>
    readonly int[][] _hides;
    readonly SeededRandom _random = new(0);

    /// <summary>The free tiles, in no order; the rest of the array is unused.</summary>
    readonly int[] _free;
    int _freeCount;
    /// <summary>Whose face the player knows: those that lie face-up, and those turned over and not forgotten.</summary>
    readonly bool[] _known;
    /// <summary>Whether a colour waits in the tray: two of one merge at once.</summary>
    readonly bool[] _tray;
    int _trayCount;

    /// <summary>How many free tiles of each colour are known.</summary>
    readonly int[] _matches;
    /// <summary>Whose face could be seen before the player began to think: what a tile uncovers is a surprise.</summary>
    readonly bool[] _seen;
    readonly int[] _choices;

    Skill _skill = Skill.Casual;
    // Everyone has a way over the board: from a side, from the top down, from what lies highest, or none.
    int _byLayer, _byRow, _byCol, _byOpened;

    /// <param name="groups">The colour group of each tile, numbered from 0.</param>
    /// <param name="types">1 for each tile that lies face-down.</param>
    public SimulatedPlayer(BoardShape shape, IReadOnlyList<int> groups, IReadOnlyList<int>? types = null)
    {
        _board = new BoardState(shape);
        _colors = [.. groups];
        _faceUp = [.. _colors.Select((_, tile) => types?[tile] != 1)];
        _hides = [.. _colors.Select((_, tile) => shape.Above(tile).ToArray().Select(above => HiddenQuarters(shape[tile], shape[above])).ToArray())];
        (_free, _choices) = (new int[shape.Count], new int[shape.Count]);
        (_known, _seen) = (new bool[shape.Count], new bool[shape.Count]);
        _tray = new bool[_colors.Max() + 1];
        _matches = new int[_tray.Length];
    }

    /// <param name="attempt">0 for the first try. Each takes another colouring, as in the game.</param>
    public static SimulatedPlayer Of(EditorLevelConfig level, int attempt)
    {
        var seed = level.seeds!.GetAt(attempt % level.seeds.Count).Value;
        return new(new BoardShape(TileEditorUtil.GetCells(level.layers!)), seed.ids!, seed.types);
    }

    /// <summary>The share of plays won.</summary>
    /// <param name="from">The first of the chances to play.</param>
    public float Rate(Skill skill, int plays, int from = 0) => (float)Enumerable.Range(from, plays).Count(chance => Play(skill, chance)) / plays;

    /// <summary>One game; the same chance plays it again. True when it is won.</summary>
    public bool Play(Skill skill, int chance)
    {
        _skill = skill;
        _random.Reset(chance);
        (_byLayer, _byRow, _byCol, _byOpened) = (_random.Next(4), _random.Next(5) - 2, _random.Next(5) - 2, skill.Depth == 0 ? 0 : _random.Next(5));
        _board.Reset();
        _faceUp.CopyTo(_known, 0);
        Array.Clear(_tray);
        (_trayCount, _freeCount) = (0, 0);
        for (var tile = 0; tile < _colors.Length; tile++)
            if (_board.IsFree(tile))
                _free[_freeCount++] = tile;

        while (_board.Count > 0)
        {
            Take(Choose());
            if (_trayCount == Holder.StartCapacity)
                return false;
        }
        return true;
    }

    /// <summary>The next tile, as its place among the free ones.</summary>
    int Choose()
    {
        var isTight = _trayCount == Holder.StartCapacity - 1;
        if (Happens(isTight ? _skill.Slips / 2 : _skill.Slips))
            return _random.Next(_freeCount);

        CountMatches();
        var mayPair = !isTight || !Happens(_skill.Heeds);
        // The fuller the tray, the longer people look.
        for (var looks = isTight ? 4 : Math.Max(_trayCount, 1); looks > 0; looks--)
        {
            if (NoticeForTray() is >= 0 and var partner)
                return partner;
            if (mayPair && Handiest(onlyPairs: true) is >= 0 and var pair)
                return pair;
        }
        if (TurnOver(isTight) is >= 0 and var turned)
            return turned;

        var lone = _skill.Depth == 0 ? Handiest(onlyPairs: false) : ThinkAhead();
        for (var tile = 0; tile < _known.Length; tile++)
            _known[tile] &= _faceUp[tile] || Happens(_skill.Remembers);
        return lone;
    }

    void CountMatches()
    {
        Array.Clear(_matches);
        foreach (var tile in _free.AsSpan(0, _freeCount))
            if (_known[tile])
                _matches[_colors[tile]]++;
    }

    int NoticeForTray()
    {
        var count = 0;
        for (var i = 0; i < _freeCount; i++)
            if (_known[_free[i]] && _tray[_colors[_free[i]]] && Happens(_skill.Notices))
                _choices[count++] = i;
        return count == 0 ? -1 : _choices[_random.Next(count)];
    }

    int Handiest(bool onlyPairs)
    {
        var (best, bestWorth) = (-1, int.MinValue);
        for (var i = 0; i < _freeCount; i++)
        {
            var tile = _free[i];
            if (onlyPairs && !(_known[tile] && _matches[_colors[tile]] > 1 && Happens(_skill.Notices)))
                continue;
            var cell = _board.Shape[tile];
            var worth = _random.Next(8) + _byLayer * cell.Layer + (_byRow * cell.Row + _byCol * cell.Col) / 4 + _byOpened * CountOpened(tile);
            if (worth > bestWorth)
                (best, bestWorth) = (i, worth);
        }
        return best;
    }

    int CountOpened(int tile)
    {
        if (_byOpened == 0)
            return 0;
        var count = _board.Remove(tile).Length;
        _board.Restore(tile);
        return count;
    }

    /// <summary>Turns face-down tiles over until one matches: that costs nothing but taps.</summary>
    int TurnOver(bool isTight)
    {
        for (var i = 0; i < _freeCount; i++)
        {
            var tile = _free[i];
            if (_known[tile])
                continue;
            _known[tile] = true;
            var others = _matches[_colors[tile]]++;
            if (_tray[_colors[tile]] || others > 0 && !isTight)
                return i;
        }
        return -1;
    }

    int ThinkAhead()
    {
        for (var tile = 0; tile < _seen.Length; tile++)
            _seen[tile] = _known[tile] && IsHalfOpen(tile);
        return Best(_skill.Depth, out _);
    }

    int Best(int depth, out int bestWorth)
    {
        var isFirst = depth == _skill.Depth;
        // After the first tile it may be best to see what that one uncovers.
        (var best, bestWorth) = (-1, isFirst ? int.MinValue : Worth());
        for (var i = 0; i < _freeCount; i++)
        {
            if (!_seen[_free[i]])
                continue;
            var tile = _free[i];
            var opened = Take(i);
            var worth = _trayCount == Holder.StartCapacity ? -1000 : Worth();
            if (depth > 1 && _trayCount < Holder.StartCapacity && _board.Count > 0)
                Best(depth - 1, out worth);
            PutBack(tile, i, opened);
            if (isFirst)
                worth = worth * 4 + _random.Next(4);
            if (worth > bestWorth)
                (best, bestWorth) = (i, worth);
        }
        return best;
    }

    /// <summary>What the position promises by the faces in sight: few tiles waiting, many partners.</summary>
    int Worth()
    {
        Array.Clear(_matches);
        var (partners, pairs, open) = (0, 0, 0);
        foreach (var tile in _free.AsSpan(0, _freeCount))
        {
            open += _seen[tile] ? 1 : 2;
            if (!_seen[tile])
                continue;
            var count = ++_matches[_colors[tile]];
            if (_tray[_colors[tile]])
                partners += count == 1 ? 1 : 0;
            else
                pairs += count == 2 ? 1 : 0;
        }
        return -12 * _trayCount + 10 * partners + 4 * Math.Min(pairs, 4) + open;
    }

    /// <summary>Takes the free tile of this place. Returns how many others that made free.</summary>
    int Take(int place)
    {
        var tile = _free[place];
        _free[place] = _free[--_freeCount];
        var opened = _board.Remove(tile);
        opened.CopyTo(_free.AsSpan(_freeCount));
        _freeCount += opened.Length;
        Merge(tile);
        return opened.Length;
    }

    /// <summary>Undoes the last <see cref="Take"/>.</summary>
    void PutBack(int tile, int place, int opened)
    {
        _board.Restore(tile);
        _freeCount -= opened;
        _free[_freeCount++] = _free[place];
        _free[place] = tile;
        Merge(tile);
    }

    void Merge(int tile)
    {
        ref var waits = ref _tray[_colors[tile]];
        waits = !waits;
        _trayCount += waits ? 1 : -1;
    }

    bool IsHalfOpen(int tile)
    {
        var hidden = 0;
        var above = _board.Shape.Above(tile);
        for (var i = 0; i < above.Length; i++)
            hidden |= _board.IsPresent(above[i]) ? _hides[tile][i] : 0;
        return int.PopCount(hidden) <= 2;
    }

    bool Happens(float chance) => _random.Next(1 << 20) < chance * (1 << 20);

    static int HiddenQuarters(Cell tile, Cell above) => Enumerable.Range(0, 4)
        .Where(quarter => tile.Row + quarter / 2 - above.Row is 0 or 1 && tile.Col + quarter % 2 - above.Col is 0 or 1)
        .Sum(quarter => 1 << quarter);
}
