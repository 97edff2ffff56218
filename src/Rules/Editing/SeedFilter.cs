using System.Globalization;

namespace GameEditorScripts;

/// <summary>Which colourings a designer accepts, all bounds included. Deadlock rates are whole per cents.</summary>
public readonly record struct SeedFilter(int DeadlockMin, int DeadlockMax, float DangerMin, float DangerMax, int InitialPairsMin, int InitialPairsMax)
{
    public static readonly SeedFilter Default = new(0, 100, 0, 2, 0, 999);

    /// <summary>Pulls each bound into its range, and each upper one up to its lower one.</summary>
    public SeedFilter Clamp()
    {
        var (deadlock, danger, pairs) = (Math.Clamp(DeadlockMin, 0, 100), Math.Max(DangerMin, 0), Math.Max(InitialPairsMin, 0));
        return new(deadlock, Math.Clamp(DeadlockMax, deadlock, 100), danger, Math.Max(DangerMax, danger), pairs, Math.Max(InitialPairsMax, pairs));
    }

    /// <summary>
    /// The filter after one of its bounds, in the order above, was typed anew. It takes its counterpart along; what is no number
    /// changes nothing. A point or a comma begins the decimals, whatever the system writes.
    /// </summary>
    public SeedFilter Submit(int bound, string text)
    {
        var isWhole = int.TryParse(text, CultureInfo.InvariantCulture, out var whole);
        var (percent, pairs) = (Math.Clamp(whole, 0, 100), Math.Max(whole, 0));
        var isNumber = float.TryParse(text.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out var number);
        var danger = Math.Max(MathF.Round(number * 100) / 100, 0);
        isNumber &= float.IsFinite(danger);
        return bound switch
        {
            0 when isWhole => this with { DeadlockMin = percent, DeadlockMax = Math.Max(percent, DeadlockMax) },
            1 when isWhole => this with { DeadlockMin = Math.Min(percent, DeadlockMin), DeadlockMax = percent },
            2 when isNumber => this with { DangerMin = danger, DangerMax = Math.Max(danger, DangerMax) },
            3 when isNumber => this with { DangerMin = Math.Min(danger, DangerMin), DangerMax = danger },
            4 when isWhole => this with { InitialPairsMin = pairs, InitialPairsMax = Math.Max(pairs, InitialPairsMax) },
            5 when isWhole => this with { InitialPairsMin = Math.Min(pairs, InitialPairsMin), InitialPairsMax = pairs },
            _ => this,
        };
    }

    public bool IsSeedWithinRange(SimulateInfo info)
    {
        if (info.count == 0)
            return false;
        // The two round halves differently, as the panel shows them.
        var deadlock = (int)MathF.Round(info.deadlockRate * 100);
        var danger = MathF.Round(info.dangerFactor, 2, MidpointRounding.AwayFromZero);
        return deadlock >= DeadlockMin && deadlock <= DeadlockMax
            && danger >= DangerMin && danger <= DangerMax
            && info.initialRemovablePairs >= InitialPairsMin && info.initialRemovablePairs <= InitialPairsMax;
    }
}
