namespace GameEditorScripts;

/// <summary>Which face each tile of a colouring carries: the same one on the board, in simulations and in test plays.</summary>
public static class EditorPatternColorUtility
{
    /// <summary>A face for every tile, by layer, row and column; null when the colouring has none yet, or the game too few.</summary>
    public static List<int>? BuildIconAssignments(EditorSeed? seed)
    {
        if (seed is not { groups: { Count: > 0 } groups, ids: { Count: > 0 } ids }
            || !PatternColorResolver.TryResolveColors(groups.Count, null, out var colors, out _, seed.seed)) return null;
        var faces = groups.Keys.Zip(colors!).ToDictionary(pair => pair.First, pair => pair.Second);
        return ids.ConvertAll(group => faces.GetValueOrDefault(group, group));
    }
}
