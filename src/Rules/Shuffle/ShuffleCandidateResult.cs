namespace Tilewren.Rules;

/// <summary>A new deal, an icon for each tile of the search, and how it fared when played.</summary>
public sealed record ShuffleCandidateResult(int[] Assignments, ShuffleSimulationResult Simulation)
{
    const float SameDanger = 0.0001f;

    /// <summary>Only a deal that was played to its end can be better: safer, or as safe with more pairs at hand.</summary>
    public bool IsBetterThan(ShuffleCandidateResult? other)
    {
        if (!Simulation.Success || other is not { Simulation.Success: true })
            return Simulation.Success;
        var safer = other.Simulation.DangerFactor - Simulation.DangerFactor;
        return safer > SameDanger || safer >= -SameDanger && Simulation.InitialPairs > other.Simulation.InitialPairs;
    }
}
