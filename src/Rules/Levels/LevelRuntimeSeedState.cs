namespace GameScripts.Model;

/// <summary>The table entry chosen for a level, and how far it was made easier.</summary>
public sealed class LevelRuntimeSeedState
{
    /// <summary>Name of the chosen entry.</summary>
    public string? seed;
    public string? pool;
    /// <summary>Index of the easier file in force, -1 for none.</summary>
    public int reduceIndex = -1;
}
