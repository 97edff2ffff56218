using System.Text.Json;
using System.Text.RegularExpressions;

namespace Tilewren.Game.Tests.Content;

/// <summary>The texts in content/strings: a key that one language lacks would show as "no_" and the key on its players' screens.</summary>
public partial class StringFileTests
{
    static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "strings");
    static readonly Dictionary<string, string> English = Read("English");

    public static TheoryData<string> Languages => [.. Directory.GetDirectories(Folder).Select(path => Path.GetFileName(path))];

    [Theory]
    [MemberData(nameof(Languages))]
    public void ALanguageHasAllTextsWithTheirPlaceholders(string language)
    {
        var texts = Read(language);

        Assert.Equal(English.Keys.Order(), texts.Keys.Order());
        Assert.DoesNotContain(texts, text => string.IsNullOrWhiteSpace(text.Value));
        Assert.DoesNotContain(texts, text => !Placeholders(text.Value).SequenceEqual(Placeholders(English[text.Key])));
        // The reward page puts the multiplier in place of the 2.
        Assert.Single(texts["Collect_Chest_2"], '2');
    }

    static Dictionary<string, string> Read(string language)
    {
        using var file = File.OpenRead(Path.Combine(Folder, language, "strings.json"));
        return JsonDocument.Parse(file).RootElement.EnumerateArray()
            .ToDictionary(entry => entry.GetProperty("key").GetString()!, entry => entry.GetProperty("data").GetString()!);
    }

    static IEnumerable<string> Placeholders(string text) => Braces().Matches(text).Select(match => match.Value).Order();

    [GeneratedRegex(@"\{[^}]*\}?|\}")]
    private static partial Regex Braces();
}
