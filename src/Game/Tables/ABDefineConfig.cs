/*
 * Declares a table with int keys, whose rows hold an id and four target paths that may be null.
 */
namespace TableDataConfig;

public sealed class ABDefineConfig : Table<int, ABDefineConfigClass>;

public sealed class ABDefineConfigClass
{
    public int id;
    public string? gameDataTargetPath;
    public string? gameVersionMgrTargetPath;
    public string? gameReportEventsTargetPath;
    public string? reportEventsTargetPath;
}
