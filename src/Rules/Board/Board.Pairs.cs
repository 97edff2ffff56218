namespace Tilewren.Rules;

public sealed partial class Board
{
    /// <summary>How many pairs can be made with what is free now and what waits in the holder.</summary>
    public int MergeCount => _tiles.GroupBy(tile => tile.IconId)
        .Sum(icon => CalculateAvailablePairs(icon.Count(tile => tile.Touchable), Holder.CountWaiting(icon.Key)));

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
