namespace GameScripts.Model;

/// <summary>What happened so far in the level being played.</summary>
public sealed class LevelCache
{
    public int level;
    /// <summary>Attempts so far; chooses the colouring, modulo the number of seeds.</summary>
    public int seed;
    public int score;
    public float time;
    /// <summary>Layer of the special guide of levels 4 and 8, -1 when there is none.</summary>
    public int guideLayer;
    public bool guide;
    public int shuffle;
    public int hint;
    public int undo;
    public int restart;
    public int revive;
    public int adTimes;
    public string? patternType;
    /// <summary>The number of icons <see cref="patternType"/> was chosen for.</summary>
    public int patternNum;
    public int holderAccumulatedCount;
    public int clickOperationCount;
    public int failedCount;
    public bool holderExpanded;
    public int flyUsed;
}
