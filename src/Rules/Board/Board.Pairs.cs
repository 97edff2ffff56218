using System.Runtime.InteropServices;

namespace Tilewren.Rules;

public sealed partial class Board
{
    /// <summary>The free tiles of each icon, counted anew each time and kept only to spare memory.</summary>
    readonly Dictionary<int, int> _free = [];

    /// <summary>How many pairs can be made with what is free now and what waits in the holder.</summary>
    public int MergeCount
    {
        get
        {
            _free.Clear();
            foreach (var tile in _tiles)
                if (tile.Touchable)
                    CollectionsMarshal.GetValueRefOrAddDefault(_free, tile.IconId, out _)++;
            foreach (var tile in Holder.Items)
                _free.TryAdd(tile.IconId, 0);
            var pairs = 0;
            foreach (var (icon, free) in _free)
                pairs += CalculateAvailablePairs(free, Holder.CountWaiting(icon));
            return pairs;
        }
    }

    /// <summary>The pairs that so many free tiles of one icon and so many in the holder make.</summary>
    static int CalculateAvailablePairs(int touchableCount, int holderCount) => holderCount / 2 + (touchableCount + holderCount % 2) / 2;

    /// <summary>
    /// The tiles to tap for each pair that can be made: any two free tiles of one icon, or the only free one
    /// when its partner waits in the holder.
    /// </summary>
    public IEnumerable<Tile[]> CanMergeGroups()
    {
        foreach (var icon in FreeTiles.GroupBy(tile => tile.IconId))
        {
            Tile[] free = [.. icon];
            if (free.Length == 1 && Holder.CountWaiting(icon.Key) > 0)
                yield return free;
            for (var i = 0; i < free.Length; i++)
                for (var j = i + 1; j < free.Length; j++)
                    yield return [free[i], free[j]];
        }
    }
}
