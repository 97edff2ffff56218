/*
 * Checks how a label measures, wraps, shrinks and draws its text. Some tests ask the label for its
 * preferred size or for the area of a range of letters; others draw the stage into a bitmap and
 * look for bright pixels. Labels hang at the centre of the stage, which the conversion from bitmap
 * rows to label rows relies on.
 */
using SkiaSharp;

namespace Anvil.Tests;

public class LabelTests : StageTest
{
    Label Label(string text, float width = 600, float height = 200)
    {
        var node = new Node("label", Stage.Root);
        node.Rect.SizeDelta = new(width, height);
        return node.Add(new Label { Text = text });
    }

    [Fact]
    public void TagsStyleTheTextAndWhatIsNoTagIsText()
    {
        var plain = Label("a < b").PreferredSize;
        Assert.True(Label("<size=200%>a < b</size>").PreferredSize.X > 1.8f * plain.X);
        Assert.Equal(plain, Label("<color=#FF0000>a < b</color>").PreferredSize);
        // An unknown tag is shown as it is written, which makes the text wider.
        Assert.True(Label("<odd>a < b").PreferredSize.X > plain.X);
        var shown = Label("<b>a</b>");
        shown.Tags = false;
        Assert.True(shown.PreferredSize.X > plain.X);
    }

    [Fact]
    public void LinksAndLettersAreFoundWhereTheyStand()
    {
        var label = Label("go <link=home>home</link> now");
        // The range counts shown letters without tags: in "go home now" the word "home" is 3 to 7.
        var (min, max) = label.AreaOf(3, 7);
        Assert.Equal("home", label.LinkAt((min + max) / 2));
        Assert.Null(label.LinkAt(new(min.X - 20, (min.Y + max.Y) / 2)));
    }

    [Fact]
    public void ALongTextShrinksUntilItFits()
    {
        var label = Label("Aufmerksamkeitsspanne und Gelassenheit", 300, 120);
        label.MinSize = 20;
        Assert.True(LowestInk(label) < 120, "reaches beyond its rectangle");
    }

    [Theory]
    [InlineData("꽃잎이 물 위를 흘러가요.")]
    [InlineData("花びらが\u200B水面を\u200B流れていきます。")]
    [InlineData("กลีบ\u200Bดอกไม้\u200Bลอย\u200Bไป\u200Bบน\u200Bผืน\u200Bน้ำ")]
    public void LinesEndBetweenWordsInEveryScript(string text)
    {
        // Narrow enough that the text has to wrap, which the last check makes sure of.
        var label = Label(text, 400);
        var lines = 0;
        for (int from = 0, to; from < text.Length; from = to + 1)
        {
            // A space or a zero-width space ends a word; the loop then goes on behind it.
            to = text.IndexOfAny([' ', '\u200B'], from);
            if (to < 0) to = text.Length;
            var (min, max) = label.AreaOf(from, to);
            // The area of a word that is split over two lines would span both and be taller than
            // 100.
            Assert.True(max.Y - min.Y < 100, $"'{text[from..to]}' is broken");
            // Y points upwards, so a word lower down has a smaller top: one that lies 60 below the
            // first letter gives 60 / 50 + 1 = 2.
            lines = Math.Max(lines, (int)((label.AreaOf(0, 1).Max.Y - max.Y) / 50) + 1);
        }
        Assert.True(lines > 1, "fits on one line");
    }

    [Theory]
    [InlineData("Tilewren"), InlineData("Следующий"), InlineData("المستوى التالي"), InlineData("ระดับต่อไป"), InlineData("次のレベル"), InlineData("다음 레벨")]
    public void EachScriptIsDrawn(string text) => Assert.True(Ink(Label(text)) > 500);

    static int LowestInk(Label label)
    {
        using var bitmap = Draw(label);
        // Searches from the bottom up, so the first bright pixel is the lowest. A label 120 high
        // begins at row (1920 - 120) / 2 = 900, which is taken off; without any ink the result is
        // 0.
        for (var y = bitmap.Height - 1; y >= 0; y--)
            for (var x = 0; x < bitmap.Width; x++)
                if (bitmap.GetPixel(x, y).Red > 40) return (int)(y - (bitmap.Height - label.Node.Rect.Height) / 2);
        return 0;
    }

    static int Ink(Label label)
    {
        using var bitmap = Draw(label);
        return bitmap.Pixels.Count(p => p.Red > 128);
    }

    static SKBitmap Draw(Label label)
    {
        var bitmap = new SKBitmap(1080, 1920);
        // The surface draws straight into the bitmap's memory, so nothing is copied back; the
        // caller disposes the bitmap.
        using var surface = SKSurface.Create(bitmap.Info, bitmap.GetPixels());
        Stage.Current.Draw(surface);
        return bitmap;
    }
}
