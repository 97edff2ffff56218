namespace Tilewren.Rules;

/// <summary>
/// Plays a deal to its end as a hasty but sensible player does: pairs off what waits in the holder, then takes
/// free pairs, then digs for a partner that one or two tiles bury. What may be dug out is the deriving class's rule.
/// One instance a thread; after the first deal it takes no more memory.
/// </summary>
public abstract class HolderPlayout(BoardShape shape)
{
    /// <summary>A buried tile, and the one or two tiles to take before it. Second is -1 for one.</summary>
    readonly record struct BlockPlan(int Target, int First, int Second);

    // Icons are numbered from 0 while a deal is played: _groups holds each tile's number, _tiles the tiles of
    // each number one after another, from _starts on.
    readonly int[] _groups = new int[shape.Count];
    readonly int[] _tiles = new int[shape.Count];
    int[] _icons = [];
    int[] _starts = [0];
    int[] _free = [];
    int[] _stored = [];
    int[] _holder = [];
    int _groupCount;
    int _storedCount;

    readonly int[] _candidates = new int[shape.Count];
    readonly BlockPlan[] _plans = new BlockPlan[shape.Count * 2];
    int _planCount;

    int _removed;
    int _dangerSum;

    protected BoardShape Shape => shape;

    protected BoardState Board { get; } = new(shape);

    /// <summary>Sets the deal to play: an icon for each tile of the shape, and the icons waiting in the holder.</summary>
    public void Deal(ReadOnlySpan<int> iconIds, ReadOnlySpan<int> holderIcons = default)
    {
        if (_icons.Length < iconIds.Length + holderIcons.Length)
        {
            _icons = new int[iconIds.Length + holderIcons.Length];
            (_free, _stored, _starts) = (new int[_icons.Length], new int[_icons.Length], new int[_icons.Length + 1]);
        }
        if (_holder.Length != holderIcons.Length)
            _holder = new int[holderIcons.Length];

        iconIds.CopyTo(_icons);
        holderIcons.CopyTo(_icons.AsSpan(iconIds.Length));
        var all = _icons.AsSpan(0, iconIds.Length + holderIcons.Length);
        all.Sort();
        _groupCount = 0;
        foreach (var icon in all)
            if (_groupCount == 0 || _icons[_groupCount - 1] != icon)
                _icons[_groupCount++] = icon;

        var known = _icons.AsSpan(0, _groupCount);
        _starts.AsSpan(0, _groupCount + 1).Clear();
        for (var tile = 0; tile < iconIds.Length; tile++)
            _starts[(_groups[tile] = known.BinarySearch(iconIds[tile])) + 1]++;
        for (var group = 0; group < _groupCount; group++)
            _starts[group + 1] += _starts[group];
        _free.AsSpan(0, _groupCount).Clear();
        for (var tile = 0; tile < iconIds.Length; tile++)
            _tiles[_starts[_groups[tile]] + _free[_groups[tile]]++] = tile;
        for (var i = 0; i < holderIcons.Length; i++)
            _holder[i] = known.BinarySearch(holderIcons[i]);
    }

    /// <summary>Plays the deal once. The same deal, capacity and draws give the same play.</summary>
    public ShuffleSimulationResult Run(SeededRandom random, int storageCapacity = Holder.StartCapacity)
    {
        Board.Reset();
        (_removed, _dangerSum) = (0, 0);
        Array.Clear(_free);
        Array.Clear(_stored);
        _storedCount = _holder.Length;
        foreach (var group in _holder)
            _stored[group]++;
        for (var tile = 0; tile < _groups.Length; tile++)
            if (Board.IsFree(tile))
                _free[_groups[tile]]++;
        var initialPairs = 0;
        for (var group = 0; group < _groupCount; group++)
            initialPairs += _free[group] / 2;

        while (TryPerformStep(random, storageCapacity - _storedCount))
        {
        }
        var total = _groups.Length + _holder.Length;
        return new(_removed == total, initialPairs, _removed == 0 ? 0 : _dangerSum / (_removed / 2f), total == 0 ? 1 : _removed / (float)total);
    }

    /// <summary>Calls <see cref="AddPlan"/> for each way to reach the buried tile by taking so many others.</summary>
    protected abstract void AddPlans(int target, int blockers);

    /// <summary>The free slots with which to try so many blockers, the tile under them and its partner.</summary>
    protected virtual int SlotsForPair(int blockers) => blockers + 2;

    bool TryPerformStep(SeededRandom random, int slots)
    {
        if (slots >= 1 && TryStorageAndAccessible(random) || slots >= 2 && TryAccessiblePair(random))
            return true;
        for (var blockers = 1; blockers <= 2; blockers++)
            if (slots > blockers && TryBlocked(random, blockers, slots, stored: true)
                || slots >= SlotsForPair(blockers) && TryBlocked(random, blockers, slots, stored: false))
                return true;
        return false;
    }

    bool TryStorageAndAccessible(SeededRandom random)
    {
        var count = 0;
        for (var group = 0; group < _groupCount; group++)
            if (_stored[group] > 0 && _free[group] > 0)
                _candidates[count++] = group;
        if (count == 0)
            return false;
        Take(PickFree(_candidates[random.Next(count)], random));
        return true;
    }

    bool TryAccessiblePair(SeededRandom random)
    {
        var count = 0;
        for (var group = 0; group < _groupCount; group++)
            if (_free[group] > 1)
                _candidates[count++] = group;
        if (count == 0)
            return false;
        var picked = _candidates[random.Next(count)];
        var first = PickFree(picked, random);
        int second;
        do
            second = PickFree(picked, random);
        while (second == first);
        Take(first);
        Take(second);
        return true;
    }

    /// <summary>Digs out a tile whose partner waits in the holder or, when <paramref name="stored"/> is false, lies free.</summary>
    bool TryBlocked(SeededRandom random, int blockers, int slots, bool stored)
    {
        // _candidates: where each icon's plans end, an icon without a plan left out.
        var count = _planCount = 0;
        for (var group = 0; group < _groupCount; group++)
        {
            if ((stored ? _stored[group] : _free[group]) == 0)
                continue;
            var before = _planCount;
            for (var i = _starts[group]; i < _starts[group + 1]; i++)
                if (Board.IsPresent(_tiles[i]) && !Board.IsFree(_tiles[i]))
                    AddPlans(_tiles[i], blockers);
            if (_planCount > before)
                _candidates[count++] = _planCount;
        }
        if (count == 0)
            return false;

        var picked = random.Next(count);
        var start = picked == 0 ? 0 : _candidates[picked - 1];
        var plan = _plans[start + random.Next(_candidates[picked] - start)];
        if (!stored)
        {
            var partner = PickFree(_groups[plan.Target], random);
            // A partner that is in the way itself saves a slot.
            if (slots < blockers + 2 && partner != plan.First && partner != plan.Second)
                return false;
            Take(partner);
        }
        Take(plan.First);
        if (plan.Second >= 0)
            Take(plan.Second);
        Take(plan.Target);
        return true;
    }

    /// <summary>Plans to take those of the tiles that are left, the first list from its end on, and then the target.</summary>
    protected void AddPlan(int target, ReadOnlySpan<int> tiles, ReadOnlySpan<int> others = default)
    {
        var (first, second) = (-1, -1);
        foreach (var tile in others)
            if (Board.IsPresent(tile))
                (first, second) = (tile, first);
        foreach (var tile in tiles)
            if (Board.IsPresent(tile))
                (first, second) = (tile, first);
        _plans[_planCount++] = new(target, first, second);
    }

    /// <summary>How many of the tiles are left; -1 when one of them isn't free.</summary>
    protected int CountFree(ReadOnlySpan<int> tiles)
    {
        var count = 0;
        foreach (var tile in tiles)
        {
            if (!Board.IsPresent(tile))
                continue;
            if (!Board.IsFree(tile))
                return -1;
            count++;
        }
        return count;
    }

    int PickFree(int group, SeededRandom random)
    {
        var skip = random.Next(_free[group]);
        for (var i = _starts[group]; ; i++)
            if (Board.IsFree(_tiles[i]) && skip-- == 0)
                return _tiles[i];
    }

    /// <summary>Moves a tile into the holder, where it leaves with its partner. A tile already taken stays so.</summary>
    void Take(int tile)
    {
        if (!Board.IsPresent(tile))
            return;
        var group = _groups[tile];
        if (Board.IsFree(tile))
            _free[group]--;
        foreach (var freed in Board.Remove(tile))
            _free[_groups[freed]]++;

        _stored[group]++;
        _storedCount++;
        while (_stored[group] > 1)
        {
            _stored[group] -= 2;
            _storedCount -= 2;
            _removed += 2;
            _dangerSum += Math.Min(_storedCount, 2);
        }
    }
}
