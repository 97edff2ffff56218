namespace GameEditorScripts;

/// <summary>What a run for a new seed gave: the seed, how it fared, and whether that is what was asked for.</summary>
public sealed record SeedGenerationResult(EditorSeed Seed, SimulateInfo Info, bool Matched);
