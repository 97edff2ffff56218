using System.Globalization;
using System.Text.RegularExpressions;
using ICU4N.Text;

namespace Tilewren.Content;

/// <summary>
/// Where lines may end. Thai and Japanese have no spaces between words: an invisible mark of no width says it there, so that
/// labels needn't break a word.
/// </summary>
static partial class WordEnds
{
    const string Mark = "\u200B";

    /// <summary>A dictionary knows the words.</summary>
    public static string MarkThai(string text)
    {
        var words = BreakIterator.GetWordInstance(new CultureInfo("th"));
        return Thai().Replace(text, letters =>
        {
            words.SetText(letters.Value);
            var parts = new List<string>();
            for (int from = words.First(), to = words.Next(); to != BreakIterator.Done; from = to, to = words.Next()) parts.Add(letters.Value[from..to]);
            return string.Join(Mark, parts);
        });
    }

    /// <summary>Phrases begin with a sign or a borrowed word and end in hiragana, nearly always.</summary>
    public static string MarkJapanese(string text) => JapaneseEnd().Replace(text, Mark);

    /// <summary>Some languages, French above all, have a space before a mark, which mustn't begin a line.</summary>
    public static string KeepMarks(string text)
    {
        foreach (var mark in "!?;") text = text.Replace($" {mark}", $"\u202F{mark}");
        foreach (var mark in ":%»") text = text.Replace($" {mark}", $"\u00A0{mark}");
        return text.Replace("« ", "«\u00A0");
    }

    [GeneratedRegex(@"[\u0E00-\u0E7F]+")]
    private static partial Regex Thai();

    // Not after the polite o and go, nor inside words made of two verbs: those go on.
    [GeneratedRegex(@"(?<=[ぁ-ん])(?<![^ぁ-ん][おご])(?<![一-龠][いきぎしちびみりえけげせねべめれ])(?=[一-龠ァ-ヶA-Za-z0-9])|(?<=[、。!?！？])(?=[^""」!?！？])")]
    private static partial Regex JapaneseEnd();
}
