using System.Text;
using System.Text.RegularExpressions;
using Anvil;
using Tilewren.Testing;
using WrynFramework;

namespace Tilewren.Playtest;

/// <summary>
/// Tries each text that comes to the screen in all languages, where it stands and in the style that it has there, and with it
/// its variants: those whose keys differ only in a number at the end, or in the second of three parts.
/// </summary>
sealed partial class Translations
{
    readonly Player _player;
    readonly List<(AllLanguage Language, Dictionary<string, string> Texts)> _languages = [];
    readonly Dictionary<string, Regex> _keys;
    readonly HashSet<(string Path, string Shown)> _seen = [];
    readonly HashSet<(string Path, string Key)> _tried = [];

    public Translations(Player player)
    {
        _player = player;
        foreach (var language in Enum.GetValues<AllLanguage>())
            if (Stage.Current.Assets.Read(I18NMgr.S.GetLocalizationResourcesFilePath(language, "strings.json") + ".json") is { } file)
                _languages.Add((language, JsonHelper.ToObject<List<LocalizationString>>(Encoding.UTF8.GetString(file))!.ToDictionary(text => text.key, text => text.data)));
        _keys = _languages.Find(entry => entry.Language == I18NMgr.S.language).Texts.ToDictionary(text => text.Key, text => Shown(text.Value));
        player.FrameEnded += Look;
    }

    /// <summary>Has a line for each text that was too large.</summary>
    public List<string> Faults { get; } = [];

    void Look()
    {
        foreach (var label in _player.Stage.DrawList.Visible.OfType<Label>().ToList())
        {
            if (!_seen.Add((label.Node.Path, label.Text))) continue;
            foreach (var (key, shown) in _keys)
                if (shown.Match(label.Text) is { Success: true } match && _tried.Add((label.Node.Path, key))) Try(label, key, match);
        }
    }

    void Try(Label label, string key, Match match)
    {
        // Some places grow with their text, in width or in height.
        if (MathF.Abs(label.Node.Rect.Width - label.PreferredSize.X) < 2 || label.Wrap && label.MinSize == 0) return;
        var shown = label.Text;
        foreach (var (language, texts) in _languages)
            foreach (var (variant, text) in texts)
            {
                if (Variant().Replace(variant, "") != Variant().Replace(key, "")) continue;
                label.Text = match.Groups["before"] + Placeholder().Replace(text, place => match.Groups["n" + place.Groups[1]].Value) + match.Groups["after"];
                if (!label.HasRoom) Faults.Add($"{language} {variant} has no room on {label.Node.Path}: {label.Text}");
            }
        label.Text = shown;
    }

    /// <summary>Finds the text where placeholders are filled, and numbers may stand around it.</summary>
    static Regex Shown(string text) =>
        new(@"^(?<before>\P{L}*)" + string.Join("", Placeholder().Split(text).Select((part, i) => i % 2 == 0 ? Regex.Escape(part) : $"(?<n{part}>.+)")) + @"(?<after>\P{L}*)$");

    [GeneratedRegex(@"\{(\d)\}")]
    private static partial Regex Placeholder();

    /// <summary>What variants don't share.</summary>
    [GeneratedRegex(@"\d+$|(?<=^[^_]+_)[^_]+(?=_[^_]+$)")]
    private static partial Regex Variant();
}
