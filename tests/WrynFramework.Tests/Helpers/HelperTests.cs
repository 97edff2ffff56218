/*
 * Checks the static functions of Helper one call at a time: reading values from text, taking names
 * and paths apart, fitting angles and reading loosely typed arguments. Unreadable input mostly
 * gives a default instead of an exception, and the expected values show which. Where a report
 * matters too, the inherited Lines tells whether the call wrote one.
 */
using System.Numerics;
using Anvil;

namespace WrynFramework.Tests;

public class HelperTests : FreshProcess
{
    [Fact]
    public void TextsBecomeValuesAndBrokenOnesZero()
    {
        Assert.Equal([1, 0, 0, 3], Helper.String2ListInt("1,x,,3", ","));
        // Each character of the separator text splits on its own; ";," need not appear as a pair.
        Assert.Equal(["a", "b"], Helper.String2ListString("a;b", ";,"));
        Assert.Empty(Helper.String2ListInt("", ","));
        // A number counts as true only above zero, and the word true is read in any case; "yes" is
        // not understood.
        Assert.Equal([true, false, false, true, false], Helper.String2ListBool("2 0 -1 TRUE yes", " "));
        Assert.Equal(new Vector3(1, 2, 0), Helper.String2Vector3("1,2"));
        Assert.Equal(new Vector2(0, 3), Helper.String2Vector2("a;3;4", ';'));
        // A part needs exactly one equals sign, so "c" and "d=1=2" are dropped while "b=" keeps an
        // empty value. A repeated key throws.
        Assert.Equal(new Dictionary<string, string> { ["a"] = "1", ["b"] = "" }, Helper.GetUrlParmDict("a=1&b=&c&d=1=2"));
        Assert.Throws<ArgumentException>(() => Helper.GetUrlParmDict("a=1&a=2"));
    }

    [Fact]
    public void ColoursComeAsNumbersOrDigits()
    {
        Assert.Equal(new Color(1, 128 / 255f, 0), Helper.String2Color("255,128", ','));
        Assert.Equal(Color.White, Helper.String2Color("", ','));
        // The fourth pair of digits is alpha, 80 being 128, and digits after it are ignored. A
        // lone "F" below counts as 15, not as FF.
        Assert.Equal(new Color(1, 0, 0, 128 / 255f), Helper.String2ColorHex("FF00008011"));
        Assert.Equal(new Color(15 / 255f, 0, 0), Helper.String2ColorHex("F"));
        Assert.Empty(Lines);
        Assert.Equal(Color.White, Helper.String2ColorHex("#FF0000"));
        Assert.Single(Lines);
    }

    [Fact]
    public void TextsAreTakenApart()
    {
        // Thousands are cut, so 10999 is still 10K, and negative amounts are written out in full.
        Assert.Equal("9999 10K 10K -50000", string.Join(' ', new long[] { 9999, 10000, 10999, -50000 }.Select(Helper.FormatAmount)));
        Assert.Equal([true, true, false, false], new[] { "0", "nULL", "-1", "Null" }.Select(Helper.IsConfigStringValid));
        Assert.Equal(4, Helper.GetCharacterCount("ab中"));
        Assert.Equal("Move", Helper.GetFuncName("Move (x, y)"));
        Assert.Equal(["x", "y"], Helper.GetFuncParams("Move( x , y )"));
        Assert.Empty(Helper.GetFuncParams("Stop()"));
        // The part from "_#" up to the extension is removed; a name without that mark gives an
        // empty text.
        Assert.Equal(("Coin.bytes", "Coin", ""), (Helper.GetClassName("Coin_#12.bytes"), Helper.GetClassName("Coin_#12"), Helper.GetClassName("Coin")));
        Assert.Equal(("1-2", "{9}"), (Helper.SafeFormat("{0}-{1}", "1;2"), Helper.SafeFormat("{9}", [])));
        Assert.EndsWith($"{nameof(HelperTests)}::{nameof(TextsAreTakenApart)}()", Helper.GetStackTraceModelName());
    }

    [Fact]
    public void PathsAreTakenApart()
    {
        Assert.Equal(("icon", "c.tar", ""), (Helper.GetFileNameFromPath("Assets/ui/icon.png"), Helper.GetFileNameFromPath(@"a\b\c.tar.gz"), Helper.GetFileNameFromPath("a/b/README")));
        Assert.Equal(("a/b", "a/b", "a/b"), (Helper.GetDirFromPath(@"a\b\c.txt"), Helper.BackDir("a/b/c/d", 2), Helper.BackDir("a/b", 0)));
        Assert.Null(Helper.LoadDataFromFile("no/such/file"));
        Assert.Single(Lines);
    }

    /// <summary>
    /// The first result lies from -180 up to but not including 180, the second from 0 up to but not
    /// including 360. So 540 becomes -180 in one and 180 in the other.
    /// </summary>
    [Theory]
    [InlineData(190, -170, 190)]
    [InlineData(-190, 170, 170)]
    [InlineData(540, -180, 180)]
    [InlineData(-180, -180, 180)]
    [InlineData(360, 0, 0)]
    [InlineData(-90, -90, 270)]
    public void AnglesFitIntoOneTurn(float angle, float around, float positive) =>
        Assert.Equal((around, positive), (Helper.AngleFit(angle), Helper.AngleFit2(angle)));

    /// <summary>
    /// From 350 to 10 the short way is 20 degrees forward, hence a target of 370 and not 10, which
    /// would turn 340 degrees back.
    /// </summary>
    [Fact]
    public void TurnsTakeTheShorterWay() => Assert.Equal(new Vector3(0, 370, 0), Helper.GetSmoothEulerDest(new(0, 350, 0), new(0, 10, 0)));

    [Fact]
    public void ArgumentsAreReadByTheirType()
    {
        object?[] args = [5, "7", 1.5f, null, true];
        // Numeric text is parsed, but a float, null, a bool or an index past the end gives 0.
        Assert.Equal([5, 7, 0, 0, 0, 0], Enumerable.Range(0, 6).Select(i => Helper.QueryIntArgs(args, i)));
        Assert.Equal((1.5f, 0f, true, false), (Helper.QueryFloatArgs(args, 2), Helper.QueryFloatArgs(args, 0), Helper.QueryBoolArgs(args, 4), Helper.QueryBoolArgs(args, 0)));
        Assert.Equal([null, true], Helper.NewArgList(args, 3));
        Assert.Empty(Helper.NewArgList(args, 5));
    }
}
