/*
 * Checks how a label turns a key and its values into text, follows a change of language and
 * applies its letter case rule. The constructor writes two small string tables, initialises
 * I18NMgr with them and makes a label, which two of the tests share; the template test clones its
 * own labels instead.
 */
using Anvil;

namespace WrynFramework.Tests.UI;

public sealed class LabelTests : PlayerTest
{
    readonly MyRichLabel m_Label;

    public LabelTests()
    {
        Files["Localization/English/strings.json"] = """[{"key":"Gamepage_Level","data":"LEVEL {0}"},{"key":"own","data":"own text"}]""";
        Files["Localization/German/strings.json"] = """[{"key":"Gamepage_Level","data":"Stufe {0}"}]""";
        I18NMgr.S.Init(AllLanguage.English, [AllLanguage.English, AllLanguage.German]);
        m_Label = new Node("label", Root).Add<MyRichLabel>();
    }

    [Fact]
    public void OnlyALabelWithAKeyFollowsTheLanguageAndCatchesUpWhenItWakes()
    {
        m_Label.Text = "plain";
        // The key and the value are kept although the shown text stays: they appear below as soon
        // as the label may use them.
        m_Label.SetKeyValue("Gamepage_Level", 7);
        Assert.Equal("plain", m_Label.Text);

        m_Label.isOnlyText = false;
        // Switching the label off and on makes it read its key again, now that isOnlyText is
        // cleared; 7 goes into {0}.
        m_Label.Enabled = false;
        m_Label.Enabled = true;
        Assert.Equal("LEVEL 7", m_Label.Text);
        I18NMgr.S.ChangeLanguage(AllLanguage.German);
        Assert.Equal("Stufe 7", m_Label.Text);

        // An inactive label misses the change and keeps its German text until it wakes.
        m_Label.Node.Active = false;
        I18NMgr.S.ChangeLanguage(AllLanguage.English);
        Assert.Equal("Stufe 7", m_Label.Text);
        m_Label.Node.Active = true;
        Assert.Equal("LEVEL 7", m_Label.Text);
    }

    [Fact]
    public void AKeyInTheTemplateIsEnough()
    {
        Templates.Register(typeof(MyRichLabel).Assembly);
        // With both attributes given, key wins over languageKey. No value was set, so {0} stays in
        // the text.
        Files["ui/Part.xml"] = """<MyRichLabel key="Gamepage_Level" languageKey="own"/>""";
        Files["ui/Other.xml"] = """<MyRichLabel languageKey="own"/>""";
        Assert.Equal("LEVEL {0}", Stage.Assets.Template("Part").Clone(Root).Get<MyRichLabel>()!.Text);
        Assert.Equal("own text", Stage.Assets.Template("Other").Clone(Root).Get<MyRichLabel>()!.Text);
    }

    [Theory]
    [InlineData(TransTxtPostType.None, "HELLO wide WORLD")]
    [InlineData(TransTxtPostType.ToUpper, "HELLO WIDE WORLD")]
    [InlineData(TransTxtPostType.Capital1st, "Hello wide world")]
    [InlineData(TransTxtPostType.Capital1stAny, "Hello Wide World")]
    public void LettersFollowTheRule(TransTxtPostType type, string shown)
    {
        m_Label.type = type;
        m_Label.SetText("HELLO wide WORLD");
        Assert.Equal(shown, m_Label.Text);
    }
}
