namespace MainGame;

/// <summary>Reports what happens on the screens, with how far the player is.</summary>
public static class EventHelper
{
    public static void LogEvent(string evt) => LogEvent(evt, []);
    public static void LogEvent(string evt, string key, object? value) => LogEvent(evt, new() { [key] = value });

    public static void LogEvent(string evt, Dictionary<string, object?> args)
    {
        args["level"] = LevelMgr.S.Level;
        args["reward"] = AnalyseData.S.rewardCount;
        EventReportMgr.S.ReportEvent(evt, args, EventPlatform.Firebase);
    }

    public static void LogAppOpen()
    {
        LogEvent(FirebaseEvent.start_app);
        LogEvent(GameUtilities.NetAvailable ? FirebaseEvent.ad_net_open_on : FirebaseEvent.ad_net_open_off);
    }

    /// <summary>The player wanted an advertisement that pays, and none was ready.</summary>
    public static void LogNoReward(string from) =>
        LogEvent(GameUtilities.NetAvailable ? FirebaseEvent.game_loading_toast_show : FirebaseEvent.game_no_internet_toast_show, "from", from);

    public static void LogNetState() => LogEvent(FirebaseEvent.user_net, "state", GameUtilities.NetAvailable ? "Yes" : "No");
}
