/*
 * Tests small helpers for dictionaries, lists, numbers, texts, dates and types, mostly by
 * comparing several results in one tuple. Random helpers are checked by what holds for any
 * outcome, not by a fixed order. FreshProcess captures the log, which shows when a class name
 * isn't found.
 */
using System.Globalization;
using System.Text;

namespace WrynFramework.Tests;

public class CollectionAndTextTests : FreshProcess
{
    sealed class Stored
    {
        public int Open = 1;
        [SerializeField] private int Marked = 1;
        int Plain = 1;
        public int Sum => Open + Marked + Plain;
    }

    [Fact]
    public void DictionariesAnswerWithDefaults()
    {
        var dict = new Dictionary<string, int> { ["a"] = 1, ["b"] = 2, ["c"] = 1 };
        // Two keys have the value 1, and the later one, "c", is returned.
        Assert.Equal(("c", null, 0), (dict.GetKey(1), dict.GetKey(3), dict.GetValue("x")));
        // AddAndCover returns whether it replaced a value: false when "d" is new, true the second
        // time.
        Assert.Equal((false, true, 5), (dict.AddAndCover("d", 4), dict.AddAndCover("d", 5), dict.TryGetValue("d")));
        Assert.Equal([3, 2, 1], new Dictionary<int, char> { [3] = 'c', [1] = 'a', [2] = 'b' }.SortDictionary(down: true).Keys);
        // The separator follows the last entry too, and a null value is written as nothing.
        Assert.Equal("x:1,y:,", new Dictionary<string, object?> { ["x"] = 1, ["y"] = null }.ToStr());
        Assert.Equal(("List ToString:1;2;", "1,2,"), (new List<int> { 1, 2 }.ToStr(";"), new[] { 1, 2 }.ToStr()));
    }

    [Fact]
    public void RandomOrdersHoldEveryItem()
    {
        int[] source = [.. Enumerable.Range(0, 20)];
        for (var i = 0; i < 50; i++)
        {
            var moved = source.GetRandomChilds(20);
            // The items equal their indexes in the source, so this says that no item stays in its
            // old place when the whole array is drawn.
            Assert.All(moved, (item, place) => Assert.NotEqual(place, item));
            Assert.Equal(source, moved.Order());
        }
        Assert.Equal(source, source.ToList().Shuffle().Order());
        Assert.Equal(7, source.ToList().GetRandomChilds(7).Distinct().Count());
        Assert.ThrowsAny<ArgumentException>(() => source.GetRandomChilds(21));
        Assert.Equal("ab cd e", string.Join(' ', "abcde".ToList().SliceList(2).Select(slice => string.Concat(slice))));
    }

    [Theory]
    [InlineData(" 3.5 ", 3.5)]
    [InlineData("1,234.5", 1234.5)]
    [InlineData("(2)", -2)]
    [InlineData("1e3", 1000)]
    [InlineData("abc", 0)]
    [InlineData(null, 0)]
    public void AnyNumberIsRead(string? text, double number) => Assert.Equal(number, text.StrToDouble());

    [Fact]
    public void NumbersComeBackInAnyLocale()
    {
        var culture = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
        // The sum needs 17 digits to come back exactly, and German writes a decimal comma, so
        // neither a shortened text nor one in the current culture would pass.
        Assert.Equal(0.1 + 0.2, (0.1 + 0.2).DoubleToStr().StrToDouble());
        CultureInfo.CurrentCulture = culture;
    }

    /// <summary>
    /// The results differ in what starts a word and in the other letters. FirstToUpper and
    /// CapitalFirstAny leave the rest alone, while the middle two lower it. AllWordFirstToUpper
    /// splits at spaces, and CapitalFirstAny also after a hyphen or tab.
    /// </summary>
    [Theory]
    [InlineData("hELLO  big WORLD", "HELLO  big WORLD", "Hello  big world", "Hello  Big World", "HELLO  Big WORLD")]
    [InlineData("well-known\tfact", "Well-known\tfact", "Well-known\tfact", "Well-known\tfact", "Well-Known\tFact")]
    [InlineData("", "", "", "", "")]
    public void CapitalsCanBeSet(string text, string first, string only, string words, string any) =>
        Assert.Equal((first, only, words, any), (text.FirstToUpper(), text.OnlyFirstToUpper(), text.AllWordFirstToUpper(), text.CapitalFirstAny()));

    /// <summary>
    /// The magnitude is chosen before rounding: 99999999 is 99,999.999 thousand and becomes
    /// 100,000K, not 100M. In the last row 24 digits are cut off, and 12,345.68 rounds to 12,346.
    /// </summary>
    [Theory]
    [InlineData("999", "999")]
    [InlineData("12345", "12,345")]
    [InlineData("1234567", "1,235K")]
    [InlineData("9999999", "10,000K")]
    [InlineData("99999999", "100,000K")]
    [InlineData("123456789", "123M")]
    [InlineData("12345678901234567890123456789", "12,346ad")]
    public void DigitsGetShortMagnitudes(string digits, string text) => Assert.Equal(text, digits.NumToString());

    [Fact]
    public void TextsAreTakenApart()
    {
        // A head of two characters matches nothing, so the text comes back unchanged.
        Assert.Equal(("120", "000120", ""), ("000120".TrimHeadChar("0"), "000120".TrimHeadChar("00"), "000".TrimHeadChar("0")));
        // Case matters, so "Aa" has no duplicate, but the two spaces in "a b c" count as one.
        Assert.Equal([false, true, false, true], new[] { "abc", "abca", "Aa", "a b c" }.Select(text => text.HasDuplicateLetters()));
        Assert.Equal("a=1&b=x", new Dictionary<string, object> { ["a"] = 1, ["b"] = "x" }.AppendUrlStr());
        var builder = new StringBuilder("abcd");
        builder.Reverse();
        Assert.Equal("dcba", $"{builder}");
        // A value outside the source range isn't clamped: 20 is twice the range and gives 300.
        Assert.Equal((150, 300), (5f.Remap(0, 10, 100, 200), 20f.Remap(0, 10, 100, 200)));
    }

    [Fact]
    public void WeeksBeginOnMonday()
    {
        var sunday = new DateTime(2023, 1, 1);
        // The first of January is a week of its own here, because the Monday after it already
        // starts week 2.
        Assert.Equal((1, 2), (sunday.GetWeekOfYear(), sunday.AddDays(1).GetWeekOfYear()));
        Assert.Equal((6, 0), (sunday.GetDayOfWeek(DayOfWeek.Monday), sunday.GetDayOfWeek(DayOfWeek.Sunday)));
    }

    [Fact]
    public void ClassesAreFoundByName()
    {
        Assert.IsType<EventRegister>("WrynFramework.EventRegister".CreateHandler<EventRegister>());
        // A class that exists but has another type gives null without a log line; the one line
        // below comes from the unknown name.
        Assert.Null("WrynFramework.EventRegister".CreateHandler<RegexHelper>());
        Assert.Null("No.Such".CreateHandler<object>());
        Assert.Equal(["Not Find Handler Class:No.Such"], Texts);
        Assert.Equal(["Open", "Marked"], typeof(Stored).GetSerializeFieldProperty());
    }
}
