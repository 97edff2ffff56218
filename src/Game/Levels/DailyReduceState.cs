namespace MainGame.Manager;

/// <summary>How many levels began at their easiest today.</summary>
public sealed class DailyReduceState
{
    /// <summary>The local date that the count belongs to.</summary>
    public string? lastResetDate;
    public int usedCount;
}
