namespace GameEditorScripts;

/// <summary>What a batch of simulated plays gave.</summary>
public sealed class SimulationStat
{
    public int count;
    public int succeed;
    public int failed;
    /// <summary>For each play that got stuck, the share of tiles merged by then.</summary>
    public List<float> deadlockProgress = [];
    /// <summary>Pairs that can be taken at the start; -1 before the first play.</summary>
    public int initialPairs = -1;
    /// <summary>For each play, how many tiles waited in the tray after a merge, on average and counted up to 2.</summary>
    public List<float> dangerFactors = [];

    public SimulateInfo CreateSimulateInfo(EditorSeed? seed) => new()
    {
        count = count,
        succeed = succeed,
        failed = failed,
        sucRate = count == 0 ? 0 : (float)succeed / count,
        deadlockRate = count == 0 ? 0 : (float)failed / count,
        deadlockProgressAvg = Mean(deadlockProgress),
        deadlockProgressMedian = GetMedian(deadlockProgress),
        initialRemovablePairs = Math.Max(initialPairs, 0),
        dangerFactor = Mean(dangerFactors),
        backRate = seed?.types is { Count: > 0 } types ? (float)types.Count(type => type == 1) / types.Count : 0,
    };

    public static float GetMedian(IReadOnlyCollection<float> values)
    {
        if (values.Count == 0)
            return 0;
        float[] sorted = [.. values.Order()];
        var middle = sorted.Length / 2;
        return sorted.Length % 2 == 1 ? sorted[middle] : (sorted[middle - 1] + sorted[middle]) * 0.5f;
    }

    // Averages a double sum.
    static float Mean(List<float> values) => values.Count == 0 ? 0 : (float)values.Average(value => (double)value);
}
