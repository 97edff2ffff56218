/*
 * Checks that AppConfig.S loads its JSON file at first use, logs what it found and falls back to
 * defaults without it. The reader has to be set before S is touched.
 */
using System.Text;

namespace WrynFramework.Tests;

public class AppConfigTests : StageTest
{
    [Fact]
    public void TheFileDecidesWhatIsLogged()
    {
        var file = """{ "appMode": "DebugMode", "logFlag": "Normal, Framework", "debugToolMode": "Open" }""";
        Stage.Assets.Read = path => path == "Config/AppConfig.json" ? Encoding.UTF8.GetBytes(file) : null;
        var config = AppConfig.S;
        // The file doesn't mention loadInEditor, so true comes from the defaults.
        Assert.Equal((APP_MODE.DebugMode, DebugTool_MODE.Open, true), (config.appMode, config.debugToolMode, config.loadInEditor));
        Assert.Equal(["appMode:DebugMode logFlag:Normal, Framework debugmode:Open", "<color=#808080>[AppConfig] init</color>"], Texts);
        Assert.Same(config, AppConfig.S);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("{ broken")]
    public void WithoutAUsableFileTheGameRunsOnItsDefaults(string? file)
    {
        // Starting from another value shows that the default flags are really set, and not just
        // left as they were.
        Log.CurLogFlag = LogFlag.ALL;
        Stage.Assets.Read = _ => file is null ? null : Encoding.UTF8.GetBytes(file);
        Assert.Equal(APP_MODE.ReleaseMode, AppConfig.S.appMode);
        Assert.Equal(43663, (int)Log.CurLogFlag);
        Assert.Contains("Not Find App Config:Config/AppConfig, Please Create First", Texts);
    }
}
