namespace GameEditorScripts;

/// <summary>How a colouring fared in a batch of simulated plays. Rates and progress run from 0 to 1.</summary>
public sealed class SimulateInfo
{
    public int count;
    public int succeed;
    public int failed;
    public float sucRate;
    /// <summary>Always 0; the files have it.</summary>
    public float removed;
    /// <summary>Always 0; the files have it.</summary>
    public float canRemove;
    public float deadlockRate;
    public float deadlockProgressAvg;
    public float deadlockProgressMedian;
    public int initialRemovablePairs;
    public float dangerFactor;
    /// <summary>The share of tiles that lie face-down.</summary>
    public float backRate;
}
