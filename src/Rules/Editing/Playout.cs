using Tilewren.Rules;

namespace GameEditorScripts;

/// <summary>
/// One greedy random play at a time, on a board that is made once. A step takes a few tiles that end in a merge; what lies
/// in their way is taken first and may stay in the tray. The easier kinds of step come first.
/// </summary>
public sealed class Playout
{
    private readonly BoardState _board;
    private readonly SeededRandom _random = new(0);
    private readonly int _capacity;
    /// <summary>The colour of each tile, numbered from 0.</summary>
    private readonly int[] _colors;
    /// <summary>Tiles in the tray by colour, 0 or 1: two of a colour merge at once.</summary>
    private readonly int[] _stored;
    private readonly int[] _accessible;
    private readonly int[] _planned;
    private readonly List<int> _candidates = [];
    private readonly List<Plan> _plans = [];
    private int _storedCount;
    private int _removed;
    private int _dangerSum;

    /// <summary>A tile that isn't free, and the one or two to take before it. Second is -1 for one.</summary>
    private readonly record struct Plan(int Target, int First, int Second);

    public Playout(BoardShape shape, IReadOnlyList<int> groups, int storageCapacity)
    {
        var numbers = new Dictionary<int, int>();
        foreach (var group in groups)
            numbers.TryAdd(group, numbers.Count);
        _board = new BoardState(shape);
        _colors = [.. groups.Select(group => numbers[group])];
        _stored = new int[numbers.Count];
        _accessible = new int[numbers.Count];
        _planned = new int[numbers.Count];
        _capacity = storageCapacity;
    }

    public PlayoutResult Run(int chance)
    {
        _random.Reset(chance);
        _board.Reset();
        Array.Clear(_stored);
        _storedCount = _removed = _dangerSum = 0;
        while (_removed != _colors.Length && TryPerformStep())
        {
        }
        return new PlayoutResult(
            _removed == _colors.Length,
            _colors.Length == 0 ? 0 : (float)_removed / _colors.Length,
            _removed == 0 ? 0 : (float)_dangerSum / (_removed / 2));
    }

    private int FreePlaces => _capacity - _storedCount;

    private bool TryPerformStep()
    {
        Array.Clear(_accessible);
        for (var tile = 0; tile < _colors.Length; tile++)
            if (_board.IsFree(tile))
                _accessible[_colors[tile]]++;
        return TryStorageAndAccessible() || TryAccessiblePair() || TryBlocked(1) || TryBlocked(2);
    }

    private bool TryStorageAndAccessible()
    {
        if (FreePlaces < 1 || !PickColor(_stored, _accessible, out var color))
            return false;
        Take(FreeTile(color, _random.Next(_accessible[color])));
        return true;
    }

    private bool TryAccessiblePair()
    {
        if (FreePlaces < 2 || !PickColor(_accessible, _accessible, out var color, least: 2))
            return false;
        var i = _random.Next(_accessible[color]);
        var j = _random.Next(_accessible[color] - 1);
        var (first, second) = (FreeTile(color, i), FreeTile(color, j >= i ? j + 1 : j));
        Take(first);
        Take(second);
        return true;
    }

    /// <summary>Digs out a tile whose partner waits in the tray or, failing that, lies free on the board.</summary>
    private bool TryBlocked(int blockers)
    {
        if (FreePlaces <= blockers)
            return false;
        BuildPlans(blockers);
        if (PickColor(_stored, _planned, out var color))
        {
            Take(PlanOf(color, _random.Next(_planned[color])));
            return true;
        }

        if (!PickColor(_accessible, _planned, out color))
            return false;
        var plan = PlanOf(color, _random.Next(_planned[color]));
        var partner = FreeTile(color, _random.Next(_accessible[color]));
        if (FreePlaces == blockers + 1 && partner != plan.First && partner != plan.Second)
            return false;
        Take(partner);
        Take(plan);
        return true;
    }

    private void BuildPlans(int blockers)
    {
        _plans.Clear();
        Array.Clear(_planned);
        for (var tile = 0; tile < _colors.Length; tile++)
            if (_board.IsPresent(tile) && !_board.IsFree(tile) && _board.Covers(tile) <= blockers)
                AddPlans(tile, blockers);
    }

    private void AddPlans(int tile, int blockers)
    {
        Span<int> way = stackalloc int[8];
        // The uppermost tile goes first.
        var covers = 0;
        var above = _board.Shape.Above(tile);
        for (var i = above.Length - 1; i >= 0; i--)
            if (_board.IsPresent(above[i]))
                way[covers++] = above[i];

        var left = AddSide(_board.Shape.Left(tile), way[covers..]);
        var right = AddSide(_board.Shape.Right(tile), way[(covers + Math.Max(left, 0))..]);
        if (covers > 0 && (left <= 0 || right <= 0))
        {
            if (covers == blockers)
                AddPlan(tile, way);
            return;
        }

        if (covers + left == blockers)
            AddPlan(tile, way);
        if (covers == 0 && left > 0 && right > 0 && left + right == blockers)
            AddPlan(tile, way);
        if (covers + right == blockers && right > 0)
        {
            way.Slice(covers + Math.Max(left, 0), right).CopyTo(way[covers..]);
            AddPlan(tile, way);
        }

        void AddPlan(int target, ReadOnlySpan<int> path)
        {
            _plans.Add(new Plan(target, path[0], blockers == 2 ? path[1] : -1));
            _planned[_colors[target]]++;
        }
    }

    /// <summary>Lists the side's tiles that are left. -1 when one of them isn't free: that side can't be cleared.</summary>
    private int AddSide(ReadOnlySpan<int> side, Span<int> way)
    {
        var count = 0;
        foreach (var tile in side)
        {
            if (!_board.IsPresent(tile))
                continue;
            if (!_board.IsFree(tile))
                return -1;
            way[count++] = tile;
        }
        return count;
    }

    /// <summary>Takes the target even when its blockers turn out not to have freed it.</summary>
    private void Take(Plan plan)
    {
        Take(plan.First);
        if (plan.Second >= 0)
            Take(plan.Second);
        Take(plan.Target);
    }

    private void Take(int tile)
    {
        if (!_board.IsPresent(tile))
            return;
        _board.Remove(tile);
        ref var stored = ref _stored[_colors[tile]];
        stored ^= 1;
        if (stored == 1)
        {
            _storedCount++;
            return;
        }
        _storedCount--;
        _removed += 2;
        _dangerSum += Math.Min(_storedCount, 2);
    }

    /// <summary>Draws a colour that has enough tiles in both lists.</summary>
    private bool PickColor(int[] tiles, int[] others, out int color, int least = 1)
    {
        _candidates.Clear();
        for (var i = 0; i < tiles.Length; i++)
            if (tiles[i] >= least && others[i] >= least)
                _candidates.Add(i);
        color = _candidates.Count == 0 ? -1 : _candidates[_random.Next(_candidates.Count)];
        return color >= 0;
    }

    private int FreeTile(int color, int index)
    {
        for (var tile = 0; ; tile++)
            if (_colors[tile] == color && _board.IsFree(tile) && index-- == 0)
                return tile;
    }

    private Plan PlanOf(int color, int index)
    {
        foreach (var plan in _plans)
            if (_colors[plan.Target] == color && index-- == 0)
                return plan;
        throw new ArgumentOutOfRangeException(nameof(index));
    }
}
