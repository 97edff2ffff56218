/*
 * Changes and tests sets of LogFlag bits. AddFlag and RemoveFlag take the set by reference, so
 * calling them on Log.CurLogFlag changes the field itself; the returned value is the new set.
 */
namespace WrynFramework;

public static class LogExtension
{
    public static LogFlag AddFlag(this ref LogFlag logFlag, LogFlag addLogFlag) => logFlag |= addLogFlag;

    public static LogFlag AddFlag(this ref LogFlag logFlag, LogFlag[] addLogFlags)
    {
        foreach (var flag in addLogFlags) logFlag |= flag;
        return logFlag;
    }

    public static LogFlag RemoveFlag(this ref LogFlag logFlag, LogFlag removeLogFlag) => logFlag &= ~removeLogFlag;

    /// <summary>Whether the two sets share a category.</summary>
    public static bool IsHasFlag(this LogFlag logFlag, LogFlag hasLogFlag) => (logFlag & hasLogFlag) != 0;
}
