/*
 * Finds rows by the JSON's integer keys, not by `id`.
 */
namespace TableDataConfig;

public sealed class LevelRandomConfig : Table<int, LevelRandomConfigClass>;

public sealed class LevelRandomConfigClass
{
    public int id;
    public string? diff;
    public int interval;
}
