namespace GameScripts.Model;

/// <summary>One colouring of a layout: which tiles share a face, which start face-down, and how it fared in simulated plays.</summary>
public sealed class LevelSeed
{
    public int seed;
    /// <summary>Pairs by group number. The order is the order in which icons are handed out.</summary>
    public OrderedDictionary<int, int>? groups;
    /// <summary>The group of every tile: layers in the record's order, tiles in list order.</summary>
    public List<int>? ids;
    /// <summary>Parallel to <see cref="ids"/>: 1 starts face-down.</summary>
    public List<int>? types;
    public float deadlockRate;
    public float deadlockProgressAvg;
    public float deadlockProgressMedian;
    public int initialRemovablePairs;
    public float dangerFactor;
}
