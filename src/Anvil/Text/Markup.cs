/*
 * Turns tagged text into styled runs of a TextBlock and gives back the ranges of its links. Fill
 * cuts the text at each '<' and hands what lies between brackets to Apply, which changes the
 * current style or refuses the tag. Open tags wait on a stack with the style around them, so Close
 * can restore it; those left at the end are closed there.
 */
using System.Globalization;
using SkiaSharp;
using Topten.RichTextKit;

namespace Anvil;

/// <summary>
/// Text with tags: b, i, size=40 or size=120%, color=#RRGGBB, link=name, and br. What is no such tag is text.
/// </summary>
static class Markup
{
    /// <summary>
    /// Start and End count runes of the shown text, without tags; End is exclusive.
    /// </summary>
    public readonly record struct Link(string Name, int Start, int End);

    readonly record struct Open(string Tag, Style Outer, int Start, string Value);

    public static List<Link> Fill(TextBlock block, string text, Style style)
    {
        var links = new List<Link>();
        var open = new Stack<Open>();
        var shown = 0;
        var rest = text.AsSpan();
        while (rest.Length > 0)
        {
            var at = rest.IndexOf('<');
            if (at < 0) { Add(rest); break; }
            Add(rest[..at]);
            rest = rest[at..];
            var end = 1 + rest[1..].IndexOfAny('<', '>');
            var isTag = end > 0 && rest[end] == '>' && Apply(rest[1..end].ToString());
            // A refused "<x" goes out as text up to the next bracket, which is read anew: "<x<b>"
            // shows "<x", then applies b. With no bracket left, end is 0, and the minimum of 1
            // keeps the loop moving.
            var length = isTag ? end + 1 : Math.Max(end, 1);
            if (!isTag) Add(rest[..length]);
            rest = rest[length..];
        }
        while (open.TryPop(out var left)) Close(left);
        return links;

        void Add(ReadOnlySpan<char> part)
        {
            if (part.IsEmpty) return;
            block.AddText(part.ToString(), style);
            foreach (var _ in part.EnumerateRunes()) shown++;
        }

        bool Apply(string tag)
        {
            if (tag is "br") { Add("\n"); return true; }
            if (tag.StartsWith('/'))
            {
                // Only the innermost tag can be closed: in "<b><i></b>" the "</b>" is shown as
                // text.
                if (!open.TryPeek(out var last) || last.Tag != tag[1..]) return false;
                Close(open.Pop());
                return true;
            }
            var (name, value) = tag.IndexOf('=') is var split and > 0 ? (tag[..split], tag[(split + 1)..].Trim('"')) : (tag, "");
            var inner = name switch
            {
                "b" => style.Modify(fontWeight: 800),
                "i" => style.Modify(fontItalic: true),
                "link" => style,
                "size" when Size(value) is { } size => style.Modify(fontSize: size),
                "color" when SKColor.TryParse(value, out _) => style.Modify(textColor: Color.Parse(value).ToSkia()),
                _ => null,
            };
            if (inner is null) return false;
            open.Push(new(name, style, shown, value));
            style = inner;
            return true;
        }

        // A percentage is of the style around the tag, so nested ones multiply: 120% within size
        // 40 gives 48.
        float? Size(string value) =>
            float.TryParse(value.TrimEnd('%'), CultureInfo.InvariantCulture, out var number)
                ? value.EndsWith('%') ? style.FontSize * number / 100 : number
                : null;

        void Close(Open tag)
        {
            if (tag.Tag == "link") links.Add(new(tag.Value, tag.Start, shown));
            style = tag.Outer;
        }
    }
}
