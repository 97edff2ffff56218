/*
 * Turns a clip element into an AnimationClip, with a track for each animated attribute of its keys
 * elements and an entry for each call element. Read goes through the parts in the order they are
 * written, and ReadKeys and ReadCall fill its two lists. Whether targets and methods exist is not
 * asked at once but handed to the reader for later, since the nodes may not all be there yet.
 */
using System.Xml.Linq;

namespace Anvil;

/// <summary>
/// Reads a clip: <c>&lt;clip name="enter"&gt;&lt;keys node="panel" scale="0 0; 0.3 1 OutBack"/&gt;&lt;call time="0.3" method="Entered"/&gt;&lt;/clip&gt;</c>.
/// </summary>
static class ClipReader
{
    /// <param name="has">Whether there is what the track changes; asked when all nodes are there.</param>
    /// <param name="find">Throws when there is no such method to call.</param>
    public static AnimationClip Read(XElement element, TemplateReader reader, Predicate<AnimationTrack> has, Action<string> find)
    {
        var tracks = new List<AnimationTrack>();
        // Sorted by time at the end, because the animator walks the calls with one index and stops
        // at the first that isn't due. Calls at the same time keep their written order.
        var calls = new List<AnimationClip.Call>();
        foreach (var part in element.Elements())
            reader.Try(part, () =>
            {
                if (part.Name == "keys") ReadKeys(part, reader, tracks, has);
                else if (part.Name == "call") calls.Add(ReadCall(part, reader, find));
                else throw new FormatException($"A clip holds keys and calls, not '{part.Name}'");
            });
        // The length when none is written: the latest key or call. Keys up to 0.3 and a call at
        // 0.5 give 0.5; a clip with neither gets 0.
        var last = tracks.Select(t => t.Keys[^1].Time).Concat(calls.Select(c => c.Time)).DefaultIfEmpty().Max();
        return new(
            element.Attribute("name")?.Value ?? throw new FormatException("A clip needs a name"),
            element.Attribute("length") is { } length ? TemplateValue.Number(length.Value) : last,
            element.Attribute("loop")?.Value == "true")
        {
            Tracks = tracks,
            Calls = [.. calls.OrderBy(c => c.Time)],
        };
    }

    static void ReadKeys(XElement element, TemplateReader reader, List<AnimationTrack> tracks, Predicate<AnimationTrack> has)
    {
        var path = element.Attribute("node")?.Value ?? ".";
        foreach (var attribute in element.Attributes())
            if (attribute.Name != "node")
                reader.Try(attribute, () =>
                {
                    var property = (Animated)TemplateValue.Parse(typeof(Animated), attribute.Name.LocalName);
                    var keys = attribute.Value.Split(';').Select(text => ReadKey(property, text)).ToArray();
                    // Times must rise strictly, since the track divides by the distance between
                    // two neighbours: "0 1; 0 2" is refused.
                    for (var i = 1; i < keys.Length; i++)
                        if (keys[i].Time <= keys[i - 1].Time) throw new FormatException("Each key needs a later time than the one before");
                    var track = new AnimationTrack(path, property, keys);
                    // Added before its target is checked. A track without a target does no harm
                    // when played, as the animator passes over it.
                    tracks.Add(track);
                    reader.Later(attribute, () =>
                    {
                        if (!has(track)) throw new FormatException($"'{path}' has nothing with '{attribute.Name}'");
                    });
                });
    }

    /// <summary>Reads "0.3 0,120 OutBack": time, value, and the ease that leads there.</summary>
    static AnimationTrack.Key ReadKey(Animated property, string text)
    {
        // Spaces part the fields, so a value can't contain one: its numbers are joined by commas.
        // Empty entries are dropped, which allows a space after the semicolon, but a semicolon at
        // the very end leaves a key without parts and throws.
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length is not (2 or 3)) throw new FormatException($"'{text}' is no key: write time, value and perhaps an ease");
        var ease = parts.Length == 2 ? Ease.InOutQuad : Ease.Named(parts[2]) ?? throw new FormatException($"There is no ease '{parts[2]}'");
        return new(TemplateValue.Number(parts[0]), AnimationTrack.ReadValue(property, parts[1]), ease);
    }

    static AnimationClip.Call ReadCall(XElement element, TemplateReader reader, Action<string> find)
    {
        var call = new AnimationClip.Call(
            TemplateValue.Number(element.Attribute("time")?.Value ?? "0"),
            element.Attribute("method")?.Value ?? throw new FormatException("A call needs a method"));
        // The call is kept whatever the later check finds; a method that can't be bound is passed
        // over when its time comes.
        reader.Later(element, () => find(call.Method));
        return call;
    }
}
