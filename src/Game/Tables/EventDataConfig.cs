/*
 * Declares a table with text keys, whose rows hold an event's name, tokens and platform numbers,
 * all nullable.
 */
namespace TableDataConfig;

/// <summary>Where each event is reported.</summary>
public sealed class EventDataConfig : Table<string, EventDataConfigClass>;

public sealed class EventDataConfigClass
{
    public string? eventName;
    public string? adjustToken_an;
    public string? adjustToken_ios;
    public int[]? platform;
}
