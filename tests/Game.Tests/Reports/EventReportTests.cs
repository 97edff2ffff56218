using System.Text.Json.Nodes;
using MainGame;
using SdkAdapter;
using Tilewren.Tests.Data;
using WrynFramework;

namespace Tilewren.Tests.Reports;

public sealed class EventReportTests : GameDataTest
{
    static string[] Reported => [.. File.ReadAllLines(EventLog.FilePath).Select(line => JsonNode.Parse(line)!).Select(line => $"{line["service"]} {line["name"]}")];

    [Fact]
    public void Arguments_keep_their_order_and_say_who_reports()
    {
        EventReportMgr.S.ReportEvent("played", new() { ["z"] = 1, ["a"] = 0.5, ["Language"] = "mine" }, EventPlatform.Firebase);
        var args = JsonNode.Parse(File.ReadAllText(EventLog.FilePath))!["args"]!.AsObject();
        Assert.Equal(["z", "a", "Language", "GameDeviceId"], args.Select(arg => arg.Key));
        Assert.Equal(("0.5", $"{I18NMgr.S.language}", NativeHelper.GetDeviceId()), (args["a"]!.ToJsonString(), $"{args["Language"]}", $"{args["GameDeviceId"]}"));
    }

    [Fact]
    public void What_counts_once_is_reported_once_to_each_service_even_after_a_restart()
    {
        for (var start = 0; start < 2; start++)
        {
            for (var i = 0; i < 2; i++)
            {
                EventReportMgr.S.ReportEventByConfig("User_pass_level_1", single: true, isLog: true);
                EventReportMgr.S.ReportEvent("opened", EventPlatform.All, single: true);
                EventReportMgr.S.ReportEvent("opened", EventPlatform.Facebook, single: true);
                EventReportMgr.S.ReportEventByConfig("nobody knows it", single: false, isLog: true);
            }
            Restart();
        }
        var milestone = TableMgr.S.tableCfg.GetDataConfig<TableDataConfig.EventDataConfig>().Get("User_pass_level_1")!;
        Assert.Equal([$"Adjust {milestone.adjustToken_an}", "Firebase User_pass_level_1", "Firebase opened", "Facebook opened", "Facebook opened"], Reported);
    }
}
