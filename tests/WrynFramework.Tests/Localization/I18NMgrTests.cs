/*
 * Checks how I18NMgr chooses a language, remembers it and serves texts from the strings files.
 * Start plays one launch: it rebuilds the singletons while stored preferences and files remain, so
 * a second Start within a test shows what was saved. The current UI culture plays the language of
 * the device.
 */
using System.Globalization;

namespace WrynFramework.Tests;

public sealed class I18NMgrTests : PlayerTest
{
    static readonly AllLanguage[] Offered = [AllLanguage.English, AllLanguage.Portuguese, AllLanguage.German];

    readonly CultureInfo m_Culture = CultureInfo.CurrentUICulture;

    public I18NMgrTests()
    {
        Files["Localization/English/strings.json"] = """[{"key":"next","data":"Level {0}"},{"key":"ok","data":"OK"}]""";
        Files["Localization/Portuguese/strings.json"] = """[{"key":"next","data":"Nível {0}"}]""";
        // The repeated key makes this file the broken one: lookups in German are expected to find
        // nothing.
        Files["Localization/German/strings.json"] = """[{"key":"next","data":"a"},{"key":"next","data":"b"}]""";
    }

    public override void Dispose()
    {
        CultureInfo.CurrentUICulture = m_Culture;
        base.Dispose();
    }

    static AllLanguage Start(string device)
    {
        Singletons.Reset();
        // The culture has to be set before Init, which picks the language from it when none is
        // stored.
        CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo(device);
        I18NMgr.S.Init(AllLanguage.Unknown, Offered);
        return I18NMgr.S.language;
    }

    [Fact]
    public void TheDeviceChoosesOnceThenThePlayer()
    {
        Assert.Equal(AllLanguage.Portuguese, Start("pt-BR"));
        // The Portuguese of the first start was stored and now wins over an English device.
        Assert.Equal(AllLanguage.Portuguese, Start("en-US"));
        I18NMgr.S.ChangeLanguage(AllLanguage.English);
        Assert.Equal(AllLanguage.English, Start("pt-BR"));
        // A stored name that is no known language is passed over and the device decides again. Its
        // Traditional Chinese is not offered, so English steps in.
        StoredPreferences.SetString("save_lan", "Klingon");
        Assert.Equal(AllLanguage.English, Start("zh-HK"));
        Assert.Contains("lan=ChineseTraditional language is not supported, use fallback language: English", Texts);
    }

    [Fact]
    public void TextsAreFilledAndMissingOnesAreSeen()
    {
        Start("en-GB");
        Assert.Equal(("Level {0}", "Level 7"), (I18NMgr.GetCurStr("next"), I18NMgr.GetCurStr("next", 7)));
        Lines.Clear();
        Assert.Equal("no_x", I18NMgr.GetCurStr("x"));
        Assert.Equal(["no language key:x"], Texts);
        // A key missing in one language is not looked up in another: Portuguese has no "ok",
        // though English does. Turkish, which has no file here, is answered in English.
        Assert.Equal("no_ok", I18NMgr.S.GetFormatLanguageStr(AllLanguage.Portuguese, "ok"));
        Assert.Equal("OK", I18NMgr.S.GetFormatLanguageStr(AllLanguage.Turkish, "ok"));
        Assert.Null(I18NMgr.S.ForceGetFormatLanguageStr(AllLanguage.German, "next"));
    }

    [Fact]
    public void ABrokenFileStopsNeitherTheChangeNorTheNextStart()
    {
        Start("en-GB");
        var changes = 0;
        EnumEventSystem.S.Register(EngineEventID.OnLanguageChange, (_, _) => changes++);
        I18NMgr.S.ChangeLanguage(AllLanguage.German);
        // Choosing the current language again must raise no second event.
        I18NMgr.S.ChangeLanguage(AllLanguage.German);
        Assert.Equal(1, changes);
        // The choice is stored even though its file could not be used, so the next start comes up
        // in German, with missing texts but without failing.
        Assert.Equal(AllLanguage.German, Start("en-GB"));
        Assert.Equal("no_next", I18NMgr.GetCurStr("next"));
    }

    [Fact]
    public void EveryLanguageHasItsCode()
    {
        var languages = Enum.GetValues<AllLanguage>().Where(language => language != AllLanguage.Unknown).ToArray();
        Assert.Equal(languages, languages.Select(language => I18NMgr.S.GetLanguageByCode(I18NMgr.S.GetLanCode(language))));
        // Values without a code give an empty text instead of an exception.
        Assert.Equal(["", "", "", "zh-cn"], new[] { 0, 20, 23, 21 }.Select(value => I18NMgr.S.GetLanCode((AllLanguage)value)));
        // "in" is the older code for Indonesian, accepted when reading.
        Assert.Equal((AllLanguage.Indonesian, AllLanguage.Unknown), (I18NMgr.S.GetLanguageByCode("in"), I18NMgr.S.GetLanguageByCode("nl")));
    }
}
