using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Anvil;
using SkiaSharp;

namespace WrynFramework;

/// <summary>A text in which words in square brackets, such as "[smile]", stand for small pictures.</summary>
public sealed partial class EmojiText : Label
{
    /// <summary>A square of the atlas, as shares of its size from the lower left.</summary>
    readonly record struct EmojiInfo(float X, float Y, float Size);

    /// <summary>An empty letter as wide as it is high.</summary>
    const char Gap = '\u2003';

    static Dictionary<string, EmojiInfo>? EmojiIndex;

    readonly List<(int At, EmojiInfo Info)> m_Emojis = [];

    /// <summary>The picture with all emojis.</summary>
    public Picture? atlas { get; set; }

    public override string Text
    {
        get;
        set
        {
            field = value ?? "";
            m_Emojis.Clear();
            var shift = 0;
            base.Text = !Tags ? field : Tag().Replace(field, match =>
            {
                if (!(EmojiIndex ??= LoadIndex()).TryGetValue(match.Value, out var info)) return match.Value;
                m_Emojis.Add((match.Index - shift, info));
                shift += match.Length - 1;
                return Gap.ToString();
            });
        }
    } = "";

    protected override void Draw(Painter painter)
    {
        base.Draw(painter);
        if (atlas is null) return;
        foreach (var (at, info) in m_Emojis)
        {
            var (min, max) = AreaOf(at, at + 1);
            if (max.X <= min.X) continue;
            var side = max.X - min.X;
            var place = SKRect.Create(min.X, -(min.Y + max.Y + side) / 2, side, side);
            var whole = side / info.Size;
            painter.Inside(place);
            painter.Draw(atlas, SKRect.Create(place.Left - info.X * whole, place.Top - (1 - info.Y - info.Size) * whole, whole, whole));
            painter.End();
        }
    }

    /// <summary>Columns with tabs between, below a line of headings: the tag is the second, its place and size the fourth to sixth.</summary>
    static Dictionary<string, EmojiInfo> LoadIndex()
    {
        var index = new Dictionary<string, EmojiInfo>();
        if (Stage.Current.Assets.Read("Emoji/emoji.txt") is not { } file) return index;
        foreach (var line in Encoding.UTF8.GetString(file).Split('\n').Skip(1))
            if (line.TrimEnd('\r').Split('\t') is [_, var tag, _, var x, var y, var size, ..])
                index[tag] = new(Number(x), Number(y), Number(size));
        return index;

        static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }

    [GeneratedRegex(@"\[[a-z0-9A-Z]+\]")]
    private static partial Regex Tag();
}
