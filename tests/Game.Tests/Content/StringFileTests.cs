/*
 * Compares each listed language's packaged texts with the English ones, checks that the
 * configuration tables name keys that exist, and runs sample texts through the content Converter.
 * Texts and Json read by way of PackagedContent, so the comparison sees the packed data. Convert
 * hands the converter one JSON string under a strings path, which shows its rules for line ends
 * without a whole text file.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.RegularExpressions;
using Tilewren.Content;
using WrynFramework;

namespace Tilewren.Game.Tests.Content;

/// <summary>The game's texts: a key that one language lacks would show as "no_" and the key on its players' screens.</summary>
public partial class StringFileTests
{
    /// <summary>
    /// Static, so the file is read once although xUnit makes a new instance for each case. A key
    /// that stands twice makes ToDictionary throw.
    /// </summary>
    static readonly Dictionary<string, string> English = Texts("English");

    [Theory]
    [InlineData("Portuguese")]
    [InlineData("Spanish")]
    [InlineData("German")]
    [InlineData("French")]
    [InlineData("Russian")]
    [InlineData("Japanese")]
    [InlineData("Korean")]
    [InlineData("Italian")]
    [InlineData("Turkish")]
    [InlineData("Thai")]
    [InlineData("Indonesian")]
    [InlineData("Vietnamese")]
    [InlineData("Arabic")]
    [InlineData("Polish")]
    [InlineData("Malaysia")]
    [InlineData("Ukrainian")]
    [InlineData("Romanian")]
    [InlineData("Bulgarian")]
    public void ALanguageHasAllTextsWithTheirPlaceholders(string language)
    {
        var texts = Texts(language);

        // Sorted, as the order of keys in a file does not matter. This has to come before the
        // placeholders, because English[text.Key] below throws for a key that English lacks.
        Assert.Equal(English.Keys.Order(), texts.Keys.Order());
        Assert.DoesNotContain(texts, text => string.IsNullOrWhiteSpace(text.Value));
        // Placeholders come back sorted, so a translation may turn "{0} of {1}" into "{1} of {0}",
        // but may not drop, add or repeat one.
        Assert.DoesNotContain(texts, text => !Placeholders(text.Value).SequenceEqual(Placeholders(English[text.Key])));
        // The reward page puts the multiplier in place of the 2.
        Assert.Single(texts["Collect_Chest_2"], '2');
    }

    [Theory]
    [InlineData("LevelDanmuConfig", "key")]
    [InlineData("PassPhraseConfig", "phrase1", "phrase2")]
    [InlineData("SplashPhraseConfig_A", "phrase", "signature")]
    [InlineData("SplashPhraseConfig_B", "phrase", "signature")]
    public void ATableNamesTextsThatExist(string table, params string[] columns)
    {
        // Each row gives one key per column, so a table with two columns is checked in both.
        // GetProperty throws if a row lacks the column.
        var keys = from row in Json($"ExcelConfigs/{table}.json").EnumerateObject()
                   from column in columns
                   select row.Value.GetProperty(column).GetString();
        // Not every phrase is signed.
        Assert.Empty(keys.Except([.. English.Keys, ""]));
    }

    [Theory]
    [InlineData("Thai", "กลีบ|ดอกไม้|ลอย|ไป|บน|ผืน|น้ำ {0}")]
    [InlineData("Japanese", "澄んだ|目、|落ち着いた|手！？|お知らせを|見る。")]
    public void ATextWithoutSpacesSaysWhereItsLinesMayEnd(string language, string marked)
    {
        // One marked string serves as input and expectation: the bars are taken out before
        // converting, and the zero-width spaces that the converter put in are shown as bars again.
        Assert.Equal(marked, Convert(language, marked.Replace("|", "")).Replace('\u200B', '|'));
    }

    [Fact]
    public void ALineNeverBeginsWithAMark() =>
        Assert.Equal("Ça\u202F! Vu\u00A0: «\u00A0oui\u00A0», 5\u00A0%", Convert("French", "Ça ! Vu : « oui », 5 %"));

    static string Convert(string language, string text)
    {
        var json = JsonSerializer.SerializeToUtf8Bytes(text, new JsonSerializerOptions { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping });
        return JsonSerializer.Deserialize<string>(new Converter("").Convert($"strings/{language}/strings.json", json))!;
    }

    static Dictionary<string, string> Texts(string language) => Json($"Localization/{language}/strings.json").EnumerateArray()
        .ToDictionary(entry => entry.GetProperty("key").GetString()!, entry => entry.GetProperty("data").GetString()!);

    static JsonElement Json(string path) => JsonDocument.Parse(PackagedContent.Read(path)!).RootElement;

    static IEnumerable<string> Placeholders(string text) => Braces().Matches(text).Select(match => match.Value).Order();

    /// <summary>
    /// Matches a whole "{0}", an unclosed "{" with all that follows it, and a lone "}", so a broken
    /// brace also counts as a difference from English.
    /// </summary>
    [GeneratedRegex(@"\{[^}]*\}?|\}")]
    private static partial Regex Braces();
}
