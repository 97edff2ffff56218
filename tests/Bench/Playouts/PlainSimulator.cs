/*
 * Plays one deal to its end by random choice, taking tiles off a layered board into a limited
 * storage where two of one icon cancel out. The constructor links each tile to those above and
 * beside it. Run then repeats Step until no move fits; Step tries six kinds of move in a fixed
 * order through Try, which hands the chosen tiles to Store. After construction only Store changes
 * the tiles, the storage and the danger list. Run uses the board up, so an instance serves for one
 * play.
 */
using Tilewren.Rules;

namespace Tilewren.Bench.Playouts;

/// <summary>
/// The rules of <see cref="RuntimeShuffleSimulator"/> on objects and lists, written to be read: the yardstick
/// for its speed, and for its results in the tests.
/// </summary>
public sealed class PlainSimulator
{
    sealed class Item(Cell cell, int icon)
    {
        public readonly Cell Cell = cell;
        public readonly int Icon = icon;
        public readonly List<Item> Tops = [];
        public readonly List<Item> Nearby = [];
        public bool Matched;
        public bool CanTouch;

        public List<Item> ActiveTops => [.. Tops.Where(t => !t.Matched)];
        /// <summary>
        /// The column comparison is made before ==, so false gives the open neighbours whose column
        /// is not greater than this one's.
        /// </summary>
        public List<Item> Side(bool right) => [.. Nearby.Where(t => !t.Matched && t.Cell.Col > Cell.Col == right)];

        public void Update() => CanTouch = !Tops.Exists(t => !t.Matched)
            && !(Nearby.Exists(t => !t.Matched && t.Cell.Col > Cell.Col) && Nearby.Exists(t => !t.Matched && t.Cell.Col < Cell.Col));
    }

    readonly List<Item> _items;
    readonly List<int> _storage;
    readonly int _capacity;
    readonly Random _random;
    readonly int _total;
    /// <summary>
    /// One entry for each cancelled pair: how many icons were left in storage after it, capped at
    /// 2.
    /// </summary>
    readonly List<int> _dangers = [];

    public PlainSimulator(IReadOnlyList<Cell> cells, IReadOnlyList<int> icons, int capacity, Random random, params int[] holder)
    {
        _items = [.. cells.Select((cell, i) => new Item(cell, icons[i]))];
        _storage = [.. holder];
        _capacity = capacity;
        _random = random;
        _total = cells.Count + holder.Length;
        foreach (var item in _items)
        {
            item.Tops.AddRange(_items.Where(t => t.Cell.Layer > item.Cell.Layer && TileGeometry.IsTopItem(item.Cell, t.Cell)));
            item.Nearby.AddRange(_items.Where(t => t.Cell.Layer == item.Cell.Layer && TileGeometry.IsNearbyItem(item.Cell, t.Cell)));
        }
        _items.ForEach(item => item.Update());
    }

    public ShuffleSimulationResult Run()
    {
        var initialPairs = Accessible().Values.Sum(tiles => tiles.Count / 2);
        while (Step())
        {
        }
        // An entry in _dangers stands for two tiles gone, so 52 entries clear a deal of 104. Tiles
        // that began in the holder count too, and an empty deal is won with a share of 1.
        return new(
            _dangers.Count * 2 == _total, initialPairs,
            _dangers.Count == 0 ? 0 : (float)_dangers.Average(), _total == 0 ? 1 : _dangers.Count * 2f / _total);
    }

    Dictionary<int, List<Item>> Accessible() =>
        _items.Where(t => !t.Matched && t.CanTouch).GroupBy(t => t.Icon).ToDictionary(g => g.Key, g => g.ToList());

    bool Step()
    {
        var free = Accessible();
        var (one, two) = (Plans(1), Plans(2));
        // The first kind of move that succeeds ends the step, so digging out a blocked tile is
        // tried only when no free tile can complete a pair. The number is the storage room a move
        // must find, one place for each tile it takes.
        return Try(1, free.Keys.Where(_storage.Contains), icon => [Pick(free[icon])])
            || Try(2, free.Keys.Where(icon => free[icon].Count > 1), icon => PickTwo(free[icon]))
            || Try(2, one.Keys.Where(_storage.Contains), icon => Pick(one[icon]))
            || Try(3, one.Keys.Where(free.ContainsKey), icon => [Pick(free[icon]), .. Pick(one[icon])])
            || Try(3, two.Keys.Where(_storage.Contains), icon => Pick(two[icon]))
            || Try(4, two.Keys.Where(free.ContainsKey), icon => [Pick(free[icon]), .. Pick(two[icon])]);
    }

    bool Try(int slots, IEnumerable<int> candidates, Func<int, List<Item>> sequence)
    {
        List<int> icons = [.. candidates];
        // A full storage ends the play even if a free tile would match: with 4 of 4 places taken,
        // 0 is less than the 1 that the cheapest move asks for.
        if (_capacity - _storage.Count < slots || icons.Count == 0)
            return false;
        sequence(Pick(icons)).ForEach(Store);
        return true;
    }

    /// <summary>By icon, the sequences that dig out a blocked tile: so many free tiles, then the tile itself.</summary>
    Dictionary<int, List<List<Item>>> Plans(int blockers)
    {
        var plans = new Dictionary<int, List<List<Item>>>();
        foreach (var target in _items.Where(t => !t.Matched && !t.CanTouch))
        {
            var topOnly = false;
            foreach (var right in new[] { false, true })
            {
                var side = target.Side(right);
                List<Item> plan = [.. target.ActiveTops, .. side];
                // One open side is enough to free a tile, so a plan holds the tiles on top and one
                // side only. With both sides empty the two rounds would give the same plan, and
                // topOnly keeps the second out, which would double its chance of being picked.
                if (plan.Count != blockers || plan.Exists(t => !t.CanTouch) || side.Count == 0 && topOnly)
                    continue;
                topOnly |= side.Count == 0;
                if (!plans.TryGetValue(target.Icon, out var known))
                    plans[target.Icon] = known = [];
                known.Add([.. plan, target]);
            }
        }
        return plans;
    }

    void Store(Item item)
    {
        if (item.Matched)
            return;
        item.Matched = true;
        foreach (var other in _items)
            if (!other.Matched)
                other.Update();
        // A stored icon is removed by its twin instead of being added again, so the storage holds
        // no icon twice unless the holder began that way.
        if (!_storage.Remove(item.Icon))
            _storage.Add(item.Icon);
        else
            _dangers.Add(Math.Min(_storage.Count, 2));
    }

    T Pick<T>(List<T> from) => from[_random.Next(from.Count)];

    List<Item> PickTwo(List<Item> from)
    {
        // The second index is drawn from one fewer and moved past the first, so the two always
        // differ: of 3 tiles, i = 1 and j = 1 give tiles 1 and 2.
        var (i, j) = (_random.Next(from.Count), _random.Next(from.Count - 1));
        return [from[i], from[j >= i ? j + 1 : j]];
    }
}
