using System.Text.Json.Nodes;
using SdkAdapter;
using Tilewren.Testing;

namespace Tilewren.Playtest;

/// <summary>Looks for events in the log, one after another.</summary>
sealed class ReportedEvents
{
    // Every event has them.
    static readonly string[] Common = ["Language", "GameDeviceId"];

    int _last = -1;

    /// <param name="arguments">All that the event has, in their order: name=value, or the name alone where any value will do; "..." for the rest.</param>
    public void Find(string service, string name, string[] arguments)
    {
        var events = File.ReadLines(EventLog.FilePath).Select(line => JsonNode.Parse(line)!).ToList();
        bool IsNamed(JsonNode line) => $"{line["service"]}" == service && $"{line["name"]}" == name;
        var found = Enumerable.Range(0, events.Count).Where(i => IsNamed(events[i]) && Fits(events[i]["args"]!.AsObject(), arguments)).ToList();
        if (found.Count != 1)
            throw new CheckFailed($"reported {found.Count} times, among\n{string.Join('\n', events.Where(IsNamed).Select(line => line["args"]!.ToJsonString()))}");
        if (found[0] < _last) throw new CheckFailed("reported before the event above");
        _last = found[0];
    }

    static bool Fits(JsonObject args, string[] expected)
    {
        var own = args.Where(arg => !Common.Contains(arg.Key)).ToList();
        if (expected is [.. var begin, "..."]) (own, expected) = ([.. own.Take(begin.Length)], begin);
        return own.Count == expected.Length
            && own.Zip(expected).All(pair => pair.Second == pair.First.Key || pair.Second == $"{pair.First.Key}={pair.First.Value}");
    }
}
