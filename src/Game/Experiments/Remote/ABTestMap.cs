namespace GameScripts.ABTest;

/// <summary>The groups that the experiment server may put players into, by its names for them. At present it may decide none.</summary>
public static class ABTestMap
{
    public static Dictionary<string, ABTestMapValue> GetABTestMap() => [];

    /// <param name="group">The server's name for it.</param>
    /// <param name="key">The test.</param>
    /// <param name="value">The group's number in that test.</param>
    public sealed record ABTestMapValue(string group, string key, int value);
}
