/*
 * Loads named settings as nullable text, leaving any parsing to the caller.
 */
namespace TableDataConfig;

/// <summary>Single values by name.</summary>
public sealed class GlobalVarConfig : Table<string, GlobalVarConfigClass>;

public sealed class GlobalVarConfigClass
{
    public string? key;
    public string? value;
}
