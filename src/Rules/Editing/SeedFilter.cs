namespace GameEditorScripts;

/// <summary>Which colourings a designer accepts, all bounds included. Deadlock rates are whole per cents.</summary>
public readonly record struct SeedFilter(int DeadlockMin, int DeadlockMax, float DangerMin, float DangerMax, int PairsMin, int PairsMax)
{
    public static readonly SeedFilter Default = new(0, 100, 0, 2, 0, 999);

    /// <summary>Pulls each bound into its range, and each upper one up to its lower one.</summary>
    public SeedFilter Clamp()
    {
        var (deadlock, danger, pairs) = (Math.Clamp(DeadlockMin, 0, 100), Math.Max(DangerMin, 0), Math.Max(PairsMin, 0));
        return new(deadlock, Math.Clamp(DeadlockMax, deadlock, 100), danger, Math.Max(DangerMax, danger), pairs, Math.Max(PairsMax, pairs));
    }

    public bool Accepts(SimulateInfo info)
    {
        if (info.count == 0)
            return false;
        // The two round halves differently, as the panel shows them.
        var deadlock = (int)MathF.Round(info.deadlockRate * 100);
        var danger = MathF.Round(info.dangerFactor, 2, MidpointRounding.AwayFromZero);
        return deadlock >= DeadlockMin && deadlock <= DeadlockMax
            && danger >= DangerMin && danger <= DangerMax
            && info.initialRemovablePairs >= PairsMin && info.initialRemovablePairs <= PairsMax;
    }
}
