namespace GameScripts.Model;

/// <summary>Which table entries were chosen: lately for each pool, and at present for each level.</summary>
public sealed class LevelSeedStorage
{
    /// <summary>The table group that the choices belong to.</summary>
    public string group = "A";
    /// <summary>Entry names by pool, oldest first.</summary>
    public Dictionary<string, List<string>>? recent = [];
    public Dictionary<int, LevelRuntimeSeedState>? runtime = [];

    public List<string> GetRecent(string? key)
    {
        if (string.IsNullOrEmpty(key))
            return [];
        recent ??= [];
        if (!recent.TryGetValue(key, out var names))
            recent[key] = names = [];
        return names;
    }

    public LevelRuntimeSeedState? GetRuntime(int level, bool createIfMissing)
    {
        runtime ??= [];
        if (!runtime.TryGetValue(level, out var state) && createIfMissing)
            runtime[level] = state = new LevelRuntimeSeedState();
        return state;
    }

    public void RemoveRuntime(int level) => runtime?.Remove(level);

    public void Reset()
    {
        recent = [];
        runtime = [];
    }
}
