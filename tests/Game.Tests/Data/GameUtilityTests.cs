/*
 * Checks helpers of GameUtility on small inputs: the words that a set of letters can spell, the
 * order of a word list, and the middle point of a curved way.
 */
using System.Numerics;
using MainGame;
using WrynFramework;

namespace Tilewren.Tests.Data;

public sealed class GameUtilityTests
{
    /// <summary>
    /// With T, A and C once each, "tat" fails for want of a second T. In Spanish a plain E also
    /// spells É; in English it does not.
    /// </summary>
    [Theory]
    [InlineData(3, "TAC", "cat act tact tat", AllLanguage.English, "CAT ACT")]
    [InlineData(4, "cafe", "café cafe face", AllLanguage.Spanish, "CAFÉ CAFE FACE")]
    [InlineData(4, "cafe", "café", AllLanguage.English, "")]
    public void Words_are_spelled_from_the_letters_there_are(int length, string letters, string words, AllLanguage language, string found) =>
        Assert.Equal(found, string.Join(' ', GameUtility.FindWords(length, letters.ToCharArray(), words.Split(' '), language)!));

    [Fact]
    public void Words_are_sorted_by_length_and_then_without_accents()
    {
        // The empty word is dropped. Accents are ignored in the order, so "té" stands before "ti"
        // as "te" would.
        Assert.Equal(["té", "ti", "época", "éxito"], GameUtility.SortWords(["éxito", "ti", "", "época", "té"], AllLanguage.Spanish));
        Assert.Empty(GameUtility.SortWords(null, AllLanguage.English));
    }

    [Fact]
    public void A_way_bows_to_its_left()
    {
        Assert.Equal([Vector3.Zero, new(5, 2, 0), new(10, 0, 0)], GameUtility.GetMovePath(Vector3.Zero, new(10, 0, 0), 0.5f, 0.2f));
        // On the way up, left is negative x, and z lies halfway at 1.
        Assert.Equal(new Vector3(-5, 5, 1), GameUtility.GetMovePath(Vector3.Zero, new(0, 10, 2), 0.5f, 0.2f)[1]);
    }
}
