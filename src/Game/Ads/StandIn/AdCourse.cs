namespace SdkAdapter;

/// <summary>How a full-screen advertisement goes: as it should, or in a way in which real ones go wrong.</summary>
public enum AdCourse
{
    Normal,
    /// <summary>It can't be shown.</summary>
    Fails,
    /// <summary>Nothing is shown, and nothing is ever heard of it.</summary>
    Silent,
    /// <summary>It closes without a word.</summary>
    Vanishes,
    /// <summary>All is told twice.</summary>
    Twice,
}
