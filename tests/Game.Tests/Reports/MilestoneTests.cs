/*
 * Checks which milestone events are reported for won levels, seen advertisements and advertising
 * revenue. The tests start the services, set the day of installation and the counters by hand,
 * then call the checks of GameReportHelper and read the names that Firebase got. Names empties the
 * log, as it reads through Reported.
 */
using System.Globalization;
using MainGame;
using SdkAdapter;
using WrynFramework;

namespace Tilewren.Tests.Reports;

public sealed class MilestoneTests : ReportsTest
{
    /// <summary>The names that Firebase gets; Adjust's tokens come with them.</summary>
    string Names() => string.Join(' ', Reported().Split(", ").Where(line => line.StartsWith("Firebase ")).Select(line => line["Firebase ".Length..]));

    /// <summary>
    /// Counts in calendar days of the local time zone: 1 is yesterday at nine, whatever the hour is
    /// now.
    /// </summary>
    static void InstalledBefore(int days) =>
        GameData.S.SetInstallTimeStamp(new DateTimeOffset(DateTime.Today.AddDays(-days).AddHours(9)).ToUnixTimeMilliseconds());

    /// <summary>
    /// Level 10 on the first day brings the plain name and both the D0 and D3 ones. D3 names still
    /// come on day 3 but not on day 4, and 80 has only the plain name.
    /// </summary>
    [Theory]
    [InlineData(0, 1, "User_pass_level_1 D0_User_pass_level_1")]
    [InlineData(0, 2, "")]
    [InlineData(0, 10, "User_pass_level_10 D0_User_pass_level_10 D3_User_pass_level_10")]
    [InlineData(1, 30, "User_pass_level_30 D3_User_pass_level_30")]
    [InlineData(3, 40, "User_pass_level_40 D3_User_pass_level_40")]
    [InlineData(4, 40, "User_pass_level_40")]
    [InlineData(0, 80, "User_pass_level_80")]
    [InlineData(0, 100, "")]
    public void Won_levels_count_for_the_days_since_the_installation(int days, int won, string expected)
    {
        Start();
        InstalledBefore(days);
        AnalyseData.S.passLevelCount = won;
        // The second call must add nothing, as a milestone counts once.
        for (var i = 0; i < 2; i++) GameReportHelper.S.ReportGameFinish();
        Assert.Equal(expected, Names());
    }

    /// <summary>
    /// The three kinds are added up: 1 + 1 + 1 reaches 3.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 1, 1, "Value_01_3")]
    [InlineData(0, 6, 0, 0, "Value_01_6 D3_Value_01_6")]
    [InlineData(2, 0, 8, 0, "D3_Value_01_8")]
    [InlineData(5, 8, 0, 0, "")]
    public void Seen_advertisements_count_whatever_their_kind(int days, int inter, int reward, int native, string expected)
    {
        Start();
        InstalledBefore(days);
        (AnalyseData.S.interCount, AnalyseData.S.rewardCount, AnalyseData.S.nativeCount) = (inter, reward, native);
        GameReportHelper.S.ReportAdCount();
        Assert.Equal(expected, Names());
    }

    /// <summary>
    /// Exactly the threshold of 0.5 is enough for the top 10 but not for the top 20, and the
    /// first-day name needs more than 0.5.
    /// </summary>
    [Theory]
    [InlineData("10", 0.5, "AdLTV_Top10Percent")]
    [InlineData("10", 0.6, "AdLTV_Top10Percent D0_AdLTV_Top10Percent")]
    [InlineData("20", 0.5, "")]
    [InlineData("50", 0.6, "AdLTV_Top50Percent")]
    [InlineData("10", 0.4, "")]
    public void Who_brought_most_is_told_by_the_countrys_threshold(string percent, double brought, string expected)
    {
        // Half a dollar, written as in Germany it wouldn't be.
        var settings = new TestServices { Answer = () => Task.CompletedTask, Settings = { [$"NewUserAdLTVTOP{percent}_USDE"] = "0.5" } };
        Start(() => OutsideServices.S.RemoteConfig = settings, language: "de-DE");
        LocationMgr.S.OnLoadLocalSuccess("""{"status":"success","countryCode":"us"}""");
        Assert.Equal(expected, Revenue(brought));
    }

    [Fact]
    public void Developers_have_thresholds_of_their_own()
    {
        Start();
        AppConfig.S.debugToolMode = DebugTool_MODE.Open;
        // Without remote settings or a country, 0.012 reaches the top 30, 40 and 50 but neither 10
        // nor 20.
        Assert.Equal("AdLTV_Top30Percent AdLTV_Top40Percent AdLTV_Top50Percent D0_AdLTV_Top30Percent", Revenue(0.012));
    }

    string Revenue(double brought)
    {
        InstalledBefore(0);
        // Written with a point whatever the language, then loaded by LoadLTV; the checks below
        // work on the loaded value.
        StoredPreferences.SetString("life_time_ad_value", brought.ToString(CultureInfo.InvariantCulture));
        AdsMgr.S.LoadLTV();
        GameReportHelper.S.CheckReportRevenue();
        GameReportHelper.S.CheckReportFirstDayRevenue();
        return Names();
    }
}
