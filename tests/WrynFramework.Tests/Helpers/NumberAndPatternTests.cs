/*
 * Checks the short forms of numbers, digit grouping, and the filling of placeholders in text. The
 * inputs sit at the edges where the unit changes, and the locale test swaps the current culture
 * around its call.
 */
using System.Globalization;

namespace WrynFramework.Tests;

public class NumberAndPatternTests
{
    /// <summary>
    /// At most three digits are kept below the T range and trailing zeros fall away, so 1005 is 1K.
    /// T is the last unit, hence 1234T. The absolute value of long.MinValue does not fit into a
    /// long.
    /// </summary>
    [Theory]
    [InlineData(999, "999")]
    [InlineData(1005, "1K")]
    [InlineData(1150, "1.14K")]
    [InlineData(2999, "2.99K")]
    [InlineData(12345, "12.3K")]
    [InlineData(999999, "999K")]
    [InlineData(1000000, "1M")]
    [InlineData(-2500, "-2.5K")]
    [InlineData(1234000000000000, "1234T")]
    [InlineData(long.MinValue, "-9223372T")]
    public void CoinsAreCutNotRounded(long number, string text) => Assert.Equal(text, NumberHelper.FormatCoinNumber(number));

    /// <summary>
    /// Unlike the coin format this one rounds: 1999 becomes 2,0K, with the German decimal comma.
    /// </summary>
    [Theory]
    [InlineData(999, "999")]
    [InlineData(1000, "1K")]
    [InlineData(1999, "2,0K")]
    [InlineData(2000000, "2000K")]
    public void ThousandsFollowTheLocale(int number, string text)
    {
        var culture = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
        Assert.Equal(text, NumberHelper.ToCustomKFormat(number));
        CultureInfo.CurrentCulture = culture;
    }

    [Theory]
    [InlineData("1234567", 3, "1,234,567")]
    [InlineData("1234", 1, "1,2,34")]
    [InlineData("1234", 0, "1234")]
    public void DigitsAreGrouped(string digits, int size, string text) => Assert.Equal(text, BigIntHelper.Convert2CurrencyFormat(digits, size));

    [Fact]
    public void PlaceholdersAreFilled()
    {
        var patterns = new RegexHelper();
        patterns.RegisterKeyProcess("<name>", () => "Ann<b>");
        // The first registration of a key stays; this one must have no effect.
        patterns.RegisterKeyProcess("<name>", () => "late");
        patterns.RegisterKeyProcess("<b>", () => "!");
        // The inserted "Ann<b>" is itself processed, so its <b> turns into "!", while the
        // unregistered <x> stays as it is.
        Assert.Equal("Hi Ann!, Ann! ! <x>", patterns.ProcessString("Hi <name>, <name> <b> <x>"));
        Assert.Equal((123, 7), (RegexHelper.ExtractNumbers("ver 1.2-3"), RegexHelper.ExtractNumbers("level 07")));
        Assert.Throws<FormatException>(() => RegexHelper.ExtractNumbers("none"));
    }
}
