/*
 * Checks what reaches Firebase, Facebook and Adjust when the game reports an event, and how remote
 * settings are read. Each test calls Start from ReportsTest, often with services of its own, then
 * reports through EventReportMgr or one adapter. Reported reads the log that the local services
 * write and deletes it, so a second call shows only what came since. Services set by a test keep
 * their events in their own list instead.
 */
using System.Text;
using Anvil;
using MainGame;
using SdkAdapter;
using WrynFramework;

namespace Tilewren.Tests.Reports;

public sealed class EventReportTests : ReportsTest
{
    static EventReportMgr Reports => EventReportMgr.S;

    [Theory]
    [InlineData("en")]
    [InlineData("de-DE")]
    [InlineData("th-TH")]
    [InlineData("ar-SA")]
    public void Arguments_keep_their_order_and_kind_whatever_the_system_speaks(string language)
    {
        Start(language: language);
        Reports.ReportEvent("played", new() { ["z"] = 3, ["a"] = -0.5, ["b"] = 1234567.25f, ["c"] = 2.0, ["d"] = "7", ["e"] = null, ["f"] = true, ["g"] = long.MaxValue }, EventPlatform.Firebase);
        // Order is that of the dictionary, and numbers have a point in every language. The float
        // comes out as 1234567.2, 2.0 as 2, and a bool as null; text keeps its quotes.
        Assert.Equal("""Firebase played z=3 a=-0.5 b=1234567.2 c=2 d="7" e=null f=null g=9223372036854775807""", Reported());
    }

    [Fact]
    public void The_report_says_who_reports()
    {
        Start();
        var args = new Dictionary<string, object?> { ["Language"] = "mine" };
        Reports.ReportEvent("played", args, EventPlatform.Firebase);
        // The caller's own dictionary is filled in, and a Language that it already held is
        // overwritten.
        Assert.Equal((Reports.GetLanguage(), NativeHelper.GetDeviceId()), (args["Language"], args["GameDeviceId"]));
    }

    [Fact]
    public void What_counts_once_is_reported_once_to_each_service_even_after_a_restart()
    {
        var milestone = TableMgr.S.tableCfg.GetDataConfig<TableDataConfig.EventDataConfig>().Get("User_pass_level_1")!;
        // Facebook gets "opened" twice because a single report is remembered for the platform it
        // was asked for: once under All and once under Facebook. Adjust gets nothing for "opened",
        // and the unknown name reports nothing at all.
        var expected = $"Adjust {milestone.adjustToken_an}, Firebase User_pass_level_1, Firebase opened, Facebook opened, Facebook opened";
        // The second start uses the same folder, so it knows what was reported and the log stays
        // empty.
        for (var start = 0; start < 2; start++)
        {
            Start();
            for (var i = 0; i < 2; i++)
            {
                Reports.ReportEventByConfig("User_pass_level_1", single: true, isLog: true);
                Reports.ReportEvent("opened", EventPlatform.All, single: true);
                Reports.ReportEvent("opened", EventPlatform.Facebook, single: true);
                Reports.ReportEvent("opened", EventPlatform.Adjust);
                Reports.ReportEventByConfig("nobody knows it", single: false, isLog: true);
            }
            Assert.Equal(start == 0 ? expected : "", Reported());
        }
    }

    [Fact]
    public void Firebase_gets_what_happened_before_it_was_ready()
    {
        var (ready, ended) = (new TaskCompletionSource(), 0);
        // Answers only when the test completes the task, so until then Firebase counts as not
        // ready.
        var late = new TestServices { Answer = () => ready.Task };
        Start(() =>
        {
            OutsideServices.S.Firebase = late;
            EnumEventSystem.S.Register(EventID.OnFRCFetchFinish, (_, _) => ended++);
        });
        var adapter = Reports.GetEventReportAdapter(EventPlatform.Firebase)!;
        var args = new Dictionary<string, object?>();
        for (var i = 0; i < 1001; i++) adapter.ReportEvent($"map {i}", args);
        adapter.ReportEvent("number", "n", 1.5);
        adapter.ReportEvent("name");
        // The waiting events hold this very dictionary, not a copy, so the change shows in them
        // when they are sent.
        args["later"] = 1;
        Assert.Equal((0, 0), (late.Events.Count, ended));

        ready.SetResult();
        Wait(0.1);
        // Waiting events go out by kind: bare names, then single numbers, then dictionaries. Of
        // the last, 1000 are kept and the oldest goes, so map 0 is missing and 1000 + 2 = 1002
        // arrive.
        Assert.Equal(["name", "number n=1.5", "map 1 later=1"], late.Events.Take(3));
        Assert.Equal((1002, 1), (late.Events.Count, ended));
        adapter.ReportEvent("now", args);
        Assert.Equal("now later=1", late.Events[^1]);
    }

    [Theory]
    [InlineData(EventPlatform.Firebase, "Facebook opened, Adjust token")]
    [InlineData(EventPlatform.Facebook, "Firebase opened, Adjust token")]
    [InlineData(EventPlatform.Adjust, "Firebase opened, Facebook opened")]
    [InlineData(EventPlatform.All, "")]
    public void A_service_that_fails_costs_only_its_own_events(EventPlatform broken, string expected)
    {
        var ended = 0;
        Start(() =>
        {
            var services = OutsideServices.S;
            if (broken is EventPlatform.Firebase or EventPlatform.All) services.Firebase = TestServices.Broken;
            if (broken is EventPlatform.Facebook or EventPlatform.All) services.Facebook = TestServices.Broken;
            if (broken is EventPlatform.Adjust or EventPlatform.All) services.Adjust = TestServices.Broken;
            services.RemoteConfig = TestServices.Broken;
            EnumEventSystem.S.Register(EventID.OnFRCFetchFinish, (_, _) => ended++);
        });
        Reports.ReportEvent("opened", EventPlatform.All);
        // An event sent by name to All doesn't reach Adjust, so its adapter is asked directly. The
        // adapter is there even if its service is broken.
        Reports.GetEventReportAdapter(EventPlatform.Adjust)!.ReportEvent("token");
        Assert.Equal(expected, Reported());
        // Who waits for remote settings is told that there are none, where the service can be used at all.
        Assert.Equal(broken is EventPlatform.Firebase or EventPlatform.All ? 0 : 1, ended);
        // The answers when no settings were fetched: -1 for a number, null for a text.
        Assert.Equal((-1, null, false), (FirebaseRCMgr.S.GetDouble("any"), FirebaseRCMgr.S.GetValue("any"), FirebaseRCMgr.S.fetched));
    }

    [Fact]
    public void A_test_devices_events_reach_adjust_only()
    {
        Start(() => AppConfig.S.debugToolMode = DebugTool_MODE.Open);
        Reports.ReportEvent("opened", EventPlatform.All);
        Reports.ReportEventByConfig("User_pass_level_1", single: true, isLog: true);
        // Had "opened" gone to Firebase or Facebook, its line would stand before Adjust's, as it
        // was reported first.
        Assert.StartsWith("Adjust ", Reported());
        Assert.Equal("", Reported());
    }

    /// <summary>
    /// A lenient enum parser could take such texts for a platform: a number, another case, a list
    /// with commas.
    /// </summary>
    [Theory]
    [InlineData("4")]
    [InlineData("firebase")]
    [InlineData("Firebase,Facebook")]
    public void Services_are_known_by_their_exact_names(string name)
    {
        Start(() =>
        {
            var read = Stage.Current.Assets.Read;
            // Serves the made-up list for odd.json and leaves other files to the reader before.
            // The disabled entry with an unknown name does no harm; the enabled one ends the list.
            Stage.Current.Assets.Read = path => path != "odd.json" ? read(path) : Encoding.UTF8.GetBytes($$"""
                [{"enable":false,"platformName":"what"}, {"enable":true,"platformName":"Facebook"}, {"enable":true,"platformName":"{{name}}"}, {"enable":true,"platformName":"Firebase"}]
                """);
        }, "odd");
        Assert.NotNull(Reports.GetEventReportAdapter(EventPlatform.Facebook));
        // Firebase stands after the odd name and isn't added, while Facebook, before it, is.
        Assert.Null(Reports.GetEventReportAdapter(EventPlatform.Firebase));
    }

    [Fact]
    public void Other_threads_may_report()
    {
        Start();
        var thread = new Thread(() => Reports.ReportEvent("from afar", EventPlatform.Facebook));
        thread.Start();
        thread.Join();
        // An event from another thread isn't written at once; it waits until the stage runs on,
        // which Wait lets it do.
        Assert.Equal("", Reported());
        Wait(0.1);
        Assert.Equal("Facebook from afar", Reported());
    }

    [Theory]
    [InlineData("0.5", 0.5)]
    [InlineData("-2e3", -2000)]
    [InlineData("0,5", -1)]
    [InlineData("half", -1)]
    [InlineData("", -1)]
    public void Remote_numbers_mean_the_same_everywhere(string text, double expected)
    {
        // The system speaks German, where a half is written 0,5, yet only the point is understood.
        // What is no number gives -1, while GetValue still returns the text as it came.
        Start(() => OutsideServices.S.RemoteConfig = new TestServices { Answer = () => Task.CompletedTask, Settings = { ["key"] = text } }, language: "de-DE");
        Assert.Equal((expected, text), (FirebaseRCMgr.S.GetDouble("key"), FirebaseRCMgr.S.GetValue("key")));
    }

    [Fact]
    public void Facebook_knows_when_a_player_comes_back()
    {
        var facebook = new TestServices { Answer = () => Task.CompletedTask };
        Start(() => OutsideServices.S.Facebook = facebook);
        Leave();
        // One activation comes from the start, the other from the return after the pause.
        Assert.Equal(["activated", "activated"], facebook.Events);
    }

    [Fact]
    public void Adjust_tells_where_a_player_came_from()
    {
        var adjust = new TestServices { Answer = () => Task.CompletedTask };
        Start(() => OutsideServices.S.Adjust = adjust);
        Assert.False(adjust.Config!.IsSandbox);
        // No attribution means no report; only the second call leaves a line. It goes to Firebase,
        // whose local service writes the log, with the missing fields as null.
        adjust.Config.AttributionChanged(null);
        adjust.Config.AttributionChanged(new("net", "spring", null, null, null, null, null, "{}"));
        Assert.Equal("""Firebase Channel_Adjust network="net" campaign="spring" adgroup=null creative=null costType=null costAmount=null costCurrency=null""", Reported());
    }
}
