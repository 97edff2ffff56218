using Tilewren.Rules;
using WrynFramework;

namespace GameScripts.Manager;

/// <summary>Chooses faces from one of the pattern groups that have so many, for when the level itself has no fitting choice.</summary>
public static class PatternColorResolver
{
    /// <param name="preferredPatternType">Tried first; "" for any.</param>
    /// <param name="selectionSeed">The same number chooses the same faces.</param>
    /// <param name="resolvedPatternType">The group that the faces are from; the preferred one when there are none.</param>
    public static bool TryResolveColors(
        int patternCount, string? preferredPatternType, out List<int>? colors, out string? resolvedPatternType, int? selectionSeed = null)
    {
        (colors, resolvedPatternType) = (null, preferredPatternType);
        var groups = MahjongIconHelper.GetPatternGroupTypes(patternCount);
        var first = string.IsNullOrEmpty(preferredPatternType) ? SelectPatternGroup(groups, selectionSeed) : preferredPatternType;
        foreach (var group in groups.Prepend(first).Distinct(StringComparer.OrdinalIgnoreCase))
            if (MahjongIconHelper.GeneratePatternColors(patternCount, group, selectionSeed) is { } found)
            {
                (colors, resolvedPatternType) = (found, group);
                return true;
            }
        return false;
    }

    public static bool IsValidColorSet(List<int>? colors, int expectedCount) => colors?.Count == expectedCount;

    public static string SelectPatternGroup(IReadOnlyList<string>? groups, int? selectionSeed = null) => groups is not { Count: > 0 } ? ""
        : groups[selectionSeed is { } seed ? new SeededRandom(seed).Next(groups.Count) : RandomHelper.Range(0, groups.Count)];
}
