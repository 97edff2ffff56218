namespace WrynFramework;

/// <summary>What a panel did with the back key.</summary>
[Flags]
public enum BackKeyCodeResult
{
    NONE = 0,
    /// <summary>No panel below may see it.</summary>
    BLOCK = 1,
    PROCESS = 2,
    PROCESS_AND_BLOCK = PROCESS | BLOCK,
}
