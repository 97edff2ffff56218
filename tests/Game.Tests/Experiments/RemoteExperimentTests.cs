/*
 * Checks what the game exchanges with its servers: signed addresses, the answer that puts players
 * into experiments, and the body that registers a device for messages. The experiment tests store
 * an answer under the key that ABTestRemoteMgr reads, let it handle the groups and then ask
 * ABTestMgr for the result.
 */
using GameScripts.ABTest;
using GameScripts.Core.Utilities;
using MainGame;
using MainGame.Net;
using Tilewren.Tests.Data;
using WrynFramework;
using static GameScripts.ABTest.ABTestMap;

namespace Tilewren.Tests.Experiments;

public sealed class RemoteExperimentTests : GameDataTest
{
    /// <summary>
    /// Parameters are sorted by name and the signature comes last. A missing platform becomes
    /// android, while one that is given stays. In the second address %20 and + both turn into
    /// spaces.
    /// </summary>
    [Theory]
    [InlineData("https://host.example:8080/api/x/?version=1.0.1&timestamp=1700000000000&app_ver=7", "KEY",
        "https://host.example:8080/api/x/?app_ver=7&platform=android&timestamp=1700000000000&version=1.0.1&sign=c82fe773d94f1a990dcf4b5839b01406")]
    [InlineData("http://host.example/?q=a%20b+c&timestamp=1&app_ver=1&platform=ios", "ключ",
        "http://host.example/?app_ver=1&platform=ios&q=a b c&timestamp=1&sign=dc073e0412ab5069108d40bf00c1ad67")]
    public void Requests_are_signed_over_their_sorted_query(string url, string key, string signed) =>
        Assert.Equal(signed, GameUtilities.GetSignWebRequestUrl(url, key));

    [Fact]
    public void A_request_says_which_version_asks_and_when()
    {
        var signed = GameUtilities.GetSignWebRequestUrl("https://host.example/fcm/collect/", "KEY");
        // The time is in milliseconds, which takes 13 digits.
        Assert.Matches(@"^https://host\.example/fcm/collect/\?app_ver=\d+&platform=android&timestamp=\d{13}&sign=[0-9a-f]{32}$", signed);
    }

    /// <summary>
    /// Exclusion wins when a country is in both lists, and an empty list of included countries lets
    /// the player in. The user type may be in capitals, but "us" in the answer doesn't match.
    /// </summary>
    [Theory]
    [InlineData("all", "", "", 5)]
    [InlineData("New", "DE US", "", 5)]
    [InlineData("new", "", "US", 0)]
    [InlineData("all", "US", "US", 0)]
    [InlineData("all", "us", "", 0)]
    [InlineData("old", "", "", 0)]
    [InlineData("", "", "", 0)]
    public void A_player_comes_into_the_groups_that_are_meant(string userType, string included, string excluded, int group)
    {
        // The country comes in small letters and still matches "US" in the lists.
        LocationMgr.S.OnLoadLocalSuccess("""{"status":"success","countryCode":"us"}""");
        CPlayerPrefs.SetString("remote_abtest_config", JsonHelper.ToJson(new
        {
            code = 200,
            result = new[] { new { config = new[] { new { full_scale_label = "five", usertype = userType, include_countries = Codes(included), exclude_countries = Codes(excluded) } } } },
        }));
        var remote = ABTestRemoteMgr.S;
        remote.HandlerRemoteGroups();
        remote.Groups = new() { ["five"] = new ABTestMapValue("five", "some test", 5) };
        // The experiment wasn't in Groups at the first call, so no group is given, and that call
        // must not keep the second from giving one.
        Assert.Equal(0, ABTestMgr.S.GetABTestGroup("some test"));
        remote.HandlerRemoteGroups();
        Assert.Equal(group, ABTestMgr.S.GetABTestGroup("some test"));

        // Without RemoveEmptyEntries an empty text would give a list with one empty code instead
        // of an empty list.
        static string[] Codes(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    }

    /// <summary>
    /// An answer needs code 200 and at least one result. Unknown fields are ignored, and text that
    /// isn't JSON gives null instead of an exception.
    /// </summary>
    [Theory]
    [InlineData("""{"code":200,"result":[{"name":"x"}],"more":1}""", true)]
    [InlineData("""{"code":500,"result":[{"name":"x"}]}""", false)]
    [InlineData("""{"code":200,"result":[]}""", false)]
    [InlineData("<html>", false)]
    [InlineData("", false)]
    public void Only_an_answer_with_experiments_counts(string json, bool valid) => Assert.Equal(valid, ABTestRemoteMgr.S.FormatToConfig(json) is not null);

    [Fact]
    public void The_message_server_learns_how_to_reach_the_player()
    {
        SaveData.UserNotificationOpened = false;
        var body = PostFCMToken.GetPostBody("address", "DE");
        Assert.Matches("""^\{"uuid":"[0-9a-f-]{36}","fcm_token":"address","utc_offset":"-?\d\d:\d\d:\d\d","location_info":"DE","platform":"android","push_flag":"0"\}$""", body);
        Restart();
        // The same uuid after a restart means that it was saved and not made anew.
        Assert.Equal(body, PostFCMToken.GetPostBody("address", "DE"));
    }
}
